import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { codeOf, isRejection } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent, Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { URLHelper } from '@/nav/links/URLHelper';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { clubs, events } from '@/records/tables';
import { membership } from '@/session/membership';

type Props = ScreenProps<'ClubDetail' | 'ClubDetailDeeplink' | 'GroupDetail'>;
type Params = ScreenProps<'ClubDetail'>['route']['params'] & { eventId?: string; groupId?: string; event?: ClubEvent };

interface Found {
  club: Club;
  event?: ClubEvent;
}

/** Returns whether the record has everything that the page displays, not just an id. */
const isWhole = (club?: Partial<Club> | null): club is Club =>
  !!club?._id && !!club.owner && typeof club.owner === 'object';

const mayRead = ({ isPrivate, _id }: Club) => !isPrivate || membership.isMember(_id);

const say = (title: string, message?: string) => dialogs.alert(title, message, [{ text: 'OK' }]);

/**
 * Loads a page's group, given its record, its id or one of its events. Closes the page if the group was deleted or the
 * user isn't allowed to see it.
 */
export function useGroup({ route }: Props, close: () => void) {
  const params = (route.params ?? {}) as NonNullable<Params>;
  const id = params.club?._id ?? params.clubId ?? params.groupId;
  const [found, setFound] = useState<Found | null>(() => {
    const known = clubs.get(id) ?? params.club;
    // The page itself checks again whether the user is still a member of a private group.
    const isOpen = !params.eventId && isWhole(known) && !known.archived && (params.verified === true || mayRead(known));
    return isOpen ? { club: clubs.get(id) ?? clubs.upsert(known as Club) } : null;
  });
  const [failure, setFailure] = useState<Failure | null>(null);

  const load = useStable(() => {
    let isOpen = true;
    const late =
      <Args extends unknown[]>(act: (...args: Args) => void) =>
      (...args: Args) => {
        if (isOpen) act(...args);
      };

    const admit = (club: Club, event?: ClubEvent) => {
      if (club.archived) {
        say('Oops, this group has been deleted');
        return close();
      }
      const show = () => setFound({ club: clubs.upsert(club), event });
      // Let invited users in, although they aren't members yet: the page shows the invitation, and the server sends
      // them no posts.
      if (!club.isPrivate || params.userId || membership.isMember(club._id)) return show();
      ClubsService.verifyMember(
        club,
        late((isMember: boolean, _club?: Club | null, error?: Failure | null) => {
          if (isMember) show();
          else if (error) setFailure(error);
          else refuse();
        }),
      );
    };
    const refuse = () => {
      // Removed members can't return with any link. Only an invitation by name lets them in.
      if (params.userId)
        say(
          'This invitation is no longer valid',
          'Please ask to be invited again. If you were removed from the group, links won’t work: a member has to choose your name under “Invite”.',
        );
      else say('Sorry, you are not a member');
      close();
    };
    const look = (clubId: string, event?: ClubEvent) => {
      const { invitation, userId: invitedBy } = params;
      const show = late((error?: Failure | null, club?: Club | null) => {
        const known = isRejection(error) ? undefined : clubs.get(clubId);
        if (codeOf(error) === SERVER_ERRORS.NOT_A_MEMBER) refuse();
        else if (error && isWhole(known) && mayRead(known)) setFound({ club: known, event });
        else if (error || !club) setFailure(error ?? 'It does not exist.');
        else admit(club, event);
      });
      if (invitation && invitedBy && !membership.isMember(clubId))
        ClubsService.openInvitation(clubId, { invitation, invitedBy }, show);
      else ClubsService.getById(clubId, show);
    };

    setFailure(null);
    if (found) return undefined;
    if (params.eventId) {
      ClubsService.getEventDetail(
        params.eventId,
        late((error, loaded) => {
          // Without a connection, show the event and its group as they were.
          const stored = error && !isRejection(error) ? events.get(params.eventId) : undefined;
          const event = stored ?? loaded;
          const clubId = idOf(event?.club);
          if ((error && !stored) || !event || !clubId) return setFailure(error ?? 'It does not exist.');
          // On phones, ended events open on the website. In a browser, this app is that website, so stay here.
          if (!event.ended || Platform.OS === 'web') return look(clubId, event);
          void URLHelper.launchWebBrowser(
            Constants.EVENT_INVITE_URL.replace(':eventId', encodeURIComponent(event._id)),
          );
          close();
        }),
      );
    } else if (id) look(id);
    else setFailure('The link is incomplete.');
    return () => void (isOpen = false);
  });
  useEffect(load, [load, id, params.eventId]);

  return { found, failure, retry: load };
}
