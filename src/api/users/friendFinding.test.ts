import { UserManager } from '@/records/UserManager';
import { accountState } from '@/session/accountState';
import { CacheManager } from '@/session/cache/CacheManager';
import { friends } from '@/session/friends';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { GroupService } from '../GroupService';
import { UserService } from '../UserService';

const done = jest.fn();
const bob = { _id: 'bob' };

beforeEach(async () => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann', facebookId: '1', facebookToken: 'secret' });
  for (const key of ['facebookFriends', 'similarUsers']) CacheManager.removeItem(key);
  await settled();
});

test.each([
  ['looks friends up by their Facebook ids', {}, [{ id: '7' }, { id: '8' }], [undefined, [bob]], ['7,8']],
  ['makes no request without friends', {}, [], [null, []], []],
  [
    'fails without a connected account',
    { facebookToken: undefined },
    [{ id: '7' }],
    ['User is not connected to Facebook.', []],
    [],
  ],
])('%s', async (_, fields, found, expected, ids) => {
  session.setUser({ ...session.user, ...fields });
  jest.spyOn(friends, 'getFacebookFriends').mockImplementation((callback) => void callback(null, found));
  const asked = fakeServer({ users: [bob] });
  UserService.getFacebookFriends(false, done);
  await settled();
  expect(done.mock.calls).toEqual([expected]);
  expect(asked.map(({ body }) => (body as { facebookIds: string }).facebookIds)).toEqual(ids);
});

test('returns the latest users, or the cached ones if the request fails', async () => {
  fakeServer({ users: [bob] }, { error: { code: 1 } }, { users: [] }, { error: { code: 1 } });
  const read = () => new Promise((resolve) => UserService.getSimilarUsers((_, users) => resolve(users)));
  const seen = [];
  for (let time = 0; time < 4; time++) {
    seen.push(await read());
    await settled();
  }
  expect(seen).toEqual([[bob], [bob], [], []]);
});

test('hides an ignored user even if the request fails', async () => {
  fakeServer({ error: { code: 1 } });
  UserService.ignoreSuggestedUser('bob', done);
  await settled();
  expect(UserManager.hasIgnoredSuggestedUser('bob')).toBe(true);
  expect(done).toHaveBeenCalledWith({ code: 1 }, undefined);
});

test.each([
  [{ sourceUser: bob, categories: ['Books'] }, ['/api/users/influencedby/bob/in/Books']],
  [{ owner: 'bob', categories: ['Books'] }, ['/api/users/influencedby/bob/in/Books']],
  [{ owner: 'ann', categories: ['Books'] }, []],
  [{ owner: 'bob', categories: [] }, []],
])('logs the influence of %j: %j', (content, paths) => {
  const asked = fakeServer();
  UserService.logInfluence(content);
  expect(asked.map(({ path }) => path)).toEqual(paths);
});

test.each([
  ['the user', { _id: 'ann', clubs: ['g1'] }, 1],
  ['another user', { _id: 'bob', clubs: ['g1'] }, 0],
])('adds %s to a group', async (_, user, merges) => {
  const merge = jest.spyOn(accountState, 'setCurrentUser');
  fakeServer({ group: { _id: 'g1' }, user });
  GroupService.addUserToGroup('g1', user._id, done);
  await settled();
  expect(merge).toHaveBeenCalledTimes(merges);
  expect(done).toHaveBeenCalledWith(undefined, { _id: 'g1' });
});
