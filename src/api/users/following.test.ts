import { EventEmitterManager } from '@/core/EventEmitterManager';
import { people } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { UserService } from '../UserService';

const error = { code: 1000 };
const emit = jest.spyOn(EventEmitterManager, 'emit');
const events = () => emit.mock.calls.map(([, ...event]) => event);

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(accountState, 'setCurrentUser').mockImplementation((fields) => {
    session.setUser({ ...session.user, ...fields });
  });
  session.begin('token');
  people.reset();
  session.setUser({ _id: 'ann', following: ['bob', 'cleo'], followers: ['dan'] });
});

test.each([
  ['follows a public profile', [], ['profileFollowedPending', 'profileFollowed'], true],
  ['sends a request to a private profile', ['eve'], ['sentProfileRequest'], false],
])('%s', async (_, followRequestsSent, names, isFollowed) => {
  const asked = fakeServer({ user: { _id: 'ann', followRequestsSent } });
  UserService.follow('eve');
  expect(UserService.isFollowing('eve')).toBe(true);
  await settled();
  expect(asked).toEqual([
    { method: 'POST', path: '/api/users/follow/eve', body: { followerId: 'ann', followBack: false } },
  ]);
  expect(events()).toEqual(names.map((name) => [name, 'eve']));
  expect([UserService.isFollowing('eve'), UserService.hasSentFollowRequestToUser('eve')]).toEqual([
    isFollowed,
    !isFollowed,
  ]);
});

test('follows the person who sent a personal invitation', async () => {
  fakeServer({ user: { _id: 'ann', following: ['eve'] } });
  UserService.autoFollowFromPersonalInvite('eve', () => {});
  await settled();
  expect(['bob', 'eve'].map(UserService.isFollowing)).toEqual([true, true]);
});

test('unfollows optimistically and rolls back on error', async () => {
  fakeServer({ error });
  const done = jest.fn();
  UserService.unfollow('bob', done);
  expect(UserService.isFollowing('bob')).toBe(false);
  expect(events()).toEqual([['profileUnfollowed', 'bob']]);
  await settled();
  expect(UserService.isFollowing('bob')).toBe(true);
  expect(done.mock.calls).toEqual([[error, undefined]]);
});

test('keeps both follows when the responses arrive out of order', async () => {
  let late: (reply: object) => void;
  fakeServer(new Promise<object>((resolve) => (late = resolve)), { user: { _id: 'ann', following: ['eve', 'fay'] } });
  UserService.follow('eve');
  UserService.follow('fay');
  await settled();
  late!({ user: { _id: 'ann', following: ['eve'] } });
  await settled();
  expect(['bob', 'eve', 'fay'].filter(UserService.isFollowing)).toEqual(['bob', 'eve', 'fay']);
});

test.each([
  ['a follow', () => UserService.follow('gil')],
  ['an accepted follow request', () => UserService.approveFollowRequest('gil')],
  ['a block', () => UserService.blockUser('gil', 'ann')],
  ['a changed profile', () => UserService.updateUser({ cityState: 'Bergen' })],
  ['an unlocked category', () => UserService.flowComplete(['Books'])],
  ['new interests', () => UserService.updateInterestProfile({ Books: [] })],
  ['the quiz setting', () => UserService.updateShowQuiz(false)],
])('keeps what the user has changed in the meantime if the response to %s is late', async (_, send) => {
  let answer: (reply: object) => void;
  const old = { _id: 'ann', clubs: [], followRequestsReceived: ['eve'], cityState: 'Bergen' };
  fakeServer(new Promise<object>((resolve) => (answer = resolve)), { user: old });
  session.setUser({ ...session.user, ...old });
  send();
  UserService.ignoreFollowRequest('eve');
  await settled();
  accountState.setCurrentUser({ clubs: ['c1'] });
  answer!({ user: old, users: old });
  await settled();
  expect(session.user).toMatchObject({ clubs: ['c1'], followRequestsReceived: [], cityState: 'Bergen' });
});

test('keeps a follower whose request is accepted while the followers are loading', async () => {
  let answer: (reply: object) => void;
  fakeServer(new Promise<object>((resolve) => (answer = resolve)), { user: { _id: 'ann', followers: ['dan', 'eve'] } });
  UserService.getFollowers('ann', () => {});
  UserService.approveFollowRequest('eve');
  await settled();
  answer!({ user: { _id: 'ann', followers: [{ _id: 'dan' }] } });
  await settled();
  expect(UserService.isFollower('eve')).toBe(true);
});

test('reloads the user before calling back from followAll', async () => {
  const asked = fakeServer({}, { user: { _id: 'ann', following: ['x', 'y'] } });
  const done = jest.fn(() => expect(events()).toContainEqual(['profileFollowedAll']));
  UserService.followAll(['x', 'y', 'x'], true, done);
  expect(UserService.isFollowing('y')).toBe(true);
  await settled();
  expect(asked.map(({ path }) => path.split('/?')[0])).toEqual([
    '/api/users/followall/ann?batchNotifications=true',
    '/api/users/ann',
  ]);
  expect(done).toHaveBeenCalledTimes(1);
  expect(session.user.following).toEqual(['x', 'y']);
});

test('keeps a follow that succeeds while the user is being reloaded after followAll', async () => {
  let answer: (reply: object) => void;
  fakeServer({}, new Promise<object>((resolve) => (answer = resolve)), { user: { _id: 'ann' } });
  UserService.followAll(['x', 'y'], true);
  await settled();
  UserService.follow('eve');
  await settled();
  answer!({ user: { _id: 'ann', following: ['x'], followRequestsSent: ['y'] } });
  await settled();
  expect(['eve', 'x', 'y'].map(UserService.isFollowing)).toEqual([true, true, false]);
  expect(UserService.hasSentFollowRequestToUser('y')).toBe(true);
});

test('shows all as followed if only the reload fails after followAll', async () => {
  fakeServer({}, { error });
  UserService.followAll(['x', 'y'], true);
  await settled();
  expect(['bob', 'x', 'y'].filter(UserService.isFollowing)).toEqual(['bob', 'x', 'y']);
});

test('shows the request to a profile that has become private since it was loaded', async () => {
  for (const _id of ['x', 'y']) people.upsert({ _id, isPrivate: false });
  fakeServer({}, { user: { _id: 'ann', following: ['y'], followRequestsSent: ['x'] } });
  UserService.followAll(['x', 'y'], true);
  await settled();
  expect(['x', 'y'].map((id) => people.get(id)?.isPrivate)).toEqual([true, false]);
});

test('rejects items that arrive after sign-out', async () => {
  fakeServer({ items: [{ _id: '1' }] });
  const items = UserService.fetchCurrentUserItems('_id,title', '2026-01-01');
  session.end();
  await expect(items).rejects.toEqual({ code: 'ignoreResult' });
});
