import { startAnalytics } from '@/core/analytics';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { crashes, product } from '@/platform/analytics';
import { http } from '@/platform/http';
import { accountState } from '@/session/accountState';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { anyUrl } from '@/test/anyUrl';
import { CoreService, type Reply } from './CoreService';
import { route } from './route';

jest.mock('@/platform/http', () => ({ http: { send: jest.fn(), isOffline: () => false } }));
jest.mock('@/platform/deviceInfo', () => ({
  deviceInfo: { locales: () => [{ languageTag: 'en-US', countryCode: 'US' }] },
}));

const send = jest.mocked(http.send);
const service = new CoreService();
const response = (status: number, body: string, url = 'https://host/api/x', told = {}) =>
  ({
    status,
    url,
    headers: new Headers(told),
    json: async () => JSON.parse(body) as unknown,
    text: async () => body,
  }) as Response;
const get = (url = '/api/x') =>
  new Promise<Reply<{ ok: boolean }>>((resolve) => service.get<{ response: { ok: boolean } }>(anyUrl(url), resolve));
/** Makes the server declare that it supports idempotency keys. */
async function hearThatWritesAreDoneOnce() {
  send.mockResolvedValueOnce(response(200, '{}', '/api/x', { 'writes-once': 'true' }));
  await get();
  send.mockClear();
}
const sentIds = () =>
  send.mock.calls.map(([, init]) => (init?.headers as Record<string, string> | undefined)?.['Idempotency-Key']);
const events = () => jest.mocked(product.track).mock.calls.map(([name]) => name);

beforeEach(async () => {
  send.mockReset();
  jest.restoreAllMocks();
  jest.spyOn(product, 'track').mockImplementation(() => {});
  jest.spyOn(crashes, 'record').mockImplementation(() => {});
  await startAnalytics('token');
});

test.each([
  ['success', [200], 1, { ok: true }, []],
  ['success after a failure', [503, 200], 2, { ok: true }, ['Performing Retry Logic']],
  ['a reply with the status 401', [401], 1, { ok: true }, []],
  [
    'three failures',
    [500, 502, 500],
    3,
    { error: new Error('ERROR - Response was 500 for https://host/api/x') },
    ['Performing Retry Logic', 'Performing Retry Logic', 'Tech Exception'],
  ],
])('retries a request after a server error, but at most twice: %s', async (_, statuses, sends, reply, tracked) => {
  for (const status of statuses) send.mockResolvedValueOnce(response(status, '{"ok":true}'));
  expect(await get()).toEqual(reply);
  expect(send.mock.calls.map(([url]) => url)).toEqual(Array(sends).fill('/api/x?locale=en-US'));
  expect(events()).toEqual(tracked);
});

test.each([
  ['a network error', () => send.mockRejectedValue(new Error('offline'))],
  ['a body that isn’t JSON', () => send.mockResolvedValue(response(401, '<html>'))],
  ['an empty reply', () => send.mockResolvedValue(response(200, 'null'))],
])("doesn't retry a read after %s", async (_, mockResponse) => {
  mockResponse();
  expect((await get()).error).toBeInstanceOf(Error);
  expect(send).toHaveBeenCalledTimes(1);
  expect(events()).toEqual(['Tech Exception']);
});

test.each([
  ['connection lost, truncated reply, success', ['lost', '{"ok":', '{"ok":true}'], 3, { ok: true }, false],
  ['connection lost, rejected', ['lost', '{"error":{"code":1000}}'], 2, { error: { code: 1000 } }, true],
  ['rejected', ['{"error":{"code":1000}}'], 1, { error: { code: 1000 } }, false],
  ['connection lost every time', ['lost'], 6, { error: new Error('lost') }, true],
])(
  'retries a write with the same idempotency key until it knows the outcome or gives up: %s',
  async (_, bodies, sends, reply, isOutcomeUnknown) => {
    await hearThatWritesAreDoneOnce();
    jest.useFakeTimers();
    send.mockImplementation(async () => {
      const body = bodies.length > 1 ? bodies.shift()! : bodies[0]!;
      if (body === 'lost') throw new Error('lost');
      return response(200, body);
    });
    const callback = jest.fn<void, [Reply]>();
    service.put(anyUrl('/api/x'), {}, callback);
    await jest.advanceTimersByTimeAsync(30_000);
    jest.useRealTimers();
    expect(callback.mock.calls).toEqual([[reply]]);
    const ids = sentIds();
    expect([ids.length, new Set(ids).size]).toEqual([sends, 1]);
    const { error } = callback.mock.calls[0]![0];
    expect(!!error && pendingWrites.isOutcomeUnknown(error)).toBe(isOutcomeUnknown);
  },
);

