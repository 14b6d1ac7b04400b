import { createContext, useRef } from 'react';
import { Dimensions, ScrollView, type FlatList, type ScrollViewProps, type View } from 'react-native';
import { useStable } from '@/core/useStable';

/** Scrolls the surrounding list if the end of a view lies below the visible area. */
export const RevealContext = createContext((_view: View | null) => {});

/** Height of what may float above the end of a page, such as a button or the tab bar. */
const COVERED_HEIGHT = 100;

/** React Native's types lack these methods. */
type Scroller = ScrollView & { getInnerViewRef(): View | null };

export const revealIn = (list: FlatList | ScrollView | null, view: View | null) =>
  view?.measureInWindow((x, y, _width, height) => {
    const window = Dimensions.get('window');
    const end = window.height - COVERED_HEIGHT;
    // The hidden tab of a page, which may contain the same view, lies beside the window.
    if (x < 0 || x >= window.width || y + height <= end) return;
    const scroller = list?.getScrollResponder() as unknown as Scroller | undefined;
    scroller?.getInnerViewRef()?.measureInWindow((_x, top) =>
      scroller.getNativeScrollRef()?.measureInWindow((_left, listTop, _listWidth, listHeight) => {
        const visible = Math.min(listHeight, end - listTop);
        scroller.scrollTo({ y: y + height - top - visible });
      }),
    );
  });

/** A scroll view whose content can use `RevealContext`. A `PagedList` is one, too. */
export function RevealingScrollView(props: ScrollViewProps) {
  const scroller = useRef<ScrollView>(null);
  const reveal = useStable((view: View | null) => revealIn(scroller.current, view));
  return (
    <RevealContext value={reveal}>
      <ScrollView {...props} ref={scroller} />
    </RevealContext>
  );
}
