import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, PanResponder, Platform, type ScrollViewProps } from 'react-native';
import { useStable } from '@/core/useStable';
import { dragArea } from '@/platform/dragArea';

const RISE_MS = 280;
/** The sheet closes when the user drags it down by more than this, in points. */
const CLOSE_DISTANCE = 80;
/** A shorter drag also closes the sheet if it ends at more than this speed, in points per ms. */
const CLOSE_SPEED = 0.5;
/** When dragged up, the sheet follows only this fraction of the drag. */
const OVERDRAG_RATIO = 0.25;
const SLOP = 6;

/**
 * Slides a sheet up when it is mounted, and lets the user drag it down to close it. `from` is the sheet's initial
 * distance below its open position, and `down` is its current distance. Pass `scroll` to the sheet's scroll view.
 */
export function usePullDown(from: number, onClose: () => void) {
  const close = useStable(onClose);
  const [{ down, rise, pan, scroll }] = useState(() => {
    let offset = 0;
    const value = new Animated.Value(from);
    const open = () => {
      const easing = Easing.out(Easing.cubic);
      Animated.timing(value, { toValue: 0, duration: RISE_MS, easing, useNativeDriver: Platform.OS !== 'web' }).start();
    };
    const responder = PanResponder.create({
      onMoveShouldSetPanResponder: (event, { dx, dy }) =>
        Math.abs(dy) > SLOP &&
        Math.abs(dy) > Math.abs(dx) &&
        !dragArea.isTaken(event) &&
        // On phones, the content couldn't scroll otherwise.
        (Platform.OS === 'web' || (dy > 0 && offset <= 0)),
      onPanResponderMove: (_event, { dy }) => value.setValue(dy < 0 ? dy * OVERDRAG_RATIO : dy),
      onPanResponderRelease: (_event, { dy, vy }) => {
        dragArea.swallowClick();
        if (dy > CLOSE_DISTANCE || (dy > 0 && vy > CLOSE_SPEED)) close();
        else open();
      },
      onPanResponderTerminate: open,
    });
    const follow: Pick<ScrollViewProps, 'onScroll' | 'scrollEventThrottle'> = {
      onScroll: ({ nativeEvent }) => void (offset = nativeEvent.contentOffset.y),
      scrollEventThrottle: 16,
    };
    return { down: value, rise: open, pan: responder.panHandlers, scroll: follow };
  });
  useLayoutEffect(rise, [rise]);
  return { down, pan, scroll };
}
