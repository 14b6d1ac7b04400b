import { when } from 'mobx';
import { request, type Reply } from '@/api/CoreService';
import type { Failure } from '@/core/types';
import { tellRefusal } from '@/records/tellRefusal';
import { drafts } from '@/session/drafts';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { unanswered, type Unanswered } from '@/session/unanswered';

const send = (write: Unanswered) => new Promise<Reply>((resolve) => request.sendAgain(write, resolve));

/** Until the start is over, nobody could read it. */
const ARRIVAL_MS = 1000;

const tellOnArrival = (error: Failure, sameSession: () => boolean) =>
  when(
    () => phase.current === 'main',
    () => void setTimeout(() => sameSession() && tellRefusal(error), ARRIVAL_MS),
  );

/**
 * Sends what the user did when the app ended or its tab closed, and nobody had answered yet. The server does it once.
 * Gives whether there was any.
 */
export async function sendLeft() {
  const sameSession = session.watch();
  const left = await unanswered.left();
  for (const write of left) {
    const { error } = await send(write);
    if (!sameSession()) return false;
    // Without a clear answer the next start tries again.
    if (error && unanswered.isDoubtful(error)) continue;
    unanswered.drop(write.id);
    if (error) tellOnArrival(error, sameSession);
    else drafts.arrived(write.body);
  }
  return left.length > 0;
}
