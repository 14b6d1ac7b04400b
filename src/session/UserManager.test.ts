import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { session } from './session';
import { relationSources, UserManager } from './UserManager';

const signIn = (_id: string, fields: object = {}) => {
  session.begin('token');
  session.setUser({ _id, ...fields });
};
const emit = <Event extends EventName>(name: Event, ...args: EventArgs<Event>) =>
  EventEmitterManager.emit(null, name, ...args);

beforeEach(() => session.end());

test('the answers follow the user record, and changes that are announced before it arrives', () => {
  signIn('me', { following: ['a'], clubs: ['club'] });
  const answers = () => ['me', 'a', 'b', 'c'].filter(UserManager.isFollowing);
  expect([answers(), UserManager.isClubMember('club')]).toEqual([['a'], true]);
  const told = jest.fn();
  const heard = EventEmitterManager.addListener(null, 'profileFollowed', told);
  emit('profileFollowedPending', ['b', 'me', 'c']);
  expect(answers()).toEqual(['a', 'b', 'c']);
  expect(told).toHaveBeenCalledWith([['b', 'me', 'c']]);
  heard.remove();
  emit('profileUnfollowed', 'a');
  emit('sentProfileRequest', 'd');
  expect([answers(), UserManager.hasSentFollowRequestToUser('d')]).toEqual([['b', 'c'], true]);
  emit('profileFollowedAll');
  expect([answers(), UserManager.hasSentFollowRequestToUser('d')]).toEqual([['a'], false]);
  UserManager.ignoreSuggestedUser('x');
  expect(UserManager.hasIgnoredSuggestedUser('x')).toBe(true);
  session.setUser({ ...session.user });
  expect(UserManager.hasIgnoredSuggestedUser('x')).toBe(false);
});

test('each user gets their own friends and hashtags, asked for once; a late answer is nobody else’s', () => {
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
  for (const answer of late) answer();
  expect(asked).toEqual(['ann', 'bob']);
  expect(UserManager.getFollowedTags()).toEqual([{ _id: 'tag of bob' }]);
  UserManager.addTag({ _id: 'new' });
  UserManager.removeTag({ _id: 'tag of bob' });
  expect(UserManager.isFollowingTag('new') && !UserManager.isFollowingTag('tag of bob')).toBe(true);
});
