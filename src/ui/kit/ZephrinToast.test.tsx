import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { observable, runInAction } from 'mobx';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ToastOptions } from '@/core/models/ToastOptions';
import { GRACE_MS } from '@/platform/doubleTaps';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ZephrinToast } from './ZephrinToast';

const show = (options: ToastOptions) => act(() => EventEmitterManager.emit(null, Constants.EVENTS.SHOW_TOAST, options));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const value = { Theme: buildTheme('light') };

beforeEach(() => {
  jest.useFakeTimers();
  render(
    <ThemeContext value={value}>
      <ZephrinToast />
    </ThemeContext>,
  );
});

test('displays a toast for its duration plus the fades', () => {
  show({ bodyText: 'Saved' });
  wait(3100);
  expect(screen.getByText('Saved')).toBeTruthy();
  wait(400);
  expect(screen.queryByText('Saved')).toBeNull();
});

test('replaces the previous toast and displays the new one for its full duration', () => {
  const callback = jest.fn();
  show({ bodyText: 'First', callback });
  wait(2000);
  show({ bodyText: 'Second' });
  expect(screen.queryByText('First')).toBeNull();
  wait(3100);
  expect(screen.getByText('Second')).toBeTruthy();
  expect(callback).toHaveBeenCalledTimes(1);
});

test('displays the next toast for its full duration after the previous one was dismissed', () => {
  show({ bodyText: 'First', pointerEvents: 'auto' });
  wait(GRACE_MS);
  fireEvent.press(screen.getByText('Dismiss'));
  expect(screen.queryByText('First')).toBeNull();
  wait(100);
  show({ bodyText: 'Second' });
  wait(3100);
  expect(screen.getByText('Second')).toBeTruthy();
});

test('runs the action of a Today toast and closes the toast, but only if it accepts presses', () => {
  const action = jest.fn();
  show({ isToday: true, message: '**Books** added to **For You**', actionText: 'View', action });
  wait(GRACE_MS);
  fireEvent.press(screen.getByRole('button', { name: 'View' }));
  expect(action).not.toHaveBeenCalled();

  show({ isToday: true, message: 'Saved', actionText: 'Undo', action, pointerEvents: 'auto' });
  fireEvent.press(screen.getByRole('button', { name: 'Undo' })); // meant for what the toast has just covered
  expect(action).not.toHaveBeenCalled();
  wait(GRACE_MS);
  fireEvent.press(screen.getByRole('button', { name: 'Undo' }));
  expect(action).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Saved')).toBeNull();
});

test('keeps a toast that the action of the previous one has opened, and closes it when the session ends', () => {
  const action = () => EventEmitterManager.emit(null, Constants.EVENTS.SHOW_TOAST, { bodyText: 'Second' });
  show({ isToday: true, message: 'First', actionText: 'More', action, pointerEvents: 'auto' });
  wait(GRACE_MS);
  fireEvent.press(screen.getByRole('button', { name: 'More' }));
  expect(screen.getByText('Second')).toBeTruthy();
  act(() => EventEmitterManager.emit(null, Constants.EVENTS.LOGGED_OUT));
  expect(screen.queryByText('Second')).toBeNull();
});

test('hides a toast as soon as its message is no longer true', () => {
  const item = observable({ isSaved: true });
  show({ isToday: true, message: 'Saved', isStillTrue: () => item.isSaved });
  expect(screen.getByText('Saved')).toBeTruthy();
  act(() => runInAction(() => void (item.isSaved = false)));
  expect(screen.queryByText('Saved')).toBeNull();
});
