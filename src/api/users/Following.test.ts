import { EventEmitterManager } from '@/core/EventEmitterManager';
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
  session.setUser({ _id: 'ann', following: ['bob', 'cleo'], followers: ['dan'] });
});

test.each([
  ['a public profile is followed', [], 'profileFollowedPending'],
  ['a private profile gets a request', ['eve'], 'sentProfileRequest'],
])('%s', async (_, followRequestsSent, event) => {
  const asked = fakeServer({ user: { _id: 'ann', followRequestsSent } });
  UserService.follow('eve');
  await settled();
  expect(asked).toEqual([
    { method: 'POST', path: '/api/users/follow/eve', body: { followerId: 'ann', followBack: false } },
  ]);
  expect(events()).toEqual([[event, 'eve']]);
});

test('unfollowing shows before the answer, and stays after a failure', async () => {
  fakeServer({ error });
  const done = jest.fn();
  UserService.unfollow('bob', done);
  expect(session.user.following).toEqual(['cleo']);
  expect(events()).toEqual([['profileUnfollowed', 'bob']]);
  await settled();
  expect(session.user.following).toEqual(['cleo']);
  expect(done).toHaveBeenCalledWith(error, undefined);
});

test('a failed approval takes the follower back', async () => {
  fakeServer({ error });
  UserService.approveFollowRequest('eve');
  expect(session.user.followers).toEqual(['dan', 'eve']);
  expect(events()).toEqual([['profileFollowedPending', 'eve']]);
  await settled();
  expect(session.user.followers).toEqual(['dan']);
  expect(accountState.setCurrentUser).toHaveBeenCalledWith({});
});

test('following many answers after the record was read again', async () => {
  const asked = fakeServer({}, { user: { _id: 'ann', following: ['x', 'y'] } });
  const done = jest.fn(() => expect(events()).toContainEqual(['profileFollowedAll']));
  UserService.followAll(['x', 'y'], true, done);
  await settled();
  expect(asked.map(({ path }) => path.split('/?')[0])).toEqual([
    '/api/users/followall/ann?batchNotifications=true',
    '/api/users/ann',
  ]);
  expect(done).toHaveBeenCalledTimes(1);
  expect(session.user.following).toEqual(['x', 'y']);
});

test('items that arrive after a sign-out are nobody’s', async () => {
  fakeServer({ items: [{ _id: '1' }] });
  const items = UserService.fetchCurrentUserItems('_id,title', '2026-01-01');
  session.end();
  await expect(items).rejects.toEqual({ code: 'ignoreResult' });
});
