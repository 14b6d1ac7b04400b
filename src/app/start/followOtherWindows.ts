import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';
import { updates } from '@/platform/updates';
import { session } from '@/session/session';

/**
 * All windows of a browser share a session and its stored data. If it begins or ends in one, the others restart.
 * Otherwise they would still show the previous user's data, or let somebody else sign in on top of it.
 */
export const followOtherWindows = () =>
  secretStore.onChangeElsewhere(Constants.AUTH_TOKEN, (token) => {
    if (session.signedIn || token) void updates.restart();
  });
