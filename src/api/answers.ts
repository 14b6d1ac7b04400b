import type { Comment, Done, Failure } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { session } from '@/session/session';
import type { Answer, Reply } from './CoreService';

/** For calls whose caller wants to hear nothing. */
export const nobody = () => {};

/** Hands on the error and one field of the reply. */
export const field =
  <T>(name: string, done?: Done<T>): Answer<Record<string, T>> =>
  (reply) =>
    done?.(reply.error, reply[name] as T | undefined);

/** Hands on a comment, once the records have it. */
export function oneComment(done: Done<Comment>): Answer<{ comment: Comment }> {
  const sameSession = session.watch();
  return ({ error, comment }) => {
    if (!error && sameSession()) threads.take([comment]);
    done(error, comment);
  };
}

/** The same for several. */
export function manyComments(done: Done<Comment[]>): Answer<{ comments: Comment[] }> {
  const sameSession = session.watch();
  return ({ error, comments }) => {
    if (!error && sameSession()) threads.take(comments);
    done(error, comments);
  };
}

/** Hands on one field of the reply that people comment on, once the records have what stands under it. */
export function commented<T extends { _id?: string }>(name: string, done: Done<T>): Answer<Record<string, T>> {
  const sameSession = session.watch();
  return ({ error, [name]: thing }) => {
    if (!error && thing && sameSession()) threads.take((thing as { comments?: Comment[] }).comments, thing._id);
    done(error, thing);
  };
}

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
