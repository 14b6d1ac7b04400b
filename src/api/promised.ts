import type { ReplyCallback, Reply } from './CoreService';

/** Wraps a call in a promise. Rejects with the reply's error. */
export const promised = <T>(call: (callback: ReplyCallback<T>) => void) =>
  new Promise<Reply<T>>((resolve, reject) => {
    call((reply) => (reply.error ? reject(reply.error) : resolve(reply)));
  });
