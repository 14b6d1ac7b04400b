import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';
import { dialogs } from '@/platform/dialogs';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';

const FIXED = { cancelable: false };

interface Offer {
  userId?: string;
  /** Called at the end, whether or not the user has blocked the reported person. */
  onDone(blocked: boolean): void;
}

function block(userId: string, onDone: Offer['onDone']) {
  UserService.blockUser(userId, session.userId, (error) => {
    if (error) {
      const message = 'There was an error blocking this user. Please try again.';
      return KVLogger.errorAlert(
        'Oops!',
        message,
        () => block(userId, onDone),
        () => onDone(false),
      );
    }
    track('User Blocked', { blockUserId: userId, blockedByUserId: session.userId });
    dialogs.alert('Success', 'User blocked successfully', [{ text: 'OK', onPress: () => onDone(true) }], FIXED);
  });
}

const ask = (userId: string, onDone: Offer['onDone']) =>
  dialogs.alert(
    'Blocking user.',
    'This user will be blocked from all of your activity and vice versa. Do you want to block this user?',
    [
      { text: 'NO, I am Done', style: 'cancel', onPress: () => onDone(false) },
      { text: 'Yes, Confirm Block User', onPress: () => block(userId, onDone) },
    ],
    FIXED,
  );

const THANKS =
  'Thanks for letting us know. If we find this content/account violating Korvanta rules, we will take an action in less than 24 hours.';

/** Thanks the user for a report and offers to block the reported person, if there is one who isn't blocked yet. */
export function thankAndOfferBlock({ userId, onDone }: Offer) {
  if (!userId || userId === session.userId || UserManager.hasBlocked(userId)) {
    return dialogs.alert('Report Sent', THANKS, [{ text: 'OK', onPress: () => onDone(false) }], FIXED);
  }
  dialogs.alert(
    'Report Sent',
    `${THANKS} In the mean time, to improve your experience with Korvanta, you may choose to block this user.`,
    [
      { text: 'YES, Block this user', onPress: () => ask(userId, onDone) },
      { text: 'NO, I am done', style: 'cancel', onPress: () => onDone(false) },
    ],
    FIXED,
  );
}
