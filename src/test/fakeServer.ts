import { http } from '@/platform/http';

export interface Asked {
  method: string;
  /** Path and query, without the locale that every request carries. */
  path: string;
  body: unknown;
}

/** Stands in for the service in unit tests: notes what is asked for and answers with the next reply, else the last. */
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

/** Lets everything run that is waiting for replies already given. */
export const settled = () =>
  new Promise<void>((resolve) => jest.requireActual<typeof import('timers')>('timers').setImmediate(resolve));
