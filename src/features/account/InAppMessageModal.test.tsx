import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import { GRACE_MS } from '@/platform/doubleTaps';
import { CacheManager } from '@/session/cache/CacheManager';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { InAppMessageModal } from './InAppMessageModal';

const { CLUB_EVENTS, ONBOARDING_EVENTS } = Constants;
const SENT = /Your invitations have been sent!/;
const EVENTS = 'Don’t miss out on future events.';
const SNOOZE = 'completeUntil.stagePermissionsEventsMessages';

const show = (type: string) =>
  act(() => EventEmitterManager.emit(null, ONBOARDING_EVENTS.SHOW_IN_APP_MSG_WITH_TYPE, new OnboardingEvent(type)));

beforeEach(() => {
  jest.useFakeTimers();
  CacheManager.removeItem(SNOOZE);
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <InAppMessageModal />
    </ThemeContext>,
  );
});
afterEach(() => jest.useRealTimers());

test('hides the confirmation automatically after a few seconds', () => {
  show(CLUB_EVENTS.SHOW_IN_APP_INVITE_SENT_MSG_MODAL);
  expect(screen.getByText(SENT)).toBeVisible();
  act(() => jest.advanceTimersByTime(3500));
  expect(screen.queryByText(SENT)).toBeNull();
});

test('shows the message that replaces a confirmation until the user closes it or signs out', () => {
  show(CLUB_EVENTS.SHOW_IN_APP_INVITE_SENT_MSG_MODAL);
  show(ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS);
  act(() => jest.advanceTimersByTime(3500));
  expect(screen.getByText(EVENTS)).toBeVisible();
  act(() => EventEmitterManager.emit(null, Constants.EVENTS.LOGGED_OUT));
  expect(screen.queryByText(EVENTS)).toBeNull();
});

test('snoozes the event message for two weeks on "Dismiss", but not on Back', async () => {
  const back = jest.spyOn(BackHandler, 'addEventListener');
  show(ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS);
  act(() => void back.mock.calls.at(-1)![1]({} as never));
  expect(screen.queryByText(EVENTS)).toBeNull();
  expect(await CacheManager.getItemWithPromise(SNOOZE)).toBeNull();

  show(ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS);
  act(() => jest.advanceTimersByTime(GRACE_MS));
  fireEvent.press(screen.getByText('Dismiss'));
  expect(screen.queryByText(EVENTS)).toBeNull();
  const until = await CacheManager.getItemWithPromise<string>(SNOOZE);
  expect((Date.parse(until!) - Date.now()) / 86_400_000).toBeCloseTo(14, 1);
});

test('removes its back handler when one message replaces another', () => {
  const subscribe = jest.spyOn(BackHandler, 'addEventListener');
  let open = 0;
  subscribe.mockImplementation(() => {
    open++;
    return { remove: () => void open-- };
  });
  show(ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOLLOW_USER);
  show(ONBOARDING_EVENTS.SHOW_IN_APP_PERMISSIONS_FOR_EVENTS);
  expect(open).toBe(1);
  act(() => jest.advanceTimersByTime(GRACE_MS));
  fireEvent.press(screen.getByText('Dismiss'));
  expect(open).toBe(0);
  subscribe.mockRestore();
});
