import { peopleEvents } from '@/analytics/events/people';
import { UserService } from '@/api/UserService';
import { GlobalUtils } from '@/index/GlobalUtils';
import * as navigation from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';

const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
const navigate = jest.spyOn(navigation, 'navigate').mockImplementation(() => {});
/** Selects an option in the next action sheet. */
const choose = (index: number) =>
  jest.spyOn(dialogs, 'actionSheet').mockImplementationOnce((_sheet, pick) => pick(index));

beforeEach(() => jest.clearAllMocks());

test('takes the category of a new ask from the caller, or else asks the user', () => {
  choose(1);
  GlobalUtils.startCreateAsk({ location: 'Profile' });
  expect(push).toHaveBeenLastCalledWith('CreateAskModal', { category: 'Book', location: 'Profile' });
  choose(3);
  GlobalUtils.startCreateAsk({});
  expect(push).toHaveBeenCalledTimes(1);
  GlobalUtils.startCreateAskSlideUp({ category: 'Books' });
  expect(push).toHaveBeenLastCalledWith('CreateAskSlideUpModal', { category: 'Books' });
});

test('passes the category to a new list, and lets the caller override other parameters', () => {
  choose(0);
  GlobalUtils.startCreateList({ origin: 'Profile' });
  const params = { category: 'TV & Movies', fromModal: true, origin: 'Profile' };
  expect(push).toHaveBeenLastCalledWith('CreateListModal', params);
  GlobalUtils.gotoCreateList('Books', { fromModal: false });
  expect(push).toHaveBeenLastCalledWith('CreateListModal', { category: 'Books', fromModal: false });
});

test('opens items without a list as a bundle', () => {
  const params = { items: [] };
  GlobalUtils.openListDetail(params);
  expect(navigate).toHaveBeenLastCalledWith('BundledItemsView', { items: [], renderBasicItem: true });
  GlobalUtils.openListDetail({ list: { _id: 'l' }, forComments: true });
  expect(navigate).toHaveBeenLastCalledWith('ListComments', { list: { _id: 'l' }, forComments: true });
});

test.each([
  ['+1 (555) 555-0123', true],
  ['5550123', false],
  ['+0 555 555 0123', false],
  ['(555) 555-0123', false],
])('validates the phone number %s: %s', (text, valid) => {
  expect(GlobalUtils.isValidPhoneNumber(text)).toBe(valid);
});

test.each([
  ['ann.l_1-x', true],
  ['ann l', false],
  ['theKORVANTAteam', false],
  ['', false],
])('validates the handle "%s": %s', (handle, valid) => {
  expect(GlobalUtils.isValidHandleFormat(handle)).toBe(valid);
});

test('unlocks movies and shows together', () => {
  const user = { _id: 'a', interestProfile: { Shows: [] } };
  expect(['Movies', 'screenplay', 'Books'].map((name) => GlobalUtils.userHasUnlockedCategory(name, user))).toEqual([
    true,
    true,
    false,
  ]);
  expect(GlobalUtils.userHasUnlockedCategory('Books', session.user)).toBe(false);
});

test("uses the system's alert if the app's own can't open", () => {
  const canOpen = jest.spyOn(navigation, 'canOpen').mockReturnValue(true);
  const system = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  GlobalUtils.alert('Oops', 'No such account.');
  expect([push.mock.calls.length, system.mock.calls.length]).toEqual([1, 0]);

  canOpen.mockReturnValue(false); // For example while signed out or loading.
  const onPress = jest.fn();
  GlobalUtils.alert('Oops', 'No such account.', [{ text: 'OK', onPress }], { type: 'Profile Not Found' });
  const [title, message, buttons, options] = system.mock.calls[0]!;
  expect([title, message, options?.cancelable]).toEqual(['Oops', 'No such account.', false]);
  buttons![0]!.onPress!();
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('reports a follow of a private account as a request', () => {
  const followed = jest.spyOn(peopleEvents, 'followedUser');
  const asked = jest.spyOn(peopleEvents, 'sentFollowRequestToUser');
  const answers = jest.fn();
  const follow = jest.spyOn(UserService, 'follow');
  const isFollowing = jest.spyOn(UserService, 'isFollowing');
  const person = { _id: 'ben' };
  for (const [error, isPublic] of [
    [null, true],
    [null, false],
    ['offline', false],
  ] as const) {
    isFollowing.mockReturnValue(isPublic);
    follow.mockImplementation((_id, done) => done?.(error, person));
    GlobalUtils.handleFollow(person, 'Profile', null, answers);
  }
  expect([followed, asked, answers].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 3]);
});
