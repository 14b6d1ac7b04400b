import { useCallback, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';

const TURN_MS = 150;

/**
 * Returns a value between 0 and 1, and a function that animates it to either end. `onEnd` isn't called if another
 * animation interrupts this one.
 */
export function useTurn(initial: 0 | 1 = 0) {
  const [value] = useState(() => new Animated.Value(initial));
  const turnTo = useCallback(
    (toValue: 0 | 1, onEnd?: () => void) =>
      Animated.timing(value, { toValue, duration: TURN_MS, useNativeDriver: Platform.OS !== 'web' }).start(
        ({ finished }) => finished && onEnd?.(),
      ),
    [value],
  );
  useEffect(() => () => value.stopAnimation(), [value]);
  return [value, turnTo] as const;
}
