import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform, type FocusEvent, type LayoutChangeEvent } from 'react-native';
import { followedList } from './followedList';

const TAB_MS = 150;
/** How far a pull stretches the header, and to what size. */
const PULL = 140;
const STRETCHED = 1.2;

interface Sizes {
  /** Of the header, until it has been measured. */
  least: number;
  /** What stays of it: the bar and the tabs. */
  rest: number;
}

/** Hears that the Tab key has come to something, not that it was touched. */
export const whenByKeyboard =
  (act: () => void) =>
  ({ target }: FocusEvent) =>
    void ((target as unknown as Partial<Element>).matches?.(':focus-visible') && act());

/** Moves a header with the list that is shown, and remembers where each of the lists stands. */
export function useCollapse(active: number, count: number, { least, rest }: Sizes) {
  const [measured, setMeasured] = useState<number>();
  const height = Math.max(measured ?? 0, least);
  const distance = height - rest;

  const [slide] = useState(() => new Animated.Value(active));
  const [lists] = useState(() => Array.from({ length: count }, followedList));

  const shown = useRef(active);
  useEffect(() => {
    if (shown.current === active) return;
    shown.current = active;
    Animated.timing(slide, { toValue: active, duration: TAB_MS, useNativeDriver: Platform.OS !== 'web' }).start();
    // The header stays small from one list to the next; a list that was read further down keeps its place.
    lists.forEach((list) => list.leave(distance));
  }, [active, distance, lists, slide]);

  // The header grows with its text. A list that has been scrolled past it keeps what it shows in place.
  const lastDistance = useRef(distance);
  useLayoutEffect(() => {
    lists.forEach((list) => list.shiftBelow(lastDistance.current, distance - lastDistance.current));
    lastDistance.current = distance;
  }, [distance, lists]);

  const { y } = lists[active]!;
  const follow = (inputRange: number[], outputRange: number[]) =>
    y.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
  return {
    height,
    distance,
    slide,
    lists,
    /** Of what goes away: whoever comes back to it by keyboard sees it again. */
    onFocus: whenByKeyboard(() => lists[active]!.show()),
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      // A page that another one covers has no height in a browser.
      if (nativeEvent.layout.height) setMeasured(nativeEvent.layout.height);
    },
    header: {
      transform: [{ translateY: follow([0, distance], [0, -distance]) }, { scale: follow([-PULL, 0], [STRETCHED, 1]) }],
    },
    content: {
      opacity: follow([distance / 2, distance], [1, 0]),
      transform: [{ translateY: follow([0, distance], [0, 100]) }],
    },
    title: { opacity: follow([distance / 2, distance], [0, 1]) },
  };
}
