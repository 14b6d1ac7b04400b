import type { Failure } from '@/core/types';
import { request, type ReplyCallback } from './CoreService';
import type { BodyOf, Endpoint, ResponseOf, Url } from './endpoints';
import type { Exact } from './Exact';

const requesting = (reasonOf: (error: Failure) => unknown) => {
  const resolved = <T>(call: (callback: ReplyCallback<T>) => void) =>
    new Promise<T>((resolve, reject) => {
      call((reply) => (reply.error ? reject(reasonOf(reply.error)) : resolve(reply)));
    });
  return {
    get: <E extends Endpoint>(url: Url<{ GET: E }>) =>
      resolved<ResponseOf<E>>((callback) => request.get(url, callback)),
    put: <E extends Endpoint, Body extends BodyOf<E>>(url: Url<{ PUT: E }>, body: Body & Exact<Body, BodyOf<E>>) =>
      resolved<ResponseOf<E>>((callback) => request.put(url, body as never, callback)),
    post: <E extends Endpoint, Body extends BodyOf<E>>(url: Url<{ POST: E }>, body: Body & Exact<Body, BodyOf<E>>) =>
      resolved<ResponseOf<E>>((callback) => request.post(url, body as never, callback)),
    /**
     * Creates something that would be pointless later, such as a message in a live chat. Unlike `request.create`,
     * doesn't store the request on the device to resend it when the app restarts.
     */
    create: <E extends Endpoint, Body extends BodyOf<E>>(url: Url<{ POST: E }>, body: Body & Exact<Body, BodyOf<E>>) =>
      resolved<ResponseOf<E>>((callback) => request.create(url, body as never, callback, false)),
  };
};

/** Requests as promises. They reject with the reply's error. */
export const promised = requesting((error) => error);
/** Like `promised`, but rejects with `{ error }`. */
export const promisedReply = requesting((error) => ({ error }));

/** Resolves to the part of a reply that `pick` returns. Rejects if the reply lacks it. */
export async function partOf<T, R>(reply: Promise<T>, pick: (reply: T) => R) {
  return pick(await reply) ?? Promise.reject({ error: undefined });
}
