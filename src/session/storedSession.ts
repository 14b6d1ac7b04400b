import { Constants } from '@/core/Constants';
import type { AppConfig, User } from '@/core/types';
import { AppConfigDefault } from './AppConfigDefault';
import { deviceStore } from './cache/deviceStore';
import { stored } from './cache/stored';
import { drafts } from './drafts';
import { session } from './session';
import { sharedCopies } from './sharedCopies';

/**
 * Whether this is still the session that the app started with. After a sign-in or sign-out, data that was read at
 * startup is outdated.
 */
const isFirstSession = () => session.epoch === 0;

async function readToken() {
  const token = await stored.text(Constants.AUTH_TOKEN);
  if (!token || !isFirstSession()) return;
  session.token = token;
  sharedCopies.write(Constants.AUTH_TOKEN, token);
}

async function readConfig() {
  const config = await stored.record<AppConfig>(Constants.APP_CONFIG);
  session.appConfig = { ...AppConfigDefault, ...config, ...session.appConfig };
}

let reading: Promise<unknown> | undefined;

/** Id of the user whose data was left on the device when no session could be restored. Empty if it is unknown. */
let leftoverOwnerId: string | null = null;

/**
 * Finds out whose data is on the device if no session could be restored, for example because the phone was restored
 * from a backup without the keychain.
 */
async function findLeftovers(user: User | null) {
  const keys = await deviceStore.keys().catch(() => null);
  if (keys?.includes(Constants.USER)) leftoverOwnerId = user?._id ?? '';
}

export const storedSession = {
  /** Loads the token and the app settings. Runs once. */
  read: () => (reading ??= Promise.all([readToken(), readConfig()])),

  /**
   * Restores the signed-in user at startup if there is a token. Doesn't restore anyone after a sign-out, when the
   * device may still contain the previous user's data.
   */
  async restoreUser(): Promise<User> {
    if (session.signedIn || !isFirstSession()) return session.user;
    const [user] = await Promise.all([stored.record<User>(Constants.USER), storedSession.read(), drafts.restore()]);
    if (typeof user?._id === 'string' && session.token && !session.signedIn && isFirstSession()) {
      session.setUser(user);
      sharedCopies.write(Constants.USER_ID, user._id);
    }
    if (!session.signedIn && isFirstSession()) await findLeftovers(user);
    return session.user;
  },

  /** Whether the data on the device may belong to someone other than the user who is signing in. */
  hasDataOfAnotherUser: (userId?: string) => isFirstSession() && leftoverOwnerId !== null && leftoverOwnerId !== userId,
};
