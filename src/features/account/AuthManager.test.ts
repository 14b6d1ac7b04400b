import type { User } from '@/core/types';
import { newPhone, phone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/files', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/http', () => ({ http: { send: (url: string, init: RequestInit) => mockServer(url, init) } }));

jest.mock('@/platform/identity', () => ({
  identity: {
    signIn: async () => ({ id: 'g1', idToken: 'proof', name: 'Ann Lee', email: 'ann@example.com' }),
    signOut: async () => {},
  },
}));

type Reply = object | Promise<object>;
const ann: User = { _id: 'ann', firstName: 'Ann', defaultCoinColor: '#082E7A', items: [1], lists: [2] };
const bob: User = { _id: 'bob', firstName: 'Bob', defaultCoinColor: '#2DCEE3' };

/** The server's responses, by the end of the path. Tests can replace them. */
let replies: Record<string, (body: { email: string; user: User }) => Reply> = {};
let requests: { path: string; token?: string }[] = [];
/** The users in the request bodies, in order. */
let sent: Partial<User>[] = [];

async function mockServer(url: string, { body, headers }: RequestInit) {
  const path = new URL(url, 'http://host').pathname.replace(/\/$/, '');
  const token = (headers as Record<string, string>).Authorization;
  requests.push({ path, token });
  const found = Object.keys(replies).find((end) => path.endsWith(end));
  const asked = body ? JSON.parse(String(body)) : {};
  if (asked.user) sent.push(asked.user);
  const reply = await (found ? replies[found]!(asked) : {});
  return { status: 200, headers: new Headers(), json: async () => structuredClone(reply) };
}

function start() {
  jest.resetModules();
  const { AuthManager } = require('./AuthManager') as typeof import('./AuthManager');
  const { aboveSession } = require('./session/aboveSession') as typeof import('./session/aboveSession');
  const { accountState } = require('@/session/accountState') as typeof import('@/session/accountState');
  const { CacheManager } = require('@/session/cache/CacheManager') as typeof import('@/session/cache/CacheManager');
  const { EventEmitterManager: bus } =
    require('@/core/EventEmitterManager') as typeof import('@/core/EventEmitterManager');
  const { processState } = require('@/session/processState') as typeof import('@/session/processState');
  accountState.setCurrentUser = AuthManager.setCurrentUser;
  accountState.setAppConfig = AuthManager.setAppConfig;
  const heard: string[] = [];
  for (const name of ['userUpdated', 'heartbeat.session.userLoggedIn', 'loggedOut', 'logOut'] as const) {
    bus.addListener(null, name, () => heard.push(name));
  }
  const login = (email: string) =>
    new Promise<unknown>((done) => AuthManager.login(email, 'password', (error) => done(error)));
  return { auth: AuthManager, aboveSession, cache: CacheManager, bus, processState, heard, login };
}

/** Runs everything that doesn't wait for a timer. */
const quiet = async () => {
  for (let turn = 0; turn < 60; turn++) await new Promise(setImmediate);
};

const logOut = async (auth: ReturnType<typeof start>['auth']) => {
  auth.logOut();
  jest.advanceTimersByTime(500);
  await quiet();
};

beforeEach(() => {
  newPhone();
  requests = [];
  sent = [];
  replies = {
    '/users/login': ({ email }) => ({ user: email === 'bob' ? bob : ann, authToken: `token of ${email}` }),
    '/config/all': () => ({ pick5Items: { Books: 1 } }),
    '/users/ann': () => ({ user: { ...ann, handle: 'ann1' } }),
  };
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate', 'performance'] });
});
afterEach(() => jest.useRealTimers());

test('restores the session after a restart, with the token before the first request', async () => {
  const first = start();
  await first.login('ann');
  await quiet();
  expect(first.heard).toEqual(['userUpdated', 'heartbeat.session.userLoggedIn']);
  expect(first.auth.currentAppConfig).toMatchObject({ pick5Items: { Books: 1 }, referralRewardType: 'amazon' });

  const next = start();
  requests = [];
  const user = await next.auth.getCurrentUser();
  next.auth.refreshCurrentUser();
  await quiet();
  expect(user).toEqual({ _id: 'ann', firstName: 'Ann', defaultCoinColor: '#082E7A' });
  expect(requests).toEqual([{ path: '/api/users/ann', token: 'Bearer token of ann' }]);
  expect(next.auth.currentUser.handle).toBe('ann1');
});

test.each([
  ['user', 'text', 'plain'],
  ['user', '{"_id":{}}', 'secrets'],
  ['authToken', '{"a":1}', 'secrets'],
  ['authToken', '', 'plain'],
] as const)('starts signed out if the stored %s is corrupt (%s)', async (key, damaged, store) => {
  await start().login('ann');
  await quiet();
  phone[store].set(key, damaged);
  expect(await start().auth.getCurrentUser()).toEqual({ _id: 'DEFAULT_CURRENT' });
});

