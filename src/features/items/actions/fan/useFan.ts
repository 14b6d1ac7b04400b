import { useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';

const native = { useNativeDriver: Platform.OS !== 'web' };
const SPREAD_DELAY_MS = 200;
const MS_PER_POINT = 2;
/** Maximum distance of the outer buttons from the fan's center. */
const MAX_DISTANCE = 80;

export const CHOICE_CLOSE_MS = 1000;
const IDLE_CLOSE_MS = 5000;

interface Sizes {
  buttonSize: number;
  moodButtonSize: number;
  /** Whether the main button is already in the middle of the row. */
  isCentered: boolean;
  closesItself: boolean;
  /** Width of the fan if it differs from the row's. */
  fanWidth?: number;
  /** For walkthroughs: the row ignores touches until the fan has been opened and closed once. */
  startsAtRest?: boolean;
}

/**
 * Opens the fan in two steps: the main button moves to the center while the others fade, then it expands into three
 * buttons. `slide` and `spread` run from 0 to 1 during these steps. `state` tells whether the row or the fan accepts
 * touches. During an animation, neither does.
 */
export function useFan({ buttonSize, moodButtonSize, isCentered, closesItself, fanWidth, startsAtRest }: Sizes) {
  const [slide] = useState(() => new Animated.Value(0));
  const [spread] = useState(() => new Animated.Value(0));
  const [timer] = useState(() => ({ id: undefined as ReturnType<typeof setTimeout> | undefined, isOpen: false }));
  const [state, setState] = useState<'row' | 'moving' | 'fan'>(startsAtRest ? 'moving' : 'row');
  const [width, setWidth] = useState(0);
  const [mainX, setMainX] = useState(0);
  useEffect(() => () => clearTimeout(timer.id), [timer]);

  const half = Math.max(0, (fanWidth ?? width) / 2 - moodButtonSize / 2);
  const moodDistance = Math.min(half, MAX_DISTANCE);
  const mainDistance = width && !isCentered ? width / 2 - (mainX + buttonSize / 2) : 0;
  const to = (value: Animated.Value, toValue: number, distance: number) =>
    Animated.timing(value, { toValue, duration: Math.max(0, distance * MS_PER_POINT), ...native });

  const closeIn = (ms: number) => {
    clearTimeout(timer.id);
    timer.id = setTimeout(close, ms);
  };
  const open = (stays = false) => {
    clearTimeout(timer.id);
    timer.isOpen = true;
    setState('moving');
    const steps = [to(slide, 1, mainDistance), Animated.delay(SPREAD_DELAY_MS), to(spread, 1, moodDistance)];
    Animated.sequence(steps).start(({ finished }) => {
      if (!finished) return;
      setState('fan');
      if (closesItself && !stays) closeIn(IDLE_CLOSE_MS);
    });
  };
  const closed = () => EventEmitterManager.emit(null, Constants.TODAY_EVENTS.CLOSE_ITEM_READY);
  function close() {
    // If the fan is already closed, for example after a save, skip the animation, because taps are ignored while it
    // runs.
    if (!timer.isOpen) return closed();
    timer.isOpen = false;
    setState('moving');
    Animated.sequence([to(spread, 0, moodDistance), to(slide, 0, mainDistance)]).start(({ finished }) => {
      if (!finished) return;
      setState('row');
      closed();
    });
  }

  return {
    state,
    open: () => open(),
    openToStay: () => open(true),
    close,
    closeIn,
    onRowLayout: setWidth,
    onMainLayout: setMainX,
    inset: half - moodDistance,
    look: {
      /** Horizontal shift of the main button and everything that moves with it. */
      shift: slide.interpolate({ inputRange: [0, 1], outputRange: [0, mainDistance] }),
      counterShift: slide.interpolate({ inputRange: [0, 1], outputRange: [0, -mainDistance] }),
      others: slide.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }),
      main: spread.interpolate({ inputRange: [0, 0.9, 1], outputRange: [1, 0, 0] }),
      fan: spread.interpolate({ inputRange: [0, 0.9, 1], outputRange: [0, 1, 1] }),
      left: spread.interpolate({ inputRange: [0, 1], outputRange: [moodDistance, 0] }),
      right: spread.interpolate({ inputRange: [0, 1], outputRange: [-moodDistance, 0] }),
      /** The outer buttons start at the size of the main button, which is larger. */
      scale: spread.interpolate({ inputRange: [0, 1], outputRange: [buttonSize / moodButtonSize, 1] }),
    },
  };
}
