import { groupEvents } from '@/analytics/events/groups';
import { ClubsService } from '@/api/ClubsService';
import { messageOf } from '@/core/messageOf';
import type { Club, Failure } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

export const areNotificationsOff = ({ _id }: Club) => !!session.user.disabledClubNotifications?.includes(_id);

/** Turns the messages about a group on or off. Tells whether the service did; a refusal is told to the user. */
export async function toggleNotifications(club: Club, origin: string) {
  const sameSession = session.watch();
  const isOff = areNotificationsOff(club);
  const answer = await ClubsService[isOff ? 'enableClubNotifications' : 'disableClubNotifications'](club._id);
  if (!sameSession()) return false;
  const { error } = (answer ?? {}) as { error?: Failure };
  if (error || !answer) {
    dialogs.alert('Oops!', messageOf(error, 'This could not be changed. Please try again.'), [{ text: 'OK' }]);
    return false;
  }
  accountState.setCurrentUser(answer as object);
  groupEvents[isOff ? 'trackDidTurnOnGroupNotifications' : 'trackDidTurnOffGroupNotifications']({ club, origin });
  return true;
}
