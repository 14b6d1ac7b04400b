import { createContext, useRef } from 'react';
import { Dimensions, ScrollView, type FlatList, type ScrollViewProps, type View } from 'react-native';
import { useStable } from '@/core/useStable';
import type { Scroller } from './list/scrollWithin';

/**
 * Provides a function that scrolls the surrounding list to a view, unless the view is already visible. `covered` is the
 * height of what covers the bottom of the window, such as the keyboard.
 */
export const RevealContext = createContext((_view: View | null, _covered?: number) => {});

/**
 * Heights of the elements that may cover the ends of a page: a bar with tabs at the top, a button or the tab bar at the
 * bottom.
 */
const COVERED = { top: 140, bottom: 100 };

export const revealIn = (list: FlatList | ScrollView | null, view: View | null, covered = COVERED.bottom) =>
  view?.measureInWindow((x, y, _width, height) => {
    const window = Dimensions.get('window');
    const above = y - COVERED.top;
    const below = y + height - (window.height - covered);
    // Ignore a view beside the window: it belongs to a hidden tab, which may contain the same view as the visible one.
    if (x < 0 || x >= window.width || (above >= 0 && below <= 0)) return;
    const scroller = list?.getScrollResponder() as unknown as Scroller | undefined;
    scroller?.getInnerViewRef()?.measureInWindow((_x, top) =>
      scroller.getNativeScrollRef()?.measureInWindow((_left, listTop) => {
        scroller.scrollTo({ y: Math.max(0, listTop - top + (above < 0 ? above : Math.min(above, below))) });
      }),
    );
  });

/** A scroll view that provides `RevealContext` to its content, as `PagedList` does. */
export function RevealingScrollView(props: ScrollViewProps) {
  const scroller = useRef<ScrollView>(null);
  const reveal = useStable((view: View | null, covered?: number) => revealIn(scroller.current, view, covered));
  return (
    <RevealContext value={reveal}>
      <ScrollView keyboardShouldPersistTaps="handled" {...props} ref={scroller} />
    </RevealContext>
  );
}
