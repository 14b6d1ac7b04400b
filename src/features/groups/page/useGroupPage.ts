import { when } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { discussionEvents } from '@/analytics/events/discussions';
import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { CACHE } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { keyEvent } from '@/core/events';
import { usePressGuard } from '@/core/pressGuard';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent } from '@/core/types';
import { useStable } from '@/core/useStable';
import { groupSharing } from '@/features/sharing/groupSharing';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { useResume } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { clubs, events } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { membership } from '@/session/membership';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { askToLeave, joinGroup, leaveGroup } from '../joining';
import { type FeedKind, useGroupFeeds } from './useGroupFeeds';
import { isLive, usePinnedEvent } from './usePinnedEvent';
import { useSubmissions } from './useSubmissions';

export type GroupPageProps = ScreenProps<'ClubDetail' | 'ClubDetailDeeplink' | 'GroupDetail'> & {
  club: Club;
  /** The event that the page was opened for. */
  event?: ClubEvent;
};
export type GroupPage = ReturnType<typeof useGroupPage>;

/** Key of the "Recent Group Activity" section. Emitting it as an event reloads the section. */
export const RELOAD_ACTIVITY = 'privateClub.activity';
const SHARE_TRAY_DELAY_MS = 1000;
const FIRST_VISIT_DELAY_MS = 2000;
/** A tap this soon after a change on the screen may have been meant for what was there before. */
const REACTION_MS = 1000;

const reloadActivity = () => EventEmitterManager.emit(null, keyEvent(RELOAD_ACTIVITY));

interface Shown {
  label: string;
  kind: FeedKind;
  /** Selects the tab with all posts. */
  showAll(): void;
}

