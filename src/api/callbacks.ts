import type { Comment, Done } from '@/core/types';
import { threads } from '@/records/comments/threads';
import { deferFeedUpdates } from '@/records/upsertNested';
import type { ReplyCallback, Reply } from './CoreService';

export const noop = () => {};

/** Returns a callback that passes on the error and one field of the response. */
export const field =
  <Name extends string, T>(name: Name, done?: Done<T>): ReplyCallback<Record<Name, T | null>> =>
  (reply) =>
    done?.(reply.error, reply[name]);

/** Like `field`, but stores the value first. */
export function storedField<Name extends string, T>(
  name: Name,
  store: (found: T) => unknown,
  done?: Done<T>,
): ReplyCallback<Record<Name, T>> {
  return ({ error, [name]: found }) => {
    if (!error && found) store(found);
    done?.(error, found);
  };
}

export function oneComment(done: Done<Comment>) {
  const upsert = threads.deferUpsert();
  return storedField('comment', (comment) => upsert([comment]), done);
}
export const manyComments = (done: Done<Comment[]>) => storedField('comments', threads.deferKeep(), done);

/** Returns a callback that passes on the error and the whole response. */
export const wholeReply =
  <T>(done?: Done<Reply<T>>): ReplyCallback<T> =>
  (reply) =>
    done?.(reply.error, reply);

/** Like `wholeReply`, but stores the response first. */
export function storedReply<T>(store: (reply: Reply<T>) => unknown, done?: Done<Reply<T>>): ReplyCallback<T> {
  return (reply) => {
    if (!reply.error) store(reply);
    done?.(reply.error, reply);
  };
}

/** Like `wholeReply`, but for a page of a feed. Also updates the local copies of the records on the page. */
export function feedPage<T extends { feed?: object[] }>(done?: Done<Reply<T>>) {
  const update = deferFeedUpdates();
  return storedReply<T>(({ feed }) => update(feed), done);
}

/** Wraps a call in a promise that resolves to an empty list on failure. */
export const listOrEmpty = <T>(ask: (done: Done<T[]>) => void) =>
  new Promise<T[]>((resolve) => ask((error, list) => resolve((!error && list) || [])));
