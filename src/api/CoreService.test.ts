import { startAnalytics } from '@/core/analytics';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { crashes, product } from '@/platform/analytics';
import { http } from '@/platform/http';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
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
const get = (url = '/api/x') => new Promise<Reply<{ ok: boolean }>>((resolve) => service.get(url, resolve));
/** The server says that it does a write once, however often it is sent. */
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
  ['a refusal is an answer', [401], 1, { ok: true }, []],
  [
    'three failures',
    [500, 502, 500],
    3,
    { error: new Error('ERROR - Response was 500 for https://host/api/x') },
    ['Performing Retry Logic', 'Performing Retry Logic', 'Tech Exception'],
  ],
])('%s', async (_, statuses, sends, reply, tracked) => {
  for (const status of statuses) send.mockResolvedValueOnce(response(status, '{"ok":true}'));
  expect(await get()).toEqual(reply);
  expect(send.mock.calls.map(([url]) => url)).toEqual(Array(sends).fill('/api/x?locale=en-US'));
  expect(events()).toEqual(tracked);
});

test.each([
  ['no network', () => send.mockRejectedValue(new Error('offline'))],
  ['a body that is no JSON', () => send.mockResolvedValue(response(401, '<html>'))],
  ['an empty reply', () => send.mockResolvedValue(response(200, 'null'))],
])('%s fails at once', async (_, answer) => {
  answer();
  expect((await get()).error).toBeInstanceOf(Error);
  expect(send).toHaveBeenCalledTimes(1);
  expect(events()).toEqual(['Tech Exception']);
});

test.each([
  ['cut off, then half an answer, then done', ['lost', '{"ok":', '{"ok":true}'], 3, { ok: true }, false],
  ['done at last, then refused', ['lost', '{"error":{"code":1000}}'], 2, { error: { code: 1000 } }, true],
  ['refused', ['{"error":{"code":1000}}'], 1, { error: { code: 1000 } }, false],
  ['never', ['lost'], 6, { error: new Error('lost') }, true],
])(
  'a write is the same one until somebody says what became of it: %s',
  async (_, answers, sends, reply, isDoubtful) => {
    await hearThatWritesAreDoneOnce();
    jest.useFakeTimers();
    send.mockImplementation(async () => {
      const answer = answers.length > 1 ? answers.shift()! : answers[0]!;
      if (answer === 'lost') throw new Error('lost');
      return response(200, answer);
    });
    const answered = jest.fn<void, [Reply]>();
    service.put('/api/x', {}, answered);
    await jest.advanceTimersByTimeAsync(30_000);
    jest.useRealTimers();
    expect(answered.mock.calls).toEqual([[reply]]);
    const ids = sentIds();
    expect([ids.length, new Set(ids).size]).toEqual([sends, 1]);
    const { error } = answered.mock.calls[0]![0];
    expect(!!error && unanswered.isDoubtful(error)).toBe(isDoubtful);
  },
);

test('a lost write is not sent again to a server that might do it twice', async () => {
  const other = new CoreService();
  send.mockRejectedValue(new Error('lost'));
  const { error } = await new Promise<Reply>((resolve) => other.post('/api/x', {}, resolve));
  expect(error).toEqual(new Error('lost'));
  expect(send).toHaveBeenCalledTimes(1);
});

test.each(['..', '.', '', null, undefined])('the id %j sends nothing and answers with an error', async (userId) => {
  expect((await get(route('getUserByIdPath', { userId }))).error).toBeInstanceOf(Error);
  expect(send).not.toHaveBeenCalled();
});

test('each try carries the token of its moment', async () => {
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
])('the code %s acts on the account, and the caller still hears of it', async (code, effect, event) => {
  const seen: string[] = [];
  jest.spyOn(EventEmitterManager, 'emit').mockImplementation((...[, name]) => void seen.push(name));
  jest.spyOn(accountState, 'logOut').mockImplementation(() => void seen.push('signed out'));
  send.mockResolvedValue(response(200, JSON.stringify({ error: { code } })));
  expect(await get()).toEqual({ error: { code } });
  expect(seen).toEqual([effect]);
  expect(events()).toEqual([event, 'Tech Exception']);
});

test.each(['get', 'delete'] as const)(
  'what a user sent is not repeated in the name of the next: %s',
  async (method) => {
    await hearThatWritesAreDoneOnce();
    session.begin('ann');
    send.mockImplementation(async () => {
      if (method === 'get') session.begin('ben');
      else setTimeout(() => session.begin('ben'), 50); // while the app waits for a better moment
      return response(method === 'get' ? 503 : 200, '<html>');
    });
    const { error } = await new Promise<Reply>((resolve) => service[method]('/api/x', resolve));
    expect(error).toBeInstanceOf(Error);
    expect(send).toHaveBeenCalledTimes(1);
    session.end();
  },
);

test('a refusal meant for somebody who has left does not sign the next one out', async () => {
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

test('a caller that throws is not called again and harms nobody', async () => {
  send.mockResolvedValue(response(200, '{}'));
  const answer = jest.fn(() => {
    throw new Error('in the caller');
  });
  service.get('/api/x', answer);
  await get();
  expect(answer).toHaveBeenCalledTimes(1);
  expect(events()).toEqual(['Tech Exception']);
});

test('no report holds a secret', async () => {
  const url = '/api/elf/ogs?secret=hush&url=x';
  send.mockResolvedValueOnce(response(200, '{"error":{"code":4377},"authToken":"hush","user":{"googleToken":"hush"}}'));
  await get(url);
  send.mockResolvedValue(response(500, '', `https://host${url}`));
  const { error } = await get(url);
  const reported = [...jest.mocked(product.track).mock.calls, ...jest.mocked(crashes.record).mock.calls.map(String)];
  expect(JSON.stringify([reported, (error as Error).message])).not.toContain('hush');
});

test('a failed sign-in is not recorded', async () => {
  send.mockResolvedValue(response(200, '{"error":{"code":1000}}'));
  await new Promise((resolve) => service.post(route('loginUserPath'), { email: 'a' }, resolve));
  expect(events()).toEqual([]);
});

test.each([
  ['put', '{}'],
  ['post', undefined],
] as const)('%s without a body sends %s', async (method, body) => {
  send.mockResolvedValue(response(200, '{}'));
  await new Promise((resolve) => service[method]('/api/x', undefined, resolve));
  expect(send.mock.calls[0]?.[1]?.body).toBe(body);
});

test('what nobody has answered is the same thing when the user sends it again, and a new one after that', async () => {
  const create = (comment: string) =>
    new Promise((resolve) => service.create('/api/comments/1', { comment }, resolve as () => void));
  send.mockRejectedValueOnce(new Error('cut off')).mockResolvedValueOnce(response(502, '<html>'));
  send.mockResolvedValueOnce(response(401, '{"error":{"code":1000}}'));
  send.mockResolvedValue(response(200, '{}'));
  for (const comment of ['Yes', 'Yes', 'Yes', 'No']) await create(comment);
  const ids = sentIds();
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 0, 0, 4, 5]);
});
