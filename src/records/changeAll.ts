import type { Done } from '@/core/types';
import type { Change, Send } from './Entry';
import type { Table } from './Table';

/** Waits until everybody has come to it, then sends once and answers them all. */
function jointly<R, T>(send: Send<R, T>, count: number): Send<R, T> {
  const answers: Done<T>[] = [];
  return (answer, known) => {
    if (answers.push(answer) === count) send((...reply) => answers.forEach((done) => done(...reply)), known);
  };
}

/** Changes several records with the same requests, which go out after the earlier changes of them all. */
export function changeAll<R extends object, T>(
  table: Table<R>,
  copies: R[],
  { send, ...change }: Change<R, T>,
  done?: Done<T>,
) {
  let answered = false;
  const first: Done<T> = (...reply) => {
    if (!answered) done?.(...reply);
    answered = true;
  };
  const steps = [send].flat().map((step) => jointly(step, copies.length));
  copies.forEach((copy, index) =>
    // One request, one refusal to tell of.
    table.change(copy, { ...change, send: steps, isToldByCaller: index > 0 || change.isToldByCaller }, first),
  );
}
