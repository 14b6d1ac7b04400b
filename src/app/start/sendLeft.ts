import { when } from 'mobx';
import { request, type Reply } from '@/api/CoreService';
import type { Failure } from '@/core/types';
import { isSessionError, showChangeError } from '@/records/showChangeError';
import { drafts } from '@/session/drafts';
import { pendingWrites, type PendingWrite } from '@/session/pendingWrites';
import { phase } from '@/session/phase';
import { session } from '@/session/session';

const send = (write: PendingWrite) => new Promise<Reply>((resolve) => request.resend(write, resolve));

/** Delay before errors are shown at startup, so that the splash screen doesn't cover them. */
const ERROR_DELAY_MS = 1000;

function showErrorOnArrival(error: Failure) {
  const show = session.unlessEnded(() => showChangeError(error));
  when(
    () => phase.current === 'main',
    () => void setTimeout(show, ERROR_DELAY_MS),
  );
}

let sending = Promise.resolve(false);
/**
 * Whether the user's session is still the one in which `sending` was started. Otherwise, `sending` may never settle.
 */
let isSameSession = () => false;
/** Whether some writes couldn't be sent, for example because the app was started without a connection. */
let hasUnsent = false;

async function sendAll() {
  hasUnsent = false;
  const left = await pendingWrites.leftovers();
  for (const write of left) {
    const { error } = await send(write);
    // Keep the write if the outcome is still unknown.
    if (error && (pendingWrites.isOutcomeUnknown(error) || isSessionError(error))) {
      hasUnsent = true;
      continue;
    }
    pendingWrites.remove(write.id);
    if (error) showErrorOnArrival(error);
    else drafts.discardSent(write.body);
  }
  return left.length > 0;
}

/**
 * Resends writes to which the server hadn't responded when the app or tab was closed. The server applies each only
 * once. Returns whether there were any.
 */
export function sendLeft() {
  isSameSession = session.createCheck();
  return (sending = sendAll());
}

/** Resends the writes that `sendLeft` couldn't send. Call when the user may be online again. */
export async function retryLeft() {
  if (!isSameSession()) return false;
  await sending.catch(() => {});
  return hasUnsent && sendLeft();
}
