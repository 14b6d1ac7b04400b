import { Animated, Platform, type FlatList, type NativeScrollEvent, type ScrollViewProps } from 'react-native';

/** What a list needs to move the header above it. */
export interface PageListProps extends Pick<ScrollViewProps, 'onScroll' | 'scrollEventThrottle'> {
  ref(list: FlatList | null): void;
}

/** A list whose place is known, for the header that moves with it. */
export function followedList() {
  const y = new Animated.Value(0);
  let list: FlatList | null = null;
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
    /** Goes back to its start. */
    show: () => list?.scrollToOffset({ offset: 0, animated: false }),
    /** Goes to a place unless the list has been read further than that. */
    leave(least: number) {
      if (place >= least) return;
      y.setValue(least);
      list?.scrollToOffset({ offset: least, animated: false });
    },
    /** Scrolls on by `change` if the list stands at `least` or below. */
    shiftBelow(least: number, change: number) {
      if (!change || !place || place < least) return;
      place += change;
      y.setValue(place);
      list?.scrollToOffset({ offset: place, animated: false });
    },
  };
}
