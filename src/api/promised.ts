import type { Answer, Reply } from './CoreService';

/** A call as a promise: it gives the reply, or fails with the reply's error. */
export const promised = <T>(call: (answer: Answer<T>) => void) =>
  new Promise<Reply<T>>((resolve, reject) => {
    call((reply) => (reply.error ? reject(reply.error) : resolve(reply)));
  });