test('retries a read that was still hanging when the user came back online', async () => {
  send.mockImplementationOnce(async () => {
    EventEmitterManager.emit(null, APP_EVENTS.RESUME);
    throw new Error('No answer');
  });
  send.mockResolvedValueOnce(response(200, '{"ok":true}'));
  expect(await get()).toEqual({ ok: true });
});

test('retries a write after the phone has suspended the app for an hour', async () => {
  await hearThatWritesAreDoneOnce();
  jest.useFakeTimers();
  send.mockImplementationOnce(async () => {
    jest.setSystemTime(Date.now() + 3_600_000);
    throw new Error('timed out');
  });
  send.mockResolvedValue(response(200, '{"ok":true}'));
  const callback = jest.fn();
  service.put(anyUrl('/api/x'), {}, callback);
  await jest.advanceTimersByTimeAsync(1000);
  jest.useRealTimers();
  expect(callback).toHaveBeenCalledWith({ ok: true });
});

test("doesn't retry a lost write if the server might apply it twice", async () => {
  const other = new CoreService();
  send.mockRejectedValue(new Error('lost'));
  const { error } = await new Promise<Reply>((resolve) => other.post(anyUrl('/api/x'), {}, resolve));
  expect(error).toEqual(new Error('lost'));
  expect(send).toHaveBeenCalledTimes(1);
});

test.each(['..', '.', '', null, undefined])('sends nothing for the id %j', async (userId) => {
  expect((await get(route('getUserByIdPath', { userId }))).error).toBeInstanceOf(Error);
  expect(send).not.toHaveBeenCalled();
});

test('reads the auth token again for every attempt', async () => {
  session.token = null;
  send.mockImplementationOnce(async () => {
    session.token = 'abc';
    return response(500, '{}');
  });
  send.mockResolvedValueOnce(response(200, '{}'));
  await get();
  const sent = send.mock.calls.map(([, init]) => (init?.headers as Record<string, string> | undefined)?.Authorization);
  expect(sent).toEqual([undefined, 'Bearer abc']);
  session.token = null;
});

test.each([
  [4377, 'gateKeeperDeniedRequest', 'GateKeeper Error Detected. LogOut'],
  ['1028', 'showUserSuspendedModal', 'GateKeeper Error Detected - User Suspended. Show Modal.'],
  ['8001', 'signed out', 'GateKeeper Error Detected - User Account Deleted. LogOut'],
])('handles the account error %s and still calls back', async (code, effect, event) => {
  const seen: string[] = [];
  jest.spyOn(EventEmitterManager, 'emit').mockImplementation((...[, name]) => void seen.push(name));
  jest.spyOn(accountState, 'logOut').mockImplementation(() => void seen.push('signed out'));
  send.mockResolvedValue(response(200, JSON.stringify({ error: { code } })));
  expect(await get()).toEqual({ error: { code } });
  expect(seen).toEqual([effect]);
  expect(events()).toEqual([event, 'Tech Exception']);
});

test.each(['get', 'delete'] as const)(
  "doesn't retry a request or call back once another user has signed in: %s",
  async (method) => {
    await hearThatWritesAreDoneOnce();
    session.begin('ann');
    send.mockImplementation(async () => {
      if (method === 'get') session.begin('ben');
      else setTimeout(() => session.begin('ben'), 50); // during the retry delay
      return response(method === 'get' ? 503 : 200, '<html>');
    });
    const callback = jest.fn();
    service[method](anyUrl('/api/x'), callback);
    await new Promise((resolve) => setTimeout(resolve, 500));
    expect([send.mock.calls.length, callback.mock.calls.length]).toEqual([1, 0]);
    session.end();
  },
);