test('sets the token before it emits `userUpdated`', async () => {
  const { auth, bus, login } = start();
  const tokens: unknown[] = [];
  bus.addListener(null, 'userUpdated', () => tokens.push(auth.authToken));
  await login('ann');
  expect(tokens).toEqual(['token of ann']);
});

test('returns the error of a failed sign-in and changes nothing', async () => {
  const { auth, login } = start();
  replies['/users/login'] = () => ({ error: { code: 1000 } });
  expect(await login('ann')).toEqual({ code: 1000 });
  expect(auth.hasCurrentUser()).toBe(false);
  expect(auth.hasAuthToken()).toBe(false);
});

test("signs out once, removes the user's data and calls back only the last caller", async () => {
  const { auth, aboveSession, cache, heard, login, processState } = start();
  await login('ann');
  await quiet();
  cache.setItem('AppRating_Key', 'asked');
  cache.setItemWithToken('appRefreshToken', true, cache.getEndOfDayToken());
  cache.setItem('asks', ['of ann']);
  Object.assign(processState, { sessionNumber: 7, badgeNumber: 3 });
  const farewell = jest.fn((done: () => void) => {
    expect(auth.authToken).toBe('token of ann');
    done();
  });
  aboveSession.signOutOfPush = farewell;
  // Signing out must leave a live event immediately, while the token is still valid.
  const leaveEvent = jest.fn(() => expect(auth.authToken).toBe('token of ann'));
  aboveSession.leaveLiveEvent = leaveEvent;
  aboveSession.resetToday = () => cache.setItem('Today.Interests', []);
  const answers = [jest.fn(), jest.fn()];
  auth.logOut(answers[0]);
  expect(leaveEvent).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(400);
  auth.logOut(answers[1]);
  jest.advanceTimersByTime(499);
  expect(auth.hasCurrentUser()).toBe(true);
  jest.advanceTimersByTime(1);
  await quiet();
  expect(farewell).toHaveBeenCalledTimes(1);
  expect(answers.map((answer) => answer.mock.calls.length)).toEqual([0, 1]);
  expect(heard.slice(-2)).toEqual(['loggedOut', 'logOut']);
  expect([auth.currentUser._id, auth.authToken]).toEqual(['DEFAULT_CURRENT', null]);
  expect(processState).toMatchObject({ sessionNumber: 1, badgeNumber: 0 });
  expect(Array.from(phone.plain.keys()).sort()).toEqual([
    'AppRating_Key',
    'appRefreshToken',
    'cacheManagerTokenMapKey',
  ]);
  expect(phone.secrets.size).toBe(0);
  expect(await start().auth.getCurrentUser()).toEqual({ _id: 'DEFAULT_CURRENT' });
});

test('ignores a sign-out that was requested before a sign-in', async () => {
  const { auth, login } = start();
  auth.logOut(); // for example, after the server has rejected a request
  await login('ann');
  jest.advanceTimersByTime(500);
  await quiet();
  expect(auth.currentUser._id).toBe('ann');
});

test("removes the previous user's data from later analytics events", async () => {
  const { auth, login } = start();
  const analytics = require('@/core/analytics') as typeof import('@/core/analytics');
  const { product } = require('@/platform/analytics') as typeof import('@/platform/analytics');
  await analytics.startAnalytics('token');
  await login('ann');
  analytics.setSuperProperties({ email: 'ann@example.com', Interface: 'app' });
  await logOut(auth);
  expect(await product.getSuper()).toEqual({ Interface: 'app' });
});

test("signs out even if the server doesn't respond or a step fails", async () => {
  const { auth, aboveSession, login } = start();
  await login('ann');
  aboveSession.signOutOfPush = () => {};
  aboveSession.resetNavigation = () => {
    throw new Error('no navigation');
  };
  await logOut(auth);
  expect(auth.hasCurrentUser()).toBe(true);
  jest.advanceTimersByTime(5000);
  await quiet();
  expect(auth.hasCurrentUser()).toBe(false);
});

test('ignores a response that arrives after the sign-out', async () => {
  const { auth, login } = start();
  await login('ann');
  let answer: (reply: object) => void = () => {};
  replies['/users/ann'] = () => new Promise<object>((done) => (answer = done));
  const refreshed = jest.fn();
  auth.refreshCurrentUser(refreshed);
  await quiet();
  await logOut(auth);
  answer({ user: ann });
  await quiet();
  auth.setCurrentUser(ann); // by a caller that didn't check the session
  expect(refreshed).not.toHaveBeenCalled();
  expect(await auth.getCurrentUser()).toEqual({ _id: 'DEFAULT_CURRENT' });
});

