import { Constants } from '@/core/Constants';
import type { AppConfig, User } from '@/core/types';
import { AppConfigDefault } from './AppConfigDefault';
import { deviceStore } from './cache/deviceStore';
import { stored } from './cache/stored';
import { drafts } from './drafts';
import { session } from './session';
import { sharedCopies } from './sharedCopies';

/** If the user has already signed in or out since the start, stored data is outdated. */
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

/** Owner of data left on the device when no session could be restored. Empty if even the owner is unknown. */
let leftoverOwnerId: string | null = null;

/** The keychain can fail, and isn't restored with a phone's backup. The rest of the user's data is still there then. */
async function findLeftovers(user: User | null) {
  const keys = await deviceStore.keys().catch(() => null);
  if (keys?.includes(Constants.USER)) leftoverOwnerId = user?._id ?? '';
}

/** The session saved by the previous run. */
export const storedSession = {
  /** Loads the token and the app settings. Runs once. */
  read: () => (reading ??= Promise.all([readToken(), readConfig()])),

  /**
   * Restores the signed-in user at start-up. Not after a sign-out, when the store may still contain the previous user,
   * and not without a token, which every request needs.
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

  /** Whether the data on the device belongs to someone other than the user who is signing in. */
  hasDataOfAnotherUser: (userId?: string) => isFirstSession() && leftoverOwnerId !== null && leftoverOwnerId !== userId,
};
