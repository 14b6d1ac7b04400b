import { isBuilt } from '@/app/nav/screen';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { aboveNav } from '@/nav/aboveNav';
import * as navigation from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { permissions } from '@/platform/permissions';
import { CacheManager } from '@/session/cache/CacheManager';
import { running } from '@/session/process';
import { checks } from './checks';

const { SHOW_IN_APP_MSG_WITH_TYPE, SHOW_IN_APP_PERMISSIONS_FOR_EVENTS: OFFER } = Constants.ONBOARDING_EVENTS;
const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
const messages: string[] = [];
aboveNav.isBuilt = isBuilt;
EventEmitterManager.addListener(null, SHOW_IN_APP_MSG_WITH_TYPE, ([event]) =>
  messages.push((event as { type: string }).type),
);

beforeEach(() => {
  jest.useFakeTimers();
  messages.length = 0;
  push.mockClear();
});
afterEach(() => jest.useRealTimers());

test('of prompts that come together only the most important shows; a page that does not exist is none', () => {
  promptQueue.showModalWithoutConflict('SharedBundle');
  promptQueue.showInAppMessage('sent');
  jest.runAllTimers();
  expect([messages, push.mock.calls]).toEqual([['sent'], []]);

  promptQueue.showModalWithoutConflict('HomeIntroNew');
  jest.runAllTimers();
  expect(push).not.toHaveBeenCalled();
  promptQueue.showModalWithoutConflict('SharedBundle');
  jest.runAllTimers();
  expect(push).toHaveBeenCalledWith('SharedBundle', undefined);
});

test.each([
  ['on the first day', 0, 'undetermined', []],
  ['later', 3, 'undetermined', [OFFER]],
  ['when they are on', 3, 'granted', []],
] as const)('notifications about events: %s', async (_when, age, status, expected) => {
  running.accountAge = age;
  CacheManager.removeItem('completeUntil.stagePermissionsEventsMessages');
  jest.spyOn(permissions, 'check').mockResolvedValue(status as never);
  await checks.checkNotificationPermissionForEventsInAppMessageStatus();
  await jest.runAllTimersAsync();
  expect(messages).toEqual(expected);
});
