import { Constants } from '@/core/Constants';
import { session } from '@/core/session';
import type { AppConfig, User } from '@/core/types';
import { CacheManager } from '../cache/CacheManager';
import { AppConfigDefault } from './AppConfigDefault';
import { sharedCopies } from './sharedCopies';

/** A sign-in or sign-out of this run counts more than what the last run left. */
const isFirstSession = () => session.epoch === 0;

async function readToken() {
  const token = await CacheManager.getItemWithPromise<string>(Constants.AUTH_TOKEN);
  if (!token || !isFirstSession()) return;
  session.token = token;
  sharedCopies.write(Constants.AUTH_TOKEN, token);
}

async function readConfig() {
  const stored = await CacheManager.getItemWithPromise<AppConfig>(Constants.APP_CONFIG);
  session.appConfig = { ...AppConfigDefault, ...stored, ...session.appConfig };
}

let reading: Promise<unknown> | undefined;

/** What the last run left on the device. */
export const storedSession = {
  /** Reads the token and the app's settings, once. */
  read: () => (reading ??= Promise.all([readToken(), readConfig()])),

  /** Signs the stored user in again. Only at a start: after a sign-out the store may still hold who has left. */
  async restoreUser(): Promise<User> {
    if (session.signedIn || !isFirstSession()) return session.user;
    const [user] = await Promise.all([CacheManager.getItemWithPromise<User>(Constants.USER), storedSession.read()]);
    if (user?._id && !session.signedIn && isFirstSession()) {
      session.setUser(user);
      sharedCopies.write(Constants.USER_ID, user._id);
    }
    return session.user;
  },
};
