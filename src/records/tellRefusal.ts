import { EVENTS } from '@/core/constants/appEvents';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { codeOf, messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';

/** The whole session is over or suspended, which is told elsewhere. */
const TOLD_ELSEWHERE: unknown[] = [
  SERVER_ERRORS.USER_SUSPENDED,
  SERVER_ERRORS.GATEKEEPER_DENIED_REQUEST,
  SERVER_ERRORS.USER_ACCOUNT_REMOVED,
];

export const isToldElsewhere = (error: Failure) => TOLD_ELSEWHERE.includes(codeOf(error));

/** Tells the user that a change was refused, and so taken back. Only the server's own words are for their eyes. */
export function tellRefusal(error: Failure) {
  if (isToldElsewhere(error)) return;
  const standard = 'There was an error with your request. Please try again.';
  const bodyText = messageOf(error, standard);
  EventEmitterManager.emit(null, EVENTS.SHOW_TOAST, { position: 'flex-start', pointerEvents: 'auto', bodyText });
}
