import { when } from 'mobx';
import { request, type Reply } from '@/api/CoreService';
import type { Failure } from '@/core/types';
import { isSessionError, showChangeError } from '@/records/showChangeError';
import { drafts } from '@/session/drafts';
import { pendingWrites, type PendingWrite } from '@/session/pendingWrites';
import { phase } from '@/session/phase';
import { session } from '@/session/session';

const send = (write: PendingWrite) => new Promise<Reply>((resolve) => request.resend(write, resolve));

/** Until the start is over, nobody could read it. */
const ARRIVAL_MS = 1000;

function showErrorOnArrival(error: Failure) {
  const show = session.unlessEnded(() => showChangeError(error));
  when(
    () => phase.current === 'main',
    () => void setTimeout(show, ARRIVAL_MS),
  );
}

/**
 * Sends what the user did when the app ended or its tab closed, and nobody had answered yet. The server does it once.
 * Gives whether there was any.
 */
export async function sendLeft() {
  const left = await pendingWrites.leftovers();
  for (const write of left) {
    const { error } = await send(write);
    // Without a clear answer the next start tries again.
    if (error && (pendingWrites.isOutcomeUnknown(error) || isSessionError(error))) continue;
    pendingWrites.remove(write.id);
    if (error) showErrorOnArrival(error);
    else drafts.discardSent(write.body);
  }
  return left.length > 0;
}
