import { http } from '@/platform/http';

const FAILURE = { error: { code: 1 } };

/**
 * Simulates the server for parallel requests. Responds with the first reply whose key is part of the URL, and fails all
 * other requests. Returns the requested URLs.
 */
export function serveRoutes(replies: Record<string, object | Promise<object>>) {
  const asked: string[] = [];
  jest.spyOn(http, 'send').mockImplementation(async (url) => {
    asked.push(url);
    const reply = await (Object.entries(replies).find(([part]) => url.includes(part))?.[1] ?? FAILURE);
    return { status: 200, url, headers: new Headers(), json: async () => reply } as Response;
  });
  return asked;
}