test('ignores an account error that was meant for the previous user', async () => {
  const logOut = jest.spyOn(accountState, 'logOut');
  const emit = jest.spyOn(EventEmitterManager, 'emit');
  send.mockImplementation(async () => {
    session.begin('the next one');
    return response(401, '{"error":{"code":4377}}');
  });
  expect(await get()).toEqual({ error: { code: 4377 } });
  expect([logOut.mock.calls, emit.mock.calls]).toEqual([[], []]);
  session.end();
});

test('survives a callback that throws, and calls it only once', async () => {
  send.mockResolvedValue(response(200, '{}'));
  const callback = jest.fn(() => {
    throw new Error('in the caller');
  });
  service.get(anyUrl('/api/x'), callback);
  await get();
  expect(callback).toHaveBeenCalledTimes(1);
  expect(events()).toEqual(['Tech Exception']);
});

test('masks secrets in logs and errors', async () => {
  const url = '/api/elf/ogs?secret=hush&url=x';
  send.mockResolvedValueOnce(response(200, '{"error":{"code":4377},"authToken":"hush","user":{"googleToken":"hush"}}'));
  await get(url);
  send.mockResolvedValue(response(500, '', `https://host${url}`));
  const { error } = await get(url);
  const reported = [...jest.mocked(product.track).mock.calls, ...jest.mocked(crashes.record).mock.calls.map(String)];
  expect(JSON.stringify([reported, (error as Error).message])).not.toContain('hush');
});

test("doesn't log a failed sign-in", async () => {
  send.mockResolvedValue(response(200, '{"error":{"code":1000}}'));
  await new Promise((resolve) => service.post(route('loginUserPath'), { email: 'a', password: 'b' }, resolve));
  expect(events()).toEqual([]);
});

test.each([
  ['put', '{}'],
  ['post', undefined],
] as const)('sends the right body if a %s request has no content: %s', async (method, body) => {
  send.mockResolvedValue(response(200, '{}'));
  await new Promise((resolve) => service[method](anyUrl('/api/x'), undefined as never, resolve));
  expect(send.mock.calls[0]?.[1]?.body).toBe(body);
});

test('reuses the idempotency key when the user resends something unconfirmed', async () => {
  const create = (comment: string) =>
    new Promise((resolve) => service.create(anyUrl('/api/comments/1'), { comment } as never, resolve as () => void));
  send.mockRejectedValueOnce(new Error('cut off')).mockResolvedValueOnce(response(502, '<html>'));
  send.mockResolvedValueOnce(response(401, '{"error":{"code":1000}}'));
  send.mockResolvedValue(response(200, '{}'));
  for (const comment of ['Yes', 'Yes', 'Yes', 'No']) await create(comment);
  const ids = sentIds();
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 0, 0, 4, 5]);
});

test.each(['delete', 'archive'] as const)(
  'reuses the idempotency key when the user repeats a lost deletion: %s',
  async (method) => {
    const remove = () =>
      new Promise((resolve) => {
        if (method === 'delete') service.delete(anyUrl('/api/posts/1'), resolve);
        else service.archive(anyUrl('/api/posts/1'), {}, resolve);
      });
    const statuses = [502, 502, 502];
    send.mockImplementation(async () => response(statuses.pop() ?? 200, '{}'));
    for (let times = 0; times < 3; times++) await remove();
    const ids = sentIds();
    expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 0, 0, 4]);
  },
);

test('aborts the previous user’s reads immediately, and their writes a little later', async () => {
  const signals: Record<string, AbortSignal> = {};
  send.mockImplementation((url, init) => {
    signals[url.split('?')[0]!] = init!.signal!;
    return new Promise(() => {});
  });
  const aborted = () => Object.keys(signals).filter((path) => signals[path]!.aborted);
  service.get(anyUrl('/visitor'), () => {});
  session.begin('one');
  service.get(anyUrl('/read'), () => {});
  service.post(anyUrl('/write'), {}, () => {});
  session.end();
  session.begin('two');
  service.get(anyUrl('/next'), () => {});
  jest.useFakeTimers();
  EventEmitterManager.emit(null, 'loggedOut');
  expect(aborted()).toEqual(['/read']);
  jest.advanceTimersByTime(5000);
  expect(aborted()).toEqual(['/read', '/write']);
  jest.useRealTimers();
  session.end();
});
