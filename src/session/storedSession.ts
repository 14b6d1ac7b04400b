import { Constants } from '@/core/Constants';
import type { AppConfig, User } from '@/core/types';
import { AppConfigDefault } from './AppConfigDefault';
import { deviceStore } from './cache/deviceStore';
import { stored } from './cache/stored';
import { drafts } from './drafts';
import { session } from './session';
import { sharedCopies } from './sharedCopies';

/** A sign-in or sign-out of this run counts more than what the last run left. */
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

/** Whose data lies on the device though nobody could be signed in again: an id, or "" when that can't be read either. */
let leftBy: string | null = null;

/** A keychain stays behind when a phone is set up from a backup, and may fail at any time. All else is still there. */
async function findLeft(user: User | null) {
  const keys = await deviceStore.keys().catch(() => null);
  if (keys?.includes(Constants.USER)) leftBy = user?._id ?? '';
}

/** What the last run left on the device. */
export const storedSession = {
  /** Reads the token and the app's settings, once. */
  read: () => (reading ??= Promise.all([readToken(), readConfig()])),

  /**
   * Signs the stored user in again. Only at a start: after a sign-out the store may still hold who has left. And only
   * with the token, without which the server refuses everything.
   */
  async restoreUser(): Promise<User> {
    if (session.signedIn || !isFirstSession()) return session.user;
    const [user] = await Promise.all([stored.record<User>(Constants.USER), storedSession.read(), drafts.restore()]);
    if (typeof user?._id === 'string' && session.token && !session.signedIn && isFirstSession()) {
      session.setUser(user);
      sharedCopies.write(Constants.USER_ID, user._id);
    }
    if (!session.signedIn && isFirstSession()) await findLeft(user);
    return session.user;
  },

  /** Whether the first to sign in finds what somebody else has left. */
  isOfAnother: (userId?: string) => isFirstSession() && leftBy !== null && leftBy !== userId,
};
