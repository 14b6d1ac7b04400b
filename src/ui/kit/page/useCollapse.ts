import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, PanResponder, Platform, type FocusEvent, type LayoutChangeEvent } from 'react-native';
import { useStable } from '@/core/useStable';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { dragArea } from '@/platform/dragArea';
import { followedList } from './followedList';

const TAB_MS = 150;
/** How far the list must be pulled down from the top for the header to reach `MAX_SCALE`, in points. */
const MAX_PULL = 140;
const MAX_SCALE = 1.2;
/** Minimum length of a drag, in points. Shorter ones are taps. */
const SLOP = 8;
/** When the user ends a drag, the list scrolls on. The distance is its final speed multiplied by this time. */
const GLIDE_MS = 250;
const REST_MS = 100;

interface Sizes {
  /** Minimum height of the header, also used until it has been measured. */
  minHeight: number;
  /** Height of the collapsed header: the bar and the tabs. */
  rest: number;
}

/** Returns a focus handler that calls `act` only if the focus came from the keyboard. */
export const whenByKeyboard =
  (act: () => void) =>
  ({ target }: FocusEvent) =>
    void ((target as unknown as Partial<Element>).matches?.(':focus-visible') && act());

/** Collapses a header while the visible list scrolls, and keeps the scroll position of each list. */
export function useCollapse(active: number, count: number, { minHeight, rest }: Sizes) {
  const [measured, setMeasured] = useState<number>();
  const height = Math.max(measured ?? 0, minHeight);
  const distance = height - rest;

  const [slide] = useState(() => new Animated.Value(active));
  const [lists] = useState(() => Array.from({ length: count }, followedList));

  // On phones, the header moves without React. Render it again once the list rests. Otherwise, React Native would expect
  // its buttons in their old place, and ignore a press if the finger moves slightly.
  const [, setRest] = useState(0);
  useEffect(() => {
    if (Platform.OS === 'web') return undefined;
    const { y } = lists[active]!;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const id = y.addListener(({ value }) => {
      clearTimeout(timer);
      timer = setTimeout(() => setRest(Math.max(0, Math.min(value, distance))), REST_MS);
    });
    return () => {
      clearTimeout(timer);
      y.removeListener(id);
    };
  }, [active, distance, lists]);

  const shown = useRef(active);
  useEffect(() => {
    if (shown.current === active) return;
    if (lists[shown.current]!.offset() < distance) ignoreSecondTap(); // the tabs move up
    shown.current = active;
    Animated.timing(slide, { toValue: active, duration: TAB_MS, useNativeDriver: Platform.OS !== 'web' }).start();
    // Collapse the header when the user changes tabs. Lists that are already scrolled past the header keep their
    // position.
    lists.forEach((list) => list.leave(distance));
  }, [active, distance, lists, slide]);

  // Keep the content of scrolled lists in place when the height of the header changes.
  const lastDistance = useRef(distance);
  useLayoutEffect(() => {
    lists.forEach((list) => list.shiftBelow(lastDistance.current, distance - lastDistance.current));
    lastDistance.current = distance;
  }, [distance, lists]);

  // The header's controls cover part of the list, so the list doesn't receive drags that begin on them or mouse wheel
  // events above them. These handlers receive them instead and scroll the list.
  const visible = useStable(() => lists[active]!);
  const [pan] = useState(() => {
    let start = 0;
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => Math.abs(dy) > SLOP && Math.abs(dy) > Math.abs(dx),
      onPanResponderGrant: () => void (start = visible().offset()),
      onPanResponderMove: (_event, { dy }) => visible().scrollTo(start - dy),
      onPanResponderRelease(_event, { dy, vy }) {
        dragArea.swallowClick();
        visible().scrollTo(start - dy - vy * GLIDE_MS, true);
      },
    });
    const onWheel = ({ ctrlKey, deltaX, deltaY }: Record<'deltaX' | 'deltaY', number> & { ctrlKey: boolean }) => {
      if (!ctrlKey && Math.abs(deltaY) > Math.abs(deltaX)) visible().scrollTo(visible().offset() + deltaY);
    };
    return { ...panHandlers, ...(Platform.OS === 'web' && { onWheel }) };
  });

  const { y } = lists[active]!;
  const follow = (inputRange: number[], outputRange: number[]) =>
    y.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  return {
    height,
    distance,
    slide,
    lists,
    /** Scrolls the visible list when the user drags one of the header's controls or turns the mouse wheel above it. */
    pan,
    /** Set this on the collapsible part, so that it expands when keyboard focus returns to it. */
    onFocus: whenByKeyboard(() => lists[active]!.show()),
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      // In browsers, a covered page reports a height of 0.
      if (nativeEvent.layout.height) setMeasured(nativeEvent.layout.height);
    },
    header: {
      transform: [
        { translateY: follow([0, distance], [0, -distance]) },
        { scale: follow([-MAX_PULL, 0], [MAX_SCALE, 1]) },
      ],
    },
    content: {
      opacity: follow([distance / 2, distance], [1, 0]),
      transform: [{ translateY: follow([0, distance], [0, 100]) }],
    },
    title: { opacity: follow([distance / 2, distance], [0, 1]) },
  };
}
