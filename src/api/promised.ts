import { request, type ReplyCallback } from './CoreService';
import type { BodyOf, Endpoint, ResponseOf, Url } from './endpoints';

const resolved = <T>(call: (callback: ReplyCallback<T>) => void) =>
  new Promise<T>((resolve, reject) => {
    call((reply) => (reply.error ? reject(reply.error) : resolve(reply)));
  });

/** Requests as promises. They reject with the reply's error. */
export const promised = Object.assign(resolved, {
  get: <E extends Endpoint>(url: Url<{ GET: E }>) =>
    resolved<ResponseOf<E>>((callback) => request.get<never, E>(url, callback)),
  put: <E extends Endpoint>(url: Url<{ PUT: E }>, body: BodyOf<E>) =>
    resolved<ResponseOf<E>>((callback) => request.put<never, E>(url, body, callback)),
  post: <E extends Endpoint>(url: Url<{ POST: E }>, body: BodyOf<E>) =>
    resolved<ResponseOf<E>>((callback) => request.post<never, E>(url, body, callback)),
});
