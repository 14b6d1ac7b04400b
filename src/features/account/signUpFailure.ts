import { codeOf, messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { dialogs } from '@/platform/dialogs';

const PROBLEM = 'There was a problem creating your account. \n Please try again.';
const CANCEL = { text: 'CANCEL', style: 'cancel' } as const;

interface Ways {
  signInWithEmail: () => void;
  logInWith: (provider: 'facebook' | 'google') => void;
}

/** Says why an account could not be made, and offers the way that will work. */
export function explainSignUpFailure(error: Failure | null | undefined, { signInWithEmail, logInWith }: Ways) {
  const offer = (title: string, message: string, text: string, onPress: () => void) =>
    dialogs.alert(title, message, [{ text, onPress }, CANCEL], { cancelable: false });

  switch (codeOf(error)) {
    case 1010:
      return offer("You've registered with Facebook", messageOf(error, PROBLEM), 'LOG IN WITH FACEBOOK', () =>
        logInWith('facebook'),
      );
    case 1032:
      return offer("You've registered with Google", messageOf(error, PROBLEM), 'LOG IN WITH GOOGLE', () =>
        logInWith('google'),
      );
    case 1011: {
      const message = 'This email is already taken. Please try a new email.';
      return offer('Oops, Account Already Exists', message, 'SIGN IN WITH EMAIL', signInWithEmail);
    }
    case 1026:
      return dialogs.alert('Name or email contains profanity');
    default:
      return dialogs.alert('', PROBLEM, [{ text: 'OK' }]);
  }
}
