import { autorun } from 'mobx';
import { session } from '@/session/session';
import { people } from './tables';
import { relationSources, UserManager } from './UserManager';

jest.mock('@/session/afterStart', () => ({ afterStart: (work: () => void) => work() }));

const signIn = (_id: string, fields: object = {}) => {
  session.begin('token');
  session.setUser({ _id, ...fields });
};

beforeEach(() => {
  session.end();
  people.reset();
});

test('reflects the user’s record and their pending changes', () => {
  signIn('me', { following: ['a'], followRequestsSent: 'damaged', clubs: ['club'] });
  let seen = '';
  const stop = autorun(() => void (seen = ['a', 'b', 'c'].filter(UserManager.isFollowing).join('')));
  let respond = (_refusal?: string) => {};
  people.change({ _id: 'b' }, { show: { standing: 'followed' }, send: (done) => void (respond = done) });
  expect(seen).toBe('ab');
  respond('Not now.');
  expect(seen).toBe('a');
  session.setUser({ ...session.user, following: ['a', 'c'] });
  expect(seen).toBe('ac');
  stop();
  expect([UserManager.isClubMember('club'), UserManager.hasSentFollowRequestToUser('damaged')]).toEqual([true, false]);
  UserManager.ignoreSuggestedUser('x');
  expect(UserManager.hasIgnoredSuggestedUser('x')).toBe(true);
  session.setUser({ ...session.user });
  expect(UserManager.hasIgnoredSuggestedUser('x')).toBe(false);
});

test('loads friends and hashtags once per user and drops late responses', () => {
  const asked: string[] = [];
  const late: (() => void)[] = [];
  relationSources.followedTags = (done) => {
    const { userId } = session;
    asked.push(userId);
    late.push(() => done(null, [{ _id: `tag of ${userId}` }]));
  };
  relationSources.facebookFriends = (done) => done(null, [{ _id: `friend of ${session.userId}` }]);
  signIn('ann');
  session.setUser({ ...session.user, handle: 'ann1' });
  expect(UserManager.isFacebookFriends('friend of ann')).toBe(true);
  session.end();
  expect(UserManager.getFacebookFriendsSize()).toBe(0);
  signIn('bob');
  for (const respond of late) respond();
  expect(asked).toEqual(['ann', 'bob']);
  expect(UserManager.getFollowedTags()).toEqual([{ _id: 'tag of bob' }]);
  UserManager.addTag({ _id: 'new' });
  UserManager.removeTag({ _id: 'tag of bob' });
  expect(UserManager.isFollowingTag('new') && !UserManager.isFollowingTag('tag of bob')).toBe(true);
});

test('retries hashtags that failed to load when the user’s record is refreshed', () => {
  const replies = ['No connection', null, null];
  relationSources.followedTags = (done) => {
    const error = replies.shift();
    done(error, error ? null : [{ _id: 'drama' }]);
  };
  signIn('ann');
  expect(UserManager.isFollowingTag('drama')).toBe(false);
  for (let visit = 0; visit < 2; visit++) session.setUser({ ...session.user });
  expect([UserManager.isFollowingTag('drama'), replies.length]).toEqual([true, 1]);
});

test('loads the hashtags again if the user follows one in the meantime', () => {
  const replies: ((names: string[]) => void)[] = [];
  relationSources.followedTags = (done) =>
    void replies.push((names) =>
      done(
        null,
        names.map((_id) => ({ _id })),
      ),
    );
  signIn('ann');
  UserManager.changeTag({ _id: 'new' }, true, (done) => done(null, {}));
  replies[0]!(['drama']);
  replies[1]!(['drama', 'new']);
  expect(UserManager.getFollowedTags()).toEqual([{ _id: 'drama' }, { _id: 'new' }]);
});

test('loads the friends of a Facebook account that the user connects later', () => {
  relationSources.facebookFriends = (done) => done(null, session.user.facebookToken ? [{ _id: 'ben' }] : []);
  signIn('ann');
  expect(UserManager.isFacebookFriends('ben')).toBe(false);
  session.setUser({ ...session.user, facebookToken: 'f1' });
  expect(UserManager.isFacebookFriends('ben')).toBe(true);
});

test('recognizes a hashtag by its name if it was followed without the server’s id', () => {
  signIn('ann');
  UserManager.addTag({ _id: 'drama', name: 'drama' });
  expect(UserManager.isFollowingTag('6a1f', 'drama')).toBe(true);
  UserManager.removeTag({ _id: '6a1f', name: 'drama' });
  expect(UserManager.isFollowingTag('drama')).toBe(false);
});
