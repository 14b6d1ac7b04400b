import { AuthManager } from '@/app/session/AuthManager';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dialogs } from '@/platform/dialogs';

const MESSAGE =
  "Your profile will remain in place, but you'll need to sign back in to access it. Would you still like to sign out?";

function leave() {
  EventEmitterManager.emit(null, Constants.EVENTS.LOGGING_OUT);
  track('Logged Out');
  AuthManager.logOut();
}

/** Signs the user out, once they have said that they mean it. */
export const signOut = () =>
  dialogs.alert(
    'Sign Out?',
    MESSAGE,
    [
      { text: 'No', style: 'cancel' },
      { text: 'Yes, Sign Out', onPress: leave },
    ],
    { cancelable: false },
  );
