import { Platform, type FlatList, type ScrollView, type View } from 'react-native';

export type Scrollable = Pick<FlatList, 'getScrollResponder' | 'scrollToOffset'>;

/** React Native's types lack `getInnerViewRef`. */
export type Scroller = ScrollView & { getInnerViewRef(): View | null };

/** Scrolls a list, at most to its end. Only iPhones need this limit: they would scroll on, to an empty page. */
export function scrollWithin(list: Scrollable | null, offset: number, animated = false) {
  if (Platform.OS !== 'ios') return list?.scrollToOffset({ offset: Math.max(0, offset), animated });
  const scroller = list?.getScrollResponder() as unknown as Scroller | undefined;
  scroller?.getInnerViewRef()?.measure((_x, _y, _width, length) =>
    scroller.getNativeScrollRef()?.measure((_left, _top, _inner, inView) => {
      scroller.scrollTo({ y: Math.max(0, Math.min(offset, length - inView)), animated });
    }),
  );
}
