import type { GestureResponderEvent } from 'react-native';
import { GRACE_MS, ignoreSecondTap, ignoreStrayTaps, startGrace } from './doubleTaps';

test('ignores the second tap of a double tap only if the first one has changed the screen', () => {
  let screen = 'List';
  const { onStartShouldSetResponderCapture: isIgnored } = ignoreStrayTaps(() => {
    const before = screen;
    return () => screen === before;
  });
  const tap = (timestamp: number, pageY = 400) =>
    isIgnored!({ nativeEvent: { pageX: 100, pageY, timestamp } } as GestureResponderEvent);
  expect([tap(0), tap(150)]).toEqual([false, false]);
  tap(1000);
  screen = 'Title';
  expect([tap(1150, 410), tap(1600)]).toEqual([true, false]);
  screen = 'Comments';
  expect(tap(1750, 500)).toBe(false); // elsewhere, so it's meant for the new screen
  tap(3000);
  ignoreSecondTap(); // the first tap has moved a button
  expect([tap(3100), tap(3200, 500), tap(4000)]).toEqual([true, false, false]);
});

test('ignores taps for a moment after something has opened by itself', () => {
  jest.useFakeTimers();
  const { onStartShouldSetResponderCapture: isIgnored } = ignoreStrayTaps(() => () => true);
  const tap = () => isIgnored!({ nativeEvent: { pageX: 0, pageY: 0, timestamp: 0 } } as GestureResponderEvent);
  startGrace();
  const first = tap();
  jest.advanceTimersByTime(GRACE_MS);
  expect([first, tap()]).toEqual([true, false]);
});
