import { http } from '@/platform/http';

export interface Asked {
  method: string;
  /** Path and query, without the locale. */
  path: string;
  body: unknown;
}

/**
 * Simulates the server in unit tests. Records requests and responds with the replies in order, then keeps repeating the
 * last one.
 */
export function fakeServer(...replies: (object | Promise<object>)[]) {
  const asked: Asked[] = [];
  jest.spyOn(http, 'send').mockImplementation(async (url, init) => {
    const path = url.replace(/^https?:\/\/[^/]+/, '').replace(/[?&]locale=[^&]*$/, '');
    const body: unknown = typeof init?.body === 'string' ? JSON.parse(init.body) : init?.body;
    asked.push({ method: init?.method ?? 'GET', path, body });
    const reply = await (replies.length > 1 ? replies.shift() : (replies[0] ?? {}));
    return {
      status: 200,
      url,
      headers: new Headers({ 'writes-once': 'true' }),
      json: async () => reply,
      text: async () => JSON.stringify(reply),
    } as Response;
  });
  return asked;
}

/** Waits until all callbacks of past responses have run. */
export const settled = () =>
  new Promise<void>((resolve) => jest.requireActual<typeof import('timers')>('timers').setImmediate(resolve));
