import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import * as navigation from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { dialogs } from '@/platform/dialogs';
import { modalFocus } from '@/platform/modalFocus';
import { permissions } from '@/platform/permissions';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { stageList } from '@/session/stages/stageList';
import { checks } from './checks';

const { SHOW_IN_APP_MSG_WITH_TYPE, SHOW_IN_APP_PERMISSIONS_FOR_EVENTS: OFFER } = Constants.ONBOARDING_EVENTS;
const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
const messages: string[] = [];
EventEmitterManager.addListener(null, SHOW_IN_APP_MSG_WITH_TYPE, ([event]) =>
  messages.push((event as { type: string }).type),
);

beforeEach(() => {
  jest.useFakeTimers();
  messages.length = 0;
  push.mockClear();
});
afterEach(() => jest.useRealTimers());

test('shows only the most important of several prompts, and skips those that are no longer relevant', () => {
  promptQueue.showModalWithoutConflict('SharedBundle');
  promptQueue.showInAppMessage('sent');
  jest.runAllTimers();
  expect([messages, push.mock.calls]).toEqual([['sent'], []]);

  promptQueue.showModalWithoutConflict('SearchIntro', undefined, { isDue: () => false });
  jest.runAllTimers();
  expect(push).not.toHaveBeenCalled();
  promptQueue.showModalWithoutConflict('SharedBundle');
  jest.runAllTimers();
  expect(push).toHaveBeenCalledWith('SharedBundle', undefined);
});

test('delays prompts while another one is shown, except messages, and discards them on sign-out', () => {
  const letNextCome = promptQueue.hold();
  expect(promptQueue.isFree()).toBe(false);
  promptQueue.showInAppMessage('sent');
  jest.advanceTimersByTime(2000);
  promptQueue.showModalWithoutConflict('SharedBundle');
  jest.advanceTimersByTime(10_000);
  expect([messages, push.mock.calls]).toEqual([['sent'], []]);
  letNextCome();
  jest.advanceTimersByTime(2000);
  expect(push).toHaveBeenCalledTimes(1);

  promptQueue.showModalWithoutConflict('SharedBundle');
  promptQueue.reset();
  jest.runAllTimers();
  expect([push.mock.calls.length, promptQueue.isFree()]).toEqual([1, true]);

  promptQueue.disableAllWalkthroughs(); // as happens after opening a link
  promptQueue.showInAppMessage('offer');
  promptQueue.showInAppMessage('invited', {}, true);
  jest.runAllTimers();
  expect(messages).toEqual(['sent', 'invited']);

  promptQueue.disableAllWalkthroughs(); // must not affect the next user
  promptQueue.reset();
  expect(promptQueue.isFree()).toBe(true);
});

test('shows less urgent prompts last, and never while the user is typing', () => {
  const isInField = jest.spyOn(modalFocus, 'isInField').mockReturnValue(true);
  const shown: string[] = [];
  promptQueue.showInTurn(() => shown.push('offer'));
  promptQueue.showInTurn(() => shown.push('left'), { isDue: () => false });
  promptQueue.alert('Event is live');
  jest.advanceTimersByTime(10_000);
  expect([alert.mock.calls.length, shown]).toEqual([1, []]);
  isInField.mockReturnValue(false);
  jest.advanceTimersByTime(10_000);
  expect(shown).toEqual([]);
  alert.mock.calls[0]![2]![0]!.onPress!();
  jest.advanceTimersByTime(2000);
  expect(shown).toEqual(['offer']);
  expect(promptQueue.isFree()).toBe(true);

  isInField.mockReturnValue(true);
  promptQueue.showModalWithoutConflict('SharedBundle');
  jest.advanceTimersByTime(10_000);
  expect(push).not.toHaveBeenCalled();
  isInField.mockReturnValue(false);
  jest.advanceTimersByTime(2000);
  expect(push).toHaveBeenCalledTimes(1);
});

test.each([
  ['on the first day', 0, 'undetermined', []],
  ['later', 3, 'undetermined', [OFFER]],
  ['if they are already allowed', 3, 'granted', []],
] as const)('decides whether to offer event notifications %s', async (_when, age, status, expected) => {
  processState.accountAge = age;
  CacheManager.removeItem('completeUntil.stagePermissionsEventsMessages');
  jest.spyOn(permissions, 'check').mockResolvedValue(status as never);
  await checks.checkNotificationPermissionForEventsInAppMessageStatus();
  await jest.runAllTimersAsync();
  expect(messages).toEqual(expected);
});

test.each([
  ['a new user', 0, true, 'HomeIntroNew'],
  ['a new user who missed the tips on the first day', 3, true, 'HomeIntroNew'],
  ['a user who signed up before there were tips', 3, false, 'HomeIntroExisting'],
  ['a user who has an older account', 30, false, 'HomeIntroExisting'],
])('introduces Home to %s', (_who, days, isSignUp, expected) => {
  jest.spyOn(navigation.navigationRef, 'getCurrentRoute').mockReturnValue({ name: 'Today' } as never);
  session.begin('token');
  session.setUser({ _id: 'nora', createDate: new Date(Date.now() - days * 86_400_000).toISOString() });
  stageList.reset();
  if (isSignUp) stageList.resetForNewAccount();
  promptQueue.reset();
  checks.checkHomeIntroStatus();
  jest.runAllTimers();
  expect(push.mock.calls.map(([name]) => name)).toEqual([expected]);
});
