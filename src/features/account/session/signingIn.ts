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

const CONFIG_TIMEOUT_MS = 10_000;

/** The error for a sign-in that another one has replaced. Callers don't display it. */
export const OVERTAKEN = { code: Constants.IGNORE_RESULT };

/** Ends the session of a user who has left the setup and returned to the sign-in screens. */
export function leaveUnfinishedSession() {
  if (session.signedIn) clearSession();
}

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

  /** Begins the session. Resolves once the server's configuration has loaded, or after a timeout. */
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
    await settle(settingsCame, undefined, CONFIG_TIMEOUT_MS);
    if (!isSameSession()) return;
    FeatureManager.setup();
    track('app_loaded', { when: new Date().toISOString(), isLogin: true });
  },
};
