import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Failure, User } from '@/core/types';
import { settle } from '@/platform/settle';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { sharedCopies } from '@/session/sharedCopies';
import { storedSession } from '@/session/storedSession';
import { FeatureManager } from '../FeatureManager';
import { sessionState } from '../sessionState';
import { clearSession } from './clearSession';

export type SignedIn = (error?: Failure | null, user?: User | null, token?: string | null) => void;

/** A new user need not wait longer for the app's settings: the built-in ones do until they come. */
const SETTINGS_MS = 10_000;

/** The answer to a sign-in that another one has overtaken: there is nothing to say about it. */
export const OVERTAKEN = { code: Constants.IGNORE_RESULT };

/** A start in the middle of the set-up shows the sign-in screens while somebody is signed in: that session ends here. */
export function leaveUnfinishedSession() {
  if (session.signedIn) clearSession();
}

/** Signing in with an e-mail address, and what follows every sign-in. */
export const signingIn = {
  leaveUnfinishedSession,

  login(email: string, password: string, callback: SignedIn) {
    leaveUnfinishedSession();
    const isSameSession = session.createCheck();
    UserService.loginUser(email, password, (error, user, token) => {
      if (!isSameSession()) return callback(OVERTAKEN);
      if (!error && user && token) void signingIn.handleLogin(user, token);
      callback(error, user, token);
    });
  },

  /** Begins the session. Settles when the app's settings have come, or are not to be waited for any longer. */
  async handleLogin(user: User, token: string): Promise<void> {
    if (session.signedIn ? session.userId !== user._id : storedSession.hasDataOfAnotherUser(user._id)) clearSession();
    phase.enter('signingIn');
    session.begin(token);
    const isSameSession = session.createCheck();
    CacheManager.setItem(Constants.AUTH_TOKEN, token);
    sharedCopies.write(Constants.AUTH_TOKEN, token);
    sessionState.setCurrentUser(user);
    const eventType = Constants.HEARTBEAT_EVENTS.LOGGED_IN;
    const payload = { userId: user._id, action: eventType, sessionDate: new Date() };
    EventEmitterManager.emit(null, eventType, { payload, eventType });

    const settingsCame = () => new Promise<void>((done) => UserService.getAppConfig(() => done()));
    await settle(settingsCame, undefined, SETTINGS_MS);
    if (!isSameSession()) return;
    FeatureManager.setup();
    track('app_loaded', { when: new Date().toISOString(), isLogin: true });
  },
};
