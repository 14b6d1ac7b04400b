import { AuthManager } from '@/features/account/AuthManager';
import { dialogs } from '@/platform/dialogs';

const TITLE = 'Your Account Has Been Deleted';
const REASON =
  'You are ineligible to register for Korvanta because you don’t meet the age requirements. For more information, ' +
  'please see our Terms of Service.';
const FAILED = 'Your account could not be deleted. Please try again.';

/**
 * Tells a user who is too young that they can't register, and deletes their account. Repeats this until the deletion
 * succeeds.
 */
export function turnAway(title = TITLE, message = REASON) {
  const leave = () => AuthManager.deleteAccount((error) => void (error && turnAway('Oops', FAILED)));
  dialogs.alert(title, message, [{ text: 'OK', onPress: leave }], { cancelable: false });
}
