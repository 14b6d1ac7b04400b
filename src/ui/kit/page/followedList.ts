import { Animated, Platform, type NativeScrollEvent, type ScrollViewProps } from 'react-native';
import { scrollWithin, type Scrollable } from '../list/scrollWithin';

/** Properties that a list needs so that the header above it can collapse. */
export interface PageListProps extends Pick<ScrollViewProps, 'onScroll' | 'scrollEventThrottle'> {
  ref(list: Scrollable | null): void;
}

/** Tracks the scroll position of a list for the collapsible header above it. */
export function followedList() {
  const y = new Animated.Value(0);
  let list: Scrollable | null = null;
  let place = 0;
  const props: PageListProps = {
    ref: (shown) => void (list = shown),
    scrollEventThrottle: 10,
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { y } } }], {
      useNativeDriver: Platform.OS !== 'web',
      listener: ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => void (place = nativeEvent.contentOffset.y),
    }),
  };
  return {
    y,
    props,
    offset: () => place,
    scrollTo: (offset: number, animated = false) => scrollWithin(list, offset, animated),
    /** Scrolls to the top. */
    show: () => list?.scrollToOffset({ offset: 0, animated: false }),
    /** Scrolls to an offset unless the list is already further down. */
    leave(minOffset: number) {
      if (place >= minOffset) return;
      y.setValue(minOffset);
      list?.scrollToOffset({ offset: minOffset, animated: false });
    },
    /** Scrolls by `change` if the offset is at least `minOffset`. */
    shiftBelow(minOffset: number, change: number) {
      if (!change || !place || place < minOffset) return;
      place += change;
      y.setValue(place);
      list?.scrollToOffset({ offset: place, animated: false });
    },
  };
}
