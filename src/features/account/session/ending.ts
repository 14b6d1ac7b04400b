import { accountEvents } from '@/analytics/events/accounts';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Failure } from '@/core/types';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';
import { aboveSession } from './aboveSession';
import { clearSession } from './clearSession';

/** Several reasons to sign out often come at once. */
const CALM_MS = 500;
/** How long a sign-out waits for the server, which need only hear that notifications end. What was sent arrives all the same. */
const FAREWELL_MS = 1000;

let timer: ReturnType<typeof setTimeout> | undefined;
let answer: (() => void) | undefined;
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
  await settle(() => new Promise<void>((done) => aboveSession.signOutOfPush(done)), undefined, FAREWELL_MS);
  leaving = false;
  if (!isSameSession()) return;
  finish(answer);
}

/** The two ways in which a session ends for good. */
export const ending = {
  /** Runs once for calls that follow each other closely, and answers the last of them. */
  logOut(callback?: () => void) {
    answer = callback;
    // Whoever is on air is no longer heard from the press on, and the service still knows who is leaving.
    aboveSession.leaveLiveEvent();
    clearTimeout(timer);
    // Whoever signs in meanwhile is not the one who was to leave.
    timer = setTimeout(session.unlessEnded(leave), CALM_MS);
  },

  /** A failed deletion leaves the user signed in and answers with the error. */
  deleteAccount(callback?: (error?: Failure | null) => void) {
    UserService.deleteUser((error) => {
      if (error) return callback?.(error);
      accountEvents.accountDeleted();
      finish(callback);
    });
  },
};
