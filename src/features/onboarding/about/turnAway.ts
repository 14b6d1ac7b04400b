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

/** Asks the user to confirm a birth year that makes them too young. A tap on "Done" can stop the wheel at a wrong one. */
export const confirmYear = (birthYear: number, onYes: () => void, onMistake: () => void) =>
  dialogs.alert(
    'Please Confirm Your Age',
    `You entered birth year ${birthYear}. Is that your correct birth year?`,
    [
      { text: 'Yes', onPress: onYes },
      { text: 'No, I made a mistake', style: 'cancel', onPress: onMistake },
    ],
    { cancelable: false },
  );
