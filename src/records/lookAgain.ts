import type { Done } from '@/core/types';
import { session } from '@/session/session';

/** Asks the service for a record, and has it taken in. Joined from above, in `app/start/joinLooks.ts`. */
export type LookAgain<R> = (record: R, done: Done<unknown>) => void;

const PAUSE_MS = 2000;
/** Whoever is offline for longer sees what the service has when they open a page anew. */
const TRIES = 30;

/** A change has got no answer that could be read, and was taken back: the service may have it all the same. */
export function lookAgain<R>(record: R, look?: LookAgain<R>) {
  const sameSession = session.watch();
  const next = (tries: number) =>
    void setTimeout(() => {
      if (sameSession()) look?.(record, (error) => error && tries > 1 && next(tries - 1));
    }, PAUSE_MS);
  if (look) next(TRIES);
}
