import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';
import { updates } from '@/platform/updates';
import { session } from '@/session/session';

/**
 * The windows of a browser share one session. When it ends in another one, this one starts anew: it would go on showing
 * and changing what belongs to the user who has left.
 */
export const followOtherWindows = () =>
  secretStore.onChangeElsewhere(Constants.AUTH_TOKEN, () => {
    if (session.signedIn) void updates.restart();
  });
