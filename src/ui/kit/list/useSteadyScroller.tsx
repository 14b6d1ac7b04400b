import { useLayoutEffect, useState, type RefObject } from 'react';
import { Platform, ScrollView, type FlatList, type ScrollViewProps } from 'react-native';
import { scrollWithin } from './scrollWithin';

/** Keeps the visible rows in place when new ones appear above, except at the top. Most browsers do this on their own. */
export const KEEP_POSITION = { minIndexForVisible: 0, autoscrollToTopThreshold: 50 };

/** A list that hasn't moved for this long has come to rest. */
const REST_MS = 100;

/**
 * Returns a `renderScrollComponent` that corrects two flaws of `maintainVisibleContentPosition` on phones:
 *
 * - It ignores the list's header, which therefore jumps when it grows or when a row is added below it.
 * - On iPhones, the list scrolls far away if the first visible row is removed, because React Native reuses its view for
 *   something else and then follows that. This also happens when rows replace the placeholders.
 */
export function useSteadyScroller(list: RefObject<FlatList | null>, { length = 0, hasHeader = false }) {
  const [{ place, draw, drawWithHeader }] = useState(() => {
    // A list that opens with rows hasn't replaced any, and its page may scroll it right away.
    const last = { offset: 0, movedAt: -Infinity, length: -1 };
    const scroller = (props: ScrollViewProps) => (
      <ScrollView
        {...props}
        onScroll={(event) => {
          last.offset = event.nativeEvent.contentOffset.y;
          last.movedAt = performance.now();
          props.onScroll?.(event);
        }}
      />
    );
    return {
      place: last,
      draw: scroller,
      drawWithHeader: (props: ScrollViewProps) => scroller({ ...props, maintainVisibleContentPosition: KEEP_POSITION }),
    };
  });
  useLayoutEffect(() => {
    const isShorter = !place.length || length < place.length;
    place.length = length;
    const isMoving = performance.now() - place.movedAt < REST_MS;
    if (Platform.OS !== 'ios' || !length || !isShorter || isMoving) return undefined;
    const { offset } = place;
    const frame = requestAnimationFrame(() => scrollWithin(list.current, offset));
    return () => cancelAnimationFrame(frame);
  }, [list, place, length]);
  if (Platform.OS === 'web') return undefined;
  return hasHeader ? drawWithHeader : draw;
}
