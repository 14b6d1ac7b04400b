import type { GestureResponderEvent, ViewProps } from 'react-native';

const DOUBLE_TAP_MS = 300;
const MAX_DISTANCE = 30;
/** Too short for the user to read what has opened and press one of its buttons, so only stray taps are ignored. */
export const GRACE_MS = 500;

let graceEnd = -Infinity;
/** Whether the latest tap has moved or replaced what is under the finger. */
let hasMoved = false;

/**
 * Ignores taps for a moment. Call this when something that the user didn't ask for covers the screen, because a finger
 * may already be on its way to a button below it.
 */
export const startGrace = () => void (graceEnd = performance.now() + GRACE_MS);

/**
 * Ignores the second tap of a double tap. Call this when the first one moves or replaces what is under the finger. Unlike
 * after `startGrace`, the user can scroll or press something else at once.
 */
export const ignoreSecondTap = () => void (hasMoved = true);

/**
 * Returns props for the app's root view. They ignore the second tap of a double tap if the first one has opened or
 * closed something, because the second one would press whatever is now in that place. `watch` returns a function that
 * checks whether the user still sees the same screen.
 */
export function ignoreStrayTaps(watch: () => () => boolean): ViewProps {
  let last = { x: 0, y: 0, at: -Infinity };
  let isSame = () => true;
  return {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      const { pageX: x, pageY: y, timestamp: at } = nativeEvent;
      const isSecond = at - last.at < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < MAX_DISTANCE;
      if (!isSecond) {
        isSame = watch();
        hasMoved = false;
      }
      last = { x, y, at };
      return performance.now() < graceEnd || (isSecond && (hasMoved || !isSame()));
    },
  };
}
