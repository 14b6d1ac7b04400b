import { accountEvents } from '@/analytics/events/accounts';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Failure } from '@/core/types';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';
import { aboveSession } from './aboveSession';
import { clearSession } from './clearSession';

/** Sign-outs requested within this time of each other count as one. */
const DEBOUNCE_MS = 500;
/** Timeout for unregistering from notifications. The request continues in the background. */
const UNREGISTER_TIMEOUT_MS = 1000;

let timer: ReturnType<typeof setTimeout> | undefined;
let lastCallback: (() => void) | undefined;
let leaving = false;

function finish(done?: () => void) {
  clearSession();
  done?.();
  EventEmitterManager.emit(null, Constants.EVENTS.LOG_OUT);
}

async function leave() {
  if (!session.signedIn || leaving) return;
  leaving = true;
  const isSameSession = session.createCheck();
  await settle(() => new Promise<void>((done) => aboveSession.signOutOfPush(done)), undefined, UNREGISTER_TIMEOUT_MS);
  leaving = false;
  if (!isSameSession()) return;
  finish(lastCallback);
}

export const ending = {
  /** Signs out, debounced. Only the last caller is called back. */
  logOut(callback?: () => void) {
    lastCallback = callback;
    // Leave the event immediately: others can still hear the user, and the request needs the session's token.
    aboveSession.leaveLiveEvent();
    clearTimeout(timer);
    // `unlessEnded` prevents this from signing out another user who signs in during the delay.
    timer = setTimeout(session.unlessEnded(leave), DEBOUNCE_MS);
  },

  /** Deletes the account and ends the session. If that fails, passes the error and keeps the user signed in. */
  deleteAccount(callback?: (error?: Failure | null) => void) {
    UserService.deleteUser((error) => {
      if (error) return callback?.(error);
      accountEvents.accountDeleted();
      finish(callback);
    });
  },
};
