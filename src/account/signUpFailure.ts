import { codeOf, messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { dialogs } from '@/platform/dialogs';

const PROBLEM = 'There was a problem creating your account. \n Please try again.';
const CANCEL = { text: 'CANCEL', style: 'cancel' } as const;

/** Says why an account could not be made, and offers the way that will work. */
export function explainSignUpFailure(error: Failure | null | undefined, signInWithEmail: () => void) {
  const fixed = { cancelable: false };
  switch (codeOf(error)) {
    case 1010:
      return dialogs.alert("You've registered with Facebook", messageOf(error, PROBLEM), [CANCEL], fixed);
    case 1032:
      return dialogs.alert("You've registered with Google", messageOf(error, PROBLEM), [CANCEL], fixed);
    case 1011: {
      const signIn = { text: 'SIGN IN WITH EMAIL', onPress: signInWithEmail };
      const message = 'This email is already taken. Please try a new email.';
      return dialogs.alert('Oops, Account Already Exists', message, [signIn, CANCEL], fixed);
    }
    case 1026:
      return dialogs.alert('Name or email contains profanity');
    default:
      return dialogs.alert('', PROBLEM, [{ text: 'OK' }]);
  }
}
