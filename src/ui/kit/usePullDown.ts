import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, PanResponder, Platform } from 'react-native';
import { useStable } from '@/core/useStable';
import { dragArea } from '@/platform/dragArea';

const RISE_MS = 280;
/** Pulled down so far, or let go at this speed in points a ms, it closes. */
const FAR = 80;
const FAST = 0.5;
/** Upwards it follows only so much of the finger's way. */
const RUBBER = 0.25;
const SLOP = 6;

/**
 * Lets a sheet rise at once, without waiting for its height, and follow a finger, which can pull it away. Gives how far
 * below its place it is.
 */
export function usePullDown(from: number, onAway: () => void) {
  const away = useStable(onAway);
  const [{ down, rise, pan }] = useState(() => {
    const value = new Animated.Value(from);
    const toPlace = () => {
      const easing = Easing.out(Easing.cubic);
      Animated.timing(value, { toValue: 0, duration: RISE_MS, easing, useNativeDriver: Platform.OS !== 'web' }).start();
    };
    const responder = PanResponder.create({
      onMoveShouldSetPanResponder: (event, { dx, dy }) =>
        Math.abs(dy) > SLOP && Math.abs(dy) > Math.abs(dx) && !dragArea.isTaken(event),
      onPanResponderMove: (_event, { dy }) => value.setValue(dy < 0 ? dy * RUBBER : dy),
      onPanResponderRelease: (_event, { dy, vy }) => {
        dragArea.swallowClick();
        if (dy > FAR || (dy > 0 && vy > FAST)) away();
        else toPlace();
      },
      onPanResponderTerminate: toPlace,
    });
    return { down: value, rise: toPlace, pan: responder.panHandlers };
  });
  useLayoutEffect(rise, [rise]);
  return { down, pan };
}
