import { reaction } from 'mobx';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { AuthManager } from '@/features/account/AuthManager';
import { ageOf, isTooYoung } from '@/features/people/components/personFacts';
import { overlays } from '@/nav/overlays';
import { phase } from '@/session/phase';
import { session } from '@/session/session';

const ORIGIN = 'Edit Profile';
const TITLE = 'Your Account Has Been Deleted';
const REASON =
  'You are ineligible to use Korvanta because you don’t meet the age requirements. For more information, please see ' +
  'our Terms of Service.';
const FAILED = 'Your account could not be deleted. Please try again.';
/** Gives the previous alert time to close. */
const CLOSE_MS = 1500;

function announceDeletion(title: string, message: string) {
  if (!session.signedIn) return;
  const retry = () => setTimeout(() => announceDeletion('Oops', FAILED), CLOSE_MS);
  const leave = () => AuthManager.deleteAccount((error) => void (error && retry()));
  const options = { cancelable: false, type: 'Underage Account Deletion', origin: ORIGIN };
  overlays.alert(title, message, [{ text: 'OK', onPress: leave }], options);
}

function confirm(birthYear: number) {
  track('Underage Registration', { 'Birth year': String(birthYear), Age: ageOf(birthYear), Location: ORIGIN });
  const send = session.unlessEnded(() => UserService.updateUser({ birthYear }, () => announceDeletion(TITLE, REASON)));
  setTimeout(send, CLOSE_MS);
}

/** Asks users to confirm a birth year that makes them too young. If they do, their account is deleted. */
export function askAge(birthYear: number, onMistake: () => void) {
  overlays.alert(
    'Please Confirm Your Age',
    `You entered birth year ${birthYear}. Is that your correct birth year?`,
    [
      { text: 'Yes', onPress: () => confirm(birthYear) },
      { text: 'No, I made a mistake', style: 'cancel', onPress: onMistake },
    ],
    { cancelable: false, type: 'Underage Account Warning', origin: ORIGIN },
  );
}

/**
 * Repeats the notice to users who confirmed that they are too young, but closed the app before the account was deleted.
 */
export const remindOfAge = () =>
  reaction(
    () => phase.current === 'main',
    (isMain) => {
      const { birthYear } = session.user;
      if (!isMain || !birthYear || !isTooYoung(birthYear)) return;
      const remind = session.unlessEnded(() => announceDeletion(TITLE, REASON));
      setTimeout(remind, CLOSE_MS);
    },
    { fireImmediately: true },
  );
