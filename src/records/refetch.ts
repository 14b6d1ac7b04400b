import { codeOf } from '@/core/messageOf';
import type { Done } from '@/core/types';
import { session } from '@/session/session';

/** Fetches a record and stores it. Set at startup, in `app/start/connectRefetch.ts`. */
export type Refetch<R> = (record: R, done: Done<unknown>) => void;

const RETRY_DELAY_MS = 2000;
/** About a minute. After that, the record is refreshed when the user opens its page again. */
const MAX_ATTEMPTS = 30;

/**
 * Refetches a record after a change with an unknown outcome. The change was rolled back, but the server may have
 * applied it. Calls `onMissing` if the server no longer returns the record.
 */
export function refetchLater<R>(record: R, refetch?: Refetch<R>, onMissing = () => {}) {
  const next = (tries: number) => {
    const attempt = session.unlessEnded(() =>
      refetch?.(record, (error) => {
        if (codeOf(error) !== undefined) onMissing();
        else if (error && tries > 1) next(tries - 1);
      }),
    );
    setTimeout(attempt, RETRY_DELAY_MS);
  };
  if (refetch) next(MAX_ATTEMPTS);
}
