import type { Done } from '@/core/types';
import { pendingWrites } from '@/session/pendingWrites';
import type { Change, Send } from './Entry';
import type { Table } from './Table';

/**
 * Returns a `send` function for `count` records. Once it has been called for all of them, it sends one request and
 * passes the response to each.
 */
function sendTogether<R, T>(send: Send<R, T>, count: number): Send<R, T> {
  const callbacks: Done<T>[] = [];
  return (callback, known) => {
    // When the user leaves the app, `send` only stores its request. Don't count this call, because this function is
    // called again if they return.
    if (pendingWrites.isStoring) return send(callback, known);
    if (callbacks.push(callback) === count) send((...reply) => callbacks.forEach((done) => done(...reply)), known);
  };
}

/** Changes several records with one shared request. Sends it after the earlier changes to all of them have settled. */
export function changeAll<R extends object, T>(
  table: Table<R>,
  copies: R[],
  { send, ...change }: Change<R, T>,
  done?: Done<T>,
) {
  let isDone = false;
  const first: Done<T> = (...reply) => {
    if (!isDone) done?.(...reply);
    isDone = true;
  };
  const steps = [send].flat().map((step) => sendTogether(step, copies.length));
  copies.forEach((copy, index) =>
    // Show one toast, not one per record.
    table.change(copy, { ...change, send: steps, callerShowsError: index > 0 || change.callerShowsError }, first),
  );
}
