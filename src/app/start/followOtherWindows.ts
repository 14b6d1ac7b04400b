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
    // If this window was signed in, restart on the home page, because the next user must not see the previous user's
    // page. Otherwise, reload the current page: it may be a shared link that the user wants to open.
    if (session.signedIn || token) void updates.restart(session.signedIn);
  });
