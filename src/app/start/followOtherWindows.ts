import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';
import { updates } from '@/platform/updates';
import { session } from '@/session/session';

/**
 * Restarts the app when the user signs in or out in another window of the browser, because all windows share the
 * session and its stored data. Otherwise, this window would still show the previous user's data.
 */
export const followOtherWindows = () =>
  secretStore.onChangeElsewhere(Constants.AUTH_TOKEN, (token) => {
    // The next user must not see the page that the previous one has left open. A shared link still opens after a sign-in.
    if (session.signedIn || token) void updates.restart(session.signedIn);
  });
