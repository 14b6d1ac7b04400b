import type { ReplyCallback } from './CoreService';

/** Wraps a call in a promise. Rejects with the reply's error. */
export const promised = <T>(call: (callback: ReplyCallback<T>) => void) =>
  new Promise<T>((resolve, reject) => {
    call((reply) => (reply.error ? reject(reply.error) : resolve(reply)));
  });
