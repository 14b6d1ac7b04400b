import type { GestureResponderEvent } from 'react-native';
import { ignoreStrayTaps } from './doubleTaps';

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
});
