import type { Comment, Done, Failure, FeedEntry } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { feedTaker } from '@/records/takeNested';
import { session } from '@/session/session';
import type { Answer, Reply } from './CoreService';

/** For calls whose caller wants to hear nothing. */
export const nobody = () => {};

/** Hands on the error and one field of the reply. */
export const field =
  <T>(name: string, done?: Done<T>): Answer<Record<string, T>> =>
  (reply) =>
    done?.(reply.error, reply[name] as T | undefined);

/** Hands on one field of the reply, once the records have taken it in. */
export function taken<T>(name: string, take: (found: T) => unknown, done?: Done<T>): Answer<Record<string, T>> {
  const sameSession = session.watch();
  return ({ error, [name]: found }) => {
    if (!error && found && sameSession()) take(found);
    done?.(error, found);
  };
}

export function oneComment(done: Done<Comment>) {
  const take = threads.takeLater();
  return taken<Comment>('comment', (comment) => take([comment]), done);
}
export const manyComments = (done: Done<Comment[]>) => taken<Comment[]>('comments', threads.takeLater(), done);

/** Hands on the error and the whole reply. */
export const whole =
  <T>(done?: Done<Reply<T>>): Answer<T> =>
  (reply) =>
    done?.(reply.error, reply);

/** The same once the records have taken in what they find in it. */
export function wholeTaken<T>(take: (reply: Reply<T>) => unknown, done?: Done<Reply<T>>): Answer<T> {
  const sameSession = session.watch();
  return (reply) => {
    if (!reply.error && sameSession()) take(reply);
    done?.(reply.error, reply);
  };
}

/** A page of a feed. */
export function feedPage<T extends { feed?: unknown }>(done?: Done<Reply<T>>) {
  const take = feedTaker();
  return wholeTaken<T>(({ feed }) => take(feed as FeedEntry[]), done);
}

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