test('fetches the current user again if their record changes during a refresh', async () => {
  const { auth, login } = start();
  await login('ann');
  let answer: (reply: object) => void = () => {};
  replies['/users/ann'] = () => new Promise<object>((done) => (answer = done));
  auth.refreshCurrentUser();
  await quiet();
  auth.setCurrentUser({ clubs: ['joined'] });
  answer({ user: { ...ann, clubs: [] } });
  await quiet();
  expect(auth.currentUser.clubs).toEqual(['joined']);
  answer({ user: { ...ann, clubs: ['joined', 'joined elsewhere'] } });
  await quiet();
  expect(auth.currentUser.clubs).toEqual(['joined', 'joined elsewhere']);
});

test("removes the first user's data when a second one signs in, with or without a sign-out", async () => {
  for (const leave of [true, false]) {
    const { auth, cache, login, heard } = start();
    await login('ann');
    cache.setItem('asks', ['of ann']);
    if (leave) await logOut(auth);
    await login('bob');
    await quiet();
    expect(heard).toContain('loggedOut');
    expect(auth.currentUser).toEqual(bob);
    expect(await cache.getItemWithPromise('asks')).toBeNull();
    expect(await start().auth.getCurrentUser()).toEqual(bob);
  }
});

test.each([
  ['bob', [], null],
  ['ann', [], null], // the owner of the cached data is unknown
  ['bob', ['user'], null],
  ['ann', ['user'], ['of ann']],
])(
  "returns cached data only to its owner: %s signs in on ann's phone, and the keychain has %j",
  async (name, kept, found) => {
    const { cache, login } = start();
    await login('ann');
    cache.setItem('asks', ['of ann']);
    await quiet();
    for (const key of Array.from(phone.secrets.keys())) if (!kept.includes(key)) phone.secrets.delete(key);

    const next = start();
    expect(await next.auth.getCurrentUser()).toEqual({ _id: 'DEFAULT_CURRENT' });
    expect(await next.cache.getItemWithPromise('asks')).toEqual(['of ann']); // the keychain may be readable after the next start
    await next.login(name);
    await quiet();
    expect(await next.cache.getItemWithPromise('asks')).toEqual(found);
    expect(next.auth.currentUser._id).toBe(name);
  },
);

test('returns the error of a failed deletion and keeps the user signed in', async () => {
  const { auth, login, heard } = start();
  await login('ann');
  const answer = jest.fn();
  replies['/users/delete/ann'] = () => ({ error: { code: 5 } });
  auth.deleteAccount(answer);
  await quiet();
  expect(answer).toHaveBeenCalledWith({ code: 5 });
  expect(auth.hasCurrentUser()).toBe(true);

  replies['/users/delete/ann'] = () => ({ result: {} });
  auth.deleteAccount(answer);
  await quiet();
  expect(answer).toHaveBeenLastCalledWith();
  expect(heard.slice(-2)).toEqual(['loggedOut', 'logOut']);
});

test('passes the user as the first argument after an email sign-up, once the session has begun', async () => {
  const { auth } = start();
  replies['/api/users'] = () => ({ user: ann, authToken: 'new' });
  const answer = jest.fn(() => expect(auth.authToken).toBe('new'));
  auth.createUser('email', { email: 'ann@example.com' }, answer);
  await quiet();
  expect(answer).toHaveBeenCalledWith(expect.objectContaining({ _id: 'ann' }), undefined);

  replies['/api/users'] = () => ({ error: { code: 1011 } });
  auth.createUser('email', {}, answer);
  await quiet();
  expect(answer).toHaveBeenLastCalledWith(undefined, { code: 1011 });
});

test.each([
  ['new', [], { firstName: 'Ann Lee', lastName: '', emailOptIn: true }],
  ['known', [ann], {}],
])('signs in a %s provider account with its ID token and marks it as connected', async (_name, users, added) => {
  const { auth } = start();
  replies['/from/googleids'] = () => ({ users });
  replies['/api/users'] = () => ({ user: ann, authToken: 'token' });
  await auth.connectGoogle(
    jest.fn(),
    (_error, profile) => {
      auth.createUser('google', profile, (_failure, user, token) => void auth.handleLogin(user!, token!));
    },
    jest.fn(),
  );
  await quiet();
  const { timezoneOffset: _offset, ...record } = sent[0]! as User & { timezoneOffset: number };
  const known = { googleId: 'g1', googleToken: 'proof', email: 'ann@example.com', userCreatedVia: 'google' };
  expect(record).toEqual({ ...known, ...added });
  expect(auth.googleConnected()).toBe(true);
});

test('neither signs in nor links a provider account without its ID token', async () => {
  const { auth, login } = start();
  const answer = jest.fn();
  auth.createUser('facebook', { id: 'f1' }, answer);
  await login('ann');
  auth.updateUserWithFacebook({ id: 'f1' }, answer);
  await quiet();
  expect(sent).toEqual([]);
  expect(answer.mock.calls.map(([error]) => Boolean(error))).toEqual([true, true]);
});
