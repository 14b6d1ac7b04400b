import { EventEmitterManager } from '@/core/EventEmitterManager';
import { accountState } from '@/session/accountState';
import { AppConfigDefault } from '@/session/AppConfigDefault';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { FileService } from './FileService';
import { UserService } from './UserService';

const setCurrentUser = jest.spyOn(accountState, 'setCurrentUser');
const setAppConfig = jest.spyOn(accountState, 'setAppConfig');
const emit = jest.spyOn(EventEmitterManager, 'emit');

beforeEach(() => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});
afterEach(() => jest.useRealTimers());

test("updates the unread counts and reports a suspension when loading the user's own record", async () => {
  const asked = fakeServer({ user: { _id: 'ann', suspended: true, notificationCounter: 2, messageCounter: 3 } });
  const done = jest.fn(() => expect(processState.badgeNumber).toBe(5));
  UserService.getUserById('ann', 'asks', undefined, done);
  await settled();
  expect(asked[0]?.path).toBe(
    '/api/users/ann/?fields=defaultCoinColor,flowType,suspended,notificationCounter,messageCounter,asks&populate=null',
  );
  expect(emit.mock.calls).toEqual([
    [null, 'showUserSuspendedModal'],
    [null, 'badge.change', 5],
  ]);
  expect(done).toHaveBeenCalledTimes(1);
});

test('keeps notifications marked as read when an older response still counts them', async () => {
  let respond = () => {};
  const user = { _id: 'ann', notificationCounter: 2 };
  processState.notificationCounter = 0;
  fakeServer(new Promise((resolve) => (respond = () => resolve({ user }))));
  UserService.fetchUnreadCounts();
  processState.inboxReads += 1;
  respond();
  await settled();
  expect(processState.notificationCounter).toBe(0);
});

test('ignores the unread counts of other users', async () => {
  fakeServer({ user: { _id: 'bob', notificationCounter: 7 } });
  UserService.getUserById('bob', '', '', jest.fn());
  await settled();
  expect(emit).not.toHaveBeenCalled();
});

test('stores the updated user before calling back, unless the session has changed', async () => {
  fakeServer({ user: { _id: 'ann', bio: 'new' } });
  const done = jest.fn(() => expect(setCurrentUser).toHaveBeenCalledWith({ _id: 'ann', bio: 'new' }));
  UserService.updateUser({ bio: 'new' }, done);
  await settled();
  expect(done).toHaveBeenCalledTimes(1);

  setCurrentUser.mockClear();
  const late = jest.fn();
  UserService.updateUser({ bio: 'late' }, late);
  session.end();
  await settled();
  expect(setCurrentUser).not.toHaveBeenCalled();
  expect(late).not.toHaveBeenCalled();
});

test('stores only the new email address, whatever else the response contains', async () => {
  fakeServer({ user: { _id: 'ann', email: 'other@x.example', bio: 'x' } });
  UserService.updateEmail('new@x.example', jest.fn());
  await settled();
  expect(setCurrentUser).toHaveBeenCalledWith({ email: 'new@x.example' });
});

test.each<[string, (value: string) => void, (value: string) => object]>([
  ['email address', (email) => UserService.updateEmail(email, jest.fn()), (email) => ({ email })],
  [
    'list of streaming services',
    (service) => UserService.updateStreamingServices([service]),
    (service) => ({ streamingServices: [service] }),
  ],
])('sends a new %s only after the response to the previous one', async (_, update, bodyWith) => {
  let answerFirst!: (reply: object) => void;
  const asked = fakeServer(new Promise<object>((resolve) => (answerFirst = resolve)), { user: { _id: 'ann' } });
  update('first');
  update('second');
  await settled();
  expect(asked).toHaveLength(1);
  answerFirst({ user: { _id: 'ann' } });
  await settled();
  await settled();
  expect(asked.map(({ body }) => body)).toEqual([bodyWith('first'), bodyWith('second')]);
});

test("doesn't update the profile when the photo upload fails", async () => {
  const asked = fakeServer();
  const error = new Error('too big');
  jest.spyOn(FileService, 'saveImage').mockImplementation((_, done) => done(error));
  const done = jest.fn();
  UserService.savePhoto('file:///a.jpg', done);
  expect(done).toHaveBeenCalledWith(error);
  expect(asked).toEqual([]);
});

test('keeps the photo that was chosen last, even if its upload finishes first', async () => {
  const asked = fakeServer({ user: { _id: 'ann' } });
  const uploads: Parameters<typeof FileService.saveImage>[1][] = [];
  jest.spyOn(FileService, 'saveImage').mockImplementation((_, done) => void uploads.push(done));
  UserService.savePhoto('file:///old.jpg', jest.fn());
  UserService.savePhoto('file:///new.jpg', jest.fn());
  uploads[1]!(null, 'new.jpg');
  uploads[0]!(null, 'old.jpg');
  await settled();
  expect(asked.map(({ body }) => body)).toEqual([{ user: { profileImageURL: 'new.jpg' } }]);
});

describe('app configuration at startup', () => {
  const late = { referralRewardType: 'late' };

  test('falls back to the defaults after 3 s, but still stores a late response', async () => {
    jest.useFakeTimers();
    fakeServer(new Promise((resolve) => setTimeout(() => resolve(late), 3500)));
    const done = jest.fn();
    UserService.getAppConfigWithTimeout(done);
    await jest.advanceTimersByTimeAsync(3000);
    expect(done.mock.calls).toEqual([[null, AppConfigDefault]]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(done).toHaveBeenCalledTimes(1);
    expect(setAppConfig.mock.calls).toEqual([[AppConfigDefault], [late]]);
  });

  test('passes on an error immediately', async () => {
    jest.useFakeTimers();
    const error = { code: 1 };
    fakeServer({ error });
    const done = jest.fn();
    UserService.getAppConfigWithTimeout(done);
    await jest.advanceTimersByTimeAsync(5000);
    expect(done.mock.calls).toEqual([[error, { error }]]);
    expect(setAppConfig).not.toHaveBeenCalled();
  });

  test('comes from the cache if possible', () => {
    const asked = fakeServer();
    jest.spyOn(CacheManager, 'getItem').mockImplementation((_, done) => (done as (kept: object) => void)(late));
    const done = jest.fn();
    UserService.getAppConfigWithCache(done);
    expect(done).toHaveBeenCalledWith(null, late);
    expect(asked).toEqual([]);
  });
});
