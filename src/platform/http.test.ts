import { http } from './http';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** A server that never responds. Records whether the request was aborted. */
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
])('aborts %s without a response', async (_name, body, ms) => {
  const server = silentServer();
  const failed = jest.fn();
  http.send('/x', { method: 'POST', body }).catch(failed);
  await jest.advanceTimersByTimeAsync(ms - 1);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(failed.mock.calls[0]).toMatchObject([{ name: 'TimeoutError' }]);
  expect(server.signal?.aborted).toBe(true);
});

test('aborts a response whose body stops midway', async () => {
  let signal: AbortSignal | null | undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_url, init) => {
    signal = init?.signal;
    return {} as Response;
  });
  await http.send('/x');
  await jest.advanceTimersByTimeAsync(30_000);
  expect(signal?.aborted).toBe(true);
});

test('lets the caller abort', () => {
  const server = silentServer();
  const mine = new AbortController();
  void http.send('/x', { signal: mine.signal });
  mine.abort();
  expect(server.signal?.aborted).toBe(true);
});

test('lets writes outlive the page as long as the browser has room for them', async () => {
  const sent = jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise(() => {}));
  const long = 'x'.repeat(15_000);
  for (const body of ['{}', long, long, new FormData(), undefined])
    http.send('/x', { method: 'POST', body }).catch(() => {});
  http.send('/x').catch(() => {});
  http.send('/x', { method: 'POST', keepalive: false }).catch(() => {});
  expect(sent.mock.calls.map(([, init]) => !!init?.keepalive)).toEqual([true, true, false, false, true, false, false]);
});
