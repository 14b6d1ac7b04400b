import { EVENTS } from '@/core/constants/appEvents';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { codeOf, messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';

/** These end or block the session; `CoreService` handles them. */
const SESSION_ERRORS: unknown[] = [
  SERVER_ERRORS.USER_SUSPENDED,
  SERVER_ERRORS.GATEKEEPER_DENIED_REQUEST,
  SERVER_ERRORS.USER_ACCOUNT_REMOVED,
];

export const isSessionError = (error: Failure) => SESSION_ERRORS.includes(codeOf(error));

/** Shows a toast after a failed change. Uses the server's message if it is meant for users. */
export function showChangeError(error: Failure) {
  if (isSessionError(error)) return;
  const standard = 'There was an error with your request. Please try again.';
  const bodyText = messageOf(error, standard);
  EventEmitterManager.emit(null, EVENTS.SHOW_TOAST, { position: 'flex-start', pointerEvents: 'auto', bodyText });
}
