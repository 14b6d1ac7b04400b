import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';
import { updates } from '@/platform/updates';
import { session } from '@/session/session';

/**
 * All windows of a browser share a session. If it ends in one, the others restart. Otherwise they would still show and
 * change the previous user's data.
 */
export const followOtherWindows = () =>
  secretStore.onChangeElsewhere(Constants.AUTH_TOKEN, () => {
    if (session.signedIn) void updates.restart();
  });
