import { useCallback, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';

const MS = 150;

/** A value between 0 and 1, and a way to move it. A move that another one interrupts does not count as ended. */
export function useTurn(initial: 0 | 1 = 0) {
  const [value] = useState(() => new Animated.Value(initial));
  const turnTo = useCallback(
    (toValue: 0 | 1, onEnd?: () => void) =>
      Animated.timing(value, { toValue, duration: MS, useNativeDriver: Platform.OS !== 'web' }).start(
        ({ finished }) => finished && onEnd?.(),
      ),
    [value],
  );
  useEffect(() => () => value.stopAnimation(), [value]);
  return [value, turnTo] as const;
}
