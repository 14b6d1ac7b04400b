import type { Done, Failure } from '@/core/types';
import type { Answer, Reply } from './CoreService';

/** For calls whose caller wants to hear nothing. */
export const nobody = () => {};

/** Hands on the error and one field of the reply. */
export const field =
  <T>(name: string, done?: Done<T>): Answer<Record<string, T>> =>
  (reply) =>
    done?.(reply.error, reply[name] as T | undefined);

/** Hands on the error and the whole reply. */
export const whole =
  <T>(done?: Done<Reply<T>>): Answer<T> =>
  (reply) =>
    done?.(reply.error, reply);

/**
 * A call as a promise of what `pick` takes from its reply. It fails with a record that holds the error; when the reply
 * only lacks what was expected, that error is undefined.
 */
export const promisedPart = <T, R>(pick: (reply: Reply<T>) => R, call: (answer: Answer<T>) => void) =>
  new Promise<NonNullable<R>>((resolve, reject: (reason: { error?: Failure | null }) => void) => {
    call((reply) => {
      const part = reply.error ? null : pick(reply);
      if (part === null || part === undefined) reject({ error: reply.error });
      else resolve(part);
    });
  });

/** The same for the whole reply. */
export const promisedReply = <T>(call: (answer: Answer<T>) => void) => promisedPart((reply: Reply<T>) => reply, call);

/** A list as a promise that never fails. */
export const listOrNone = <T>(ask: (done: Done<T[]>) => void) =>
  new Promise<T[]>((resolve) => ask((error, list) => resolve((!error && list) || [])));
