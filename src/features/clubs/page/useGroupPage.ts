import { when } from 'mobx';
import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { discussionEvents } from '@/analytics/events/discussions';
import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { CACHE } from '@/core/constants/storageKeys';
import { usePressGuard } from '@/core/pressGuard';
import type { Club, ClubEvent } from '@/core/types';
import { useStable } from '@/core/useStable';
import { groupSharing } from '@/features/sharing/groupSharing';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { dialogs } from '@/platform/dialogs';
import { clubs, events } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { membership } from '@/session/membership';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { joinGroup, leaveGroup } from '../joining';
import { type FeedKind, useGroupFeeds } from './useGroupFeeds';
import { isLive, usePinnedEvent } from './usePinnedEvent';
import { useSubmissions } from './useSubmissions';

export type GroupPageProps = ScreenProps<'ClubDetail' | 'ClubDetailDeeplink' | 'GroupDetail'> & {
  /** As the service knows it. */
  club: Club;
  /** The event for which the page was opened. */
  event?: ClubEvent;
};
export type GroupPage = ReturnType<typeof useGroupPage>;

const TRAY_MS = 1000;
const VISIT_MS = 2000;

/** What a group's page shows and does, whether the group is public or private. Whoever uses it observes. */
export function useGroupPage({ navigation, route, club: copy, event: given }: GroupPageProps, tab: string) {
  const params = (route.params ?? {}) as NonNullable<ScreenProps<'ClubDetail'>['route']['params']>;
  const { clubsState, liveEventStore } = useStores();
  const club = clubs.of(copy);
  const ownerId = typeof club.owner === 'object' ? club.owner?._id : club.owner;
  const isOwner = ownership.isOwner(ownerId);
  const isMember = membership.isMember(club._id);
  const mayRead = isMember || !club.isPrivate;
  const origin = `Group Details - ${tab} | ${club.name}`;
  const invitedBy = params.userId?.split(/[?&]/)[0];
  const members = clubsState.membersOf(club._id);
  const pinned = usePinnedEvent(club, given, mayRead);
  const back = () => {
    const leave = () => closeSelf({ navigation, route });
    if (params.actionForBack) params.actionForBack(leave);
    else leave();
  };

  /** Everything but the posts, which their lists ask for themselves. */
  const refresh = useStable(() => {
    if (mayRead) members.refresh();
    pinned.reload();
    checkMember();
  });
  /** Whoever was let out of a private group reads no more, also on a page that was open. */
  const checkMember = useStable(() => {
    const answer = (found?: Club | null) => {
      if (found) clubs.take(found);
      if (!club.isPrivate || !isMember || membership.isMember(club._id) || !isOpen()) return;
      dialogs.alert('Sorry, you are not a member', undefined, [{ text: 'OK' }]);
      closeSelf({ navigation, route });
    };
    if (club.isPrivate && isMember) ClubsService.verifyMember(club, (_isMember, found) => answer(found));
    else ClubsService.getById(club._id, (_error, found) => answer(found));
  });
  const isOpen = () => !!navigation.getState()?.routes.some(({ key }) => key === route.key);

  const feeds = useGroupFeeds(club._id, refresh);
  const list = useRef<FlatList>(null);
  /** Whoever has posted something wants to see it. */
  const showNew = (...kinds: FeedKind[]) => {
    feeds.reload(...kinds);
    const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: true });
    const stop = when(
      () => kinds.every((kind) => !feeds.feedOf(kind).busy),
      () => requestAnimationFrame(toTop),
    );
    leaving.current = stop;
  };
  const leaving = useRef<() => void>(undefined);
  useEffect(() => () => leaving.current?.(), []);
  const { composes } = useSubmissions({ navigation, route, club, origin, reload: showNew });

  const joinOrLeave = usePressGuard(
    () => new Promise<void>((done) => (isMember ? leaveGroup : joinGroup)(club, { origin, invitedBy }, () => done())),
  );
  const share = () => {
    groupEvents.trackDidViewGroupShareTray({ club, origin });
    void groupSharing.shareGroupRichActionSheet({ club, origin });
  };
  const invite = useStable(() =>
    club.isPrivate ? push('GroupSettingsInviteFriends', { club: { ...club } }) : share(),
  );

  useEffect(() => {
    groupEvents.visitedClubDetails({ club: copy, origin: params.origin ?? 'Unknown' });
    if (!params.showInviteShareTray && !params.fromTodayAddFriends) return undefined;
    const timer = setTimeout(invite, TRAY_MS);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-deps -- told once, as the page was opened
  }, []);
  // Whoever comes for an event sees it at once: its room when it runs, else what it is about.
  useEffect(() => {
    if (!given) return;
    const about = { club, onClubEventUpdate: (event: ClubEvent) => void events.take(event) };
    const current = liveEventStore.clubEvent;
    // Nobody is taken out of another event for it.
    const mayEnter = current ? current._id === given._id : isLive(given);
    if (mayEnter) screens.gotoClubEventDetail({ clubEvent: given, ...about });
    else screens.gotoClubEventTray({ event: given, ...about });
    // oxlint-disable-next-line react/exhaustive-deps -- once, as the page was opened
  }, []);
  useEffect(() => {
    if (mayRead && !members.rows.length) members.refresh();
  }, [mayRead, members]);

  return {
    club,
    isOwner,
    isMember,
    mayRead,
    origin,
    invitedBy,
    members,
    params,
    ...feeds,
    list,
    composes,
    joinOrLeave: () => joinOrLeave(),
    invite,
    share,
    refresh,
    checkMember,
    back,
    event: pinned.event,
    reloadEvents: pinned.reload,
    showMembers: () =>
      isOwner ? push('GroupCreationManageMembers', { club: { ...club } }) : push('ClubMembers', { clubId: club._id }),
    startDiscussion() {
      discussionEvents.startedDiscussionPost({
        origin,
        source: 'Group',
      });
      composes();
      const category = Constants.SINGULAR_CATEGORY[club.category ?? ''];
      push('CreateDiscussionModal', {
        category,
        location: origin,
        club: { ...club },
      });
    },
  };
}

/** Runs once for each group that the user owns and sees for the first time on this device. */
export function useFirstVisit({ club, isOwner }: Pick<GroupPage, 'club' | 'isOwner'>, onFirst: () => void) {
  const act = useStable(onFirst);
  const { _id } = club;
  useEffect(() => {
    if (!isOwner) return undefined;
    const sameSession = session.watch();
    const timer = setTimeout(async () => {
      const seen = (await CacheManager.getItemWithPromise<string[]>(CACHE.VISITED_CLUBS)) ?? [];
      if (seen.includes(_id) || !sameSession()) return;
      CacheManager.setItem(CACHE.VISITED_CLUBS, [...seen, _id]);
      act();
    }, VISIT_MS);
    return () => clearTimeout(timer);
  }, [_id, isOwner, act]);
}