/** Returns the state and actions that the pages of public and private groups share. Call it in an `observer`. */
export function useGroupPage({ navigation, route, club: copy, event: given }: GroupPageProps, shown: Shown) {
  const params = (route.params ?? {}) as NonNullable<ScreenProps<'ClubDetail'>['route']['params']>;
  const { clubsState, liveEventStore } = useStores();
  const club = clubs.of(copy);
  const ownerId = idOf(club.owner);
  const isOwner = ownership.isOwner(ownerId);
  const isMember = membership.isMember(club._id);
  const mayRead = isMember || !club.isPrivate;
  const origin = `Group Details - ${shown.label} | ${club.name}`;
  const invitedBy = params.userId?.split(/[?&]/)[0];
  const members = clubsState.membersOf(club._id);
  const pinned = usePinnedEvent(club, given, mayRead);
  const back = () => {
    const leave = () => closeSelf({ navigation, route });
    if (params.actionForBack) params.actionForBack(leave);
    else leave();
  };

  /** Reloads everything except the posts. Also called whenever the posts are refreshed. */
  const refresh = useStable(() => {
    if (mayRead) members.refresh();
    pinned.reload();
    refetchClub();
    reloadActivity();
  });
  /**
   * Refetches the group and checks whether the user is still a member. Closes the page if the group was deleted, or if
   * it is private and the user was removed.
   */
  const refetchClub = useStable(() => {
    const take = clubs.deferUpsert();
    const callback = (found?: Club | null) => {
      const { memberCount } = club;
      if (found) take(found);
      if (found && mayRead && found.memberCount !== memberCount) members.refresh();
      const isOut = club.isPrivate && isMember && !membership.isMember(club._id);
      if ((!isOut && !found?.archived) || !isOpen()) return;
      const why = found?.archived ? 'Oops, this group has been deleted' : 'Sorry, you are not a member';
      dialogs.alert(why, undefined, [{ text: 'OK' }]);
      closeSelf({ navigation, route });
    };
    if (isMember) ClubsService.verifyMember(club, (_isMember, found) => callback(found));
    else ClubsService.getById(club._id, (_error, found) => callback(found));
  });
  const isOpen = () => !!navigation.getState()?.routes.some(({ key }) => key === route.key);
  // Others may have changed the group since it was loaded.
  useEffect(() => navigation.addListener('focus', refetchClub), [navigation, refetchClub]);
  const { renew } = pinned;
  useEffect(() => navigation.addListener('focus', renew), [navigation, renew]);

  const feeds = useGroupFeeds(club._id, refresh);
  useResume(navigation, () => {
    if (feeds.renew(shown.kind)) return; // This calls `refresh`, which also reloads the rest.
    refetchClub();
    pinned.reload();
  });
  const list = useRef<FlatList>(null);
  /**
   * Reloads the feeds that the user's new post belongs to, and scrolls to the top. Selects the tab with all posts if
   * the current one doesn't contain the new post.
   */
  const showNewPosts = (...kinds: FeedKind[]) => {
    if (!kinds.includes(shown.kind)) shown.showAll();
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
  const { composes, isPosting } = useSubmissions({ navigation, route, club, origin, reload: showNewPosts });

  const [isMoving, setMoving] = useState(false);
  /** Resolves to the error, if any. */
  const changeMembership = async (joins: boolean, from = origin) => {
    setMoving(true);
    const change = joins ? joinGroup : leaveGroup;
    const error = await new Promise((done) => change(club, { origin: from, invitedBy }, done));
    setMoving(false);
    return error;
  };
  /** Time at which the link that opened the page made the user a member. */
  const joinedByLinkAt = useRef(-Infinity);
  const joinByLink = async (from: string) => {
    const error = await changeMembership(true, from);
    if (!error) joinedByLinkAt.current = performance.now();
    return error;
  };
  const joinOrLeave = usePressGuard(async (joins: boolean) => {
    // The button may still have said "Join" when the user decided to press it.
    if (!joins && performance.now() - joinedByLinkAt.current < REACTION_MS) return;
    // The link may also have made the user a member while the menu was open.
    if (joins === membership.isMember(club._id)) return;
    if (joins) await changeMembership(true);
    else askToLeave(club, () => void changeMembership(false));
  });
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
    const timer = setTimeout(() => navigation.isFocused() && share(), SHARE_TRAY_DELAY_MS);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);
  // If the page was opened for an event, open the event's room if it's live, or else its details.
  useEffect(() => {
    if (!given) return;
    const about = { club, onClubEventUpdate: (event: ClubEvent) => void events.upsert(event) };
    const current = liveEventStore.current.clubEvent;
    // Don't take the user out of another event.
    const mayEnter = current ? current._id === given._id : isLive(given);
    if (mayEnter) screens.gotoClubEventDetail({ clubEvent: given, ...about }, navigation.isFocused);
    else screens.gotoClubEventTray({ event: given, ...about }, navigation.isFocused);
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);
  // Joining or leaving changes the member list. After leaving a private group, the user can't see its members and posts
  // anymore.
  const { forget } = feeds;
  const follow = useStable(() => {
    if (mayRead) return members.refresh();
    members.reset();
    forget();
  });
  useEffect(follow, [follow, mayRead, isMember, members]);
  const countWithActivity = useRef(club.memberCount);
  useEffect(() => {
    if (club.memberCount !== countWithActivity.current) reloadActivity();
    countWithActivity.current = club.memberCount;
  }, [club.memberCount]);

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
    isPosting,
    joinOrLeave: () => joinOrLeave(!isMember),
    joinByLink,
    isMoving,
    invite,
    share,
    refresh,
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

/** Calls `onFirst` the first time that owners open their group on this device, unless they follow a link. */
export function useFirstVisit({ club, isOwner, params }: GroupPage, onFirst: () => void) {
  const act = useStable(onFirst);
  const { _id } = club;
  const isDue = isOwner && !!params.club && !params.eventId;
  useEffect(() => {
    if (!isDue) return undefined;
    const isSameSession = session.createCheck();
    const timer = setTimeout(async () => {
      const seen = (await CacheManager.getItemWithPromise<string[]>(CACHE.VISITED_CLUBS)) ?? [];
      if (seen.includes(_id) || !isSameSession()) return;
      CacheManager.setItem(CACHE.VISITED_CLUBS, [...seen, _id]);
      act();
    }, FIRST_VISIT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [_id, isDue, act]);
}
