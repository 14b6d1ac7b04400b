import { http } from '@/platform/http';

const FAILURE = { error: { code: 1 } };

/**
 * Stands in for the service where requests go out side by side: the first of the replies whose name is part of the
 * address answers, and everything else fails. Gives the addresses that were asked for.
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
