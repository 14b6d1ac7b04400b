import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { messageOf } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import { sentence } from '@/core/text/sentence';
import type { Club, Done } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { clubs } from '@/records/tables';
import { membership } from '@/session/membership';

interface Options {
  origin: string;
  invitedBy?: string;
}

const { joinClub, leaveClub } = membership;

/** Joins or leaves a group, without an optimistic update. Shows an alert on failure. */
function changeMembership(group: Club, isIn: boolean, { origin, invitedBy }: Options, done?: Done<Club>) {
  const callback: Parameters<typeof ClubsService.leave>[1] = (error, reply) => {
    if (error || !reply?.club) {
      const failed = `You could not ${isIn ? 'join' : 'leave'} ${nameOf(group, 'this group')}`;
      const what = `${sentence(failed)} Please try again.`;
      dialogs.alert('Oops!', messageOf(error, what), [{ text: 'OK' }]);
      return done?.(error ?? what);
    }
    const club = clubs.upsert(reply.club);
    if (isIn) {
      joinClub(group._id);
      groupEvents.joinedClub({ club, origin, ...(invitedBy && { invitedBy }) });
    } else {
      leaveClub(group._id);
      groupEvents.leftClub({ club, origin });
    }
    done?.(null, club);
  };
  if (isIn) ClubsService.join(group._id, invitedBy, callback);
  else ClubsService.leave(group._id, callback);
}

export const joinGroup = (group: Club, how: Options, done?: Done<Club>) => changeMembership(group, true, how, done);
export const leaveGroup = (group: Club, how: Options, done?: Done<Club>) => changeMembership(group, false, how, done);

/** Asks before the user leaves a private group. Leaves other groups immediately, because their posts stay visible. */
export function askToLeave(club: Club, leave: () => void) {
  if (!club.isPrivate) return leave();
  dialogs.alert(
    `Leave ${nameOf(club, 'this group')}?`,
    'You will no longer see what its members post, nor your own posts and lists in it.',
    [
      { text: 'No', style: 'cancel' },
      { text: 'Yes', style: 'destructive', onPress: leave },
    ],
  );
}
