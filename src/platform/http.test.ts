import { http } from './http';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** A server that takes the request and says nothing; it notes whether the request was given up. */
function silentServer() {
  const state: { signal?: AbortSignal | null } = {};
  jest.spyOn(globalThis, 'fetch').mockImplementation((_url, init) => {
    state.signal = init?.signal;
    return new Promise(() => {});
  });
  return state;
}

test.each([
  ['a request', '{}', 30_000],
  ['an upload', new FormData(), 120_000],
])('%s that nobody answers ends by itself', async (_name, body, ms) => {
  const server = silentServer();
  const failed = jest.fn();
  http.send('/x', { method: 'POST', body }).catch(failed);
  await jest.advanceTimersByTimeAsync(ms - 1);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(failed.mock.calls[0]).toMatchObject([{ name: 'TimeoutError' }]);
  expect(server.signal?.aborted).toBe(true);
});

test('a body that stops half-way is given up too', async () => {
  let signal: AbortSignal | null | undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_url, init) => {
    signal = init?.signal;
    return {} as Response;
  });
  await http.send('/x');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(signal?.aborted).toBe(true);
});

test('the caller can give up', () => {
  const server = silentServer();
  const mine = new AbortController();
  void http.send('/x', { signal: mine.signal });
  mine.abort();
  expect(server.signal?.aborted).toBe(true);
});

test('what the user does outlives the page as long as the browser has room for it', async () => {
  const sent = jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise(() => {}));
  const long = 'x'.repeat(15_000);
  for (const body of ['{}', long, long, new FormData(), undefined])
    http.send('/x', { method: 'POST', body }).catch(() => {});
  http.send('/x').catch(() => {});
  http.send('/x', { method: 'POST', keepalive: false }).catch(() => {});
  expect(sent.mock.calls.map(([, init]) => !!init?.keepalive)).toEqual([true, true, false, false, true, false, false]);
});
