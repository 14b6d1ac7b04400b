import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import type { LiveEventStore } from '../../LiveEventStore';
import type { CurrentEvent } from '../../store/CurrentEvent';
import type { Stage } from '../../store/Stage';

/**
 * Returns the menu's options for a participant. Only the event's owner gets the options to change the participant's
 * role and to block them.
 */
function getOptionsAndCancelIndexForRole(role: string | undefined, isEventOwner: boolean) {
  const change = role === 'speaker' ? 'Make Listener' : 'Make Speaker';
  const options = isEventOwner
    ? ['View Profile', change, 'Block', 'Report', 'Cancel']
    : ['View Profile', 'Report', 'Cancel'];
  return { options, cancelIndex: options.length - 1 };
}

export const openProfile = (current: CurrentEvent, userId: string) =>
  push('ProfileDetail', { userId, origin: `Group Event Details | ${current.clubEvent?.name ?? ''}` });

/** Opens the form to report a user. `callback` runs after it has closed. */
export const reportUser = (userId: string, callback?: () => void) =>
  overlays.open('reportContent', { reportedUser: userId, reportType: 'user', callback });

const blockUser = (stage: Stage, userId: string) =>
  dialogs.alert(
    'Remove user',
    'Are you sure?',
    [
      { text: 'No', style: 'cancel' },
      { text: 'Yes', style: 'destructive', onPress: () => void stage.blockUserFromCall(userId) },
    ],
    { cancelable: false },
  );

export function showOptions(
  { current, stage }: Pick<LiveEventStore, 'current' | 'stage'>,
  { _id }: Pick<User, '_id'>,
  role?: string,
) {
  const { options, cancelIndex } = getOptionsAndCancelIndexForRole(role, current.isEventOwner);
  const actions: Record<string, () => void> = {
    'View Profile': () => openProfile(current, _id),
    'Make Listener': () => void stage.makeListener(_id),
    'Make Speaker': () => void stage.promoteToSpeaker(_id),
    Block: () => blockUser(stage, _id),
    Report: () => reportUser(_id),
  };
  overlays.showActionSheet({ options, cancelButtonIndex: cancelIndex }, (index) => actions[options[index] ?? '']?.());
}
