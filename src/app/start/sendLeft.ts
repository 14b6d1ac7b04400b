import { request, type Reply } from '@/api/CoreService';
import { tellRefusal } from '@/records/tellRefusal';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { unanswered, type Unanswered } from '@/session/unanswered';

const send = (write: Unanswered) => new Promise<Reply>((resolve) => request.sendAgain(write, resolve));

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
    if (error) tellRefusal(error);
    else drafts.arrived(write.body);
  }
  return left.length > 0;
}
