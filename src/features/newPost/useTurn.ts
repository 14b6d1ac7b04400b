import { useCallback, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';

const TURN_MS = 150;

/**
 * Returns an animated value, and a function that animates it to 0 or 1. `onEnd` isn't called if the animation is
 * interrupted.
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
