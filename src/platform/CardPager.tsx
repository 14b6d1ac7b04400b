import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type ReactNode, type Ref } from 'react';
import { Platform, ScrollView } from 'react-native';
import { TOLERANCE, usePageFollower } from './pageFollower';

export interface CardPagerControls {
  goTo(index: number, animated: boolean): void;
}

export interface CardPagerProps {
  count: number;
  /** The current page. If pages are added or removed above it, the page stays in view and only its index changes. */
  index: number;
  height: number;
  /**
   * Whether the pager is in front. If so, the arrow keys turn its pages in browsers, unless the focused element uses
   * them.
   */
  active?: boolean;
  /** Called when another page fills most of the view, possibly while the pager is still moving. */
  onIndex(index: number): void;
  /** Called when the pager has stopped on another page. */
  onRest(index: number): void;
  /** The pages, each positioned at its index times the height. */
  children: ReactNode;
  ref?: Ref<CardPagerControls>;
}

/** Time that the scroll view needs to update its layout after pages have been added or removed. */
const LAYOUT_MS = 100;
/** If the pager stands still for this long without being dragged, it isn't about to snap by itself. */
const SNAP_DELAY_MS = 300;

/** A vertical pager with full-height pages. A fling turns one page. */
export function CardPager({ count, index, height, active, onIndex, onRest, children, ref }: CardPagerProps) {
  const scroll = useRef<ScrollView>(null);
  const follower = usePageFollower({ onIndex, onRest }, index);
  const [drag] = useState(() => ({ isActive: false, timer: undefined as ReturnType<typeof setTimeout> | undefined }));
  const isSettling = useRef(false);

  useImperativeHandle(ref, () => ({
    goTo(page, animated) {
      isSettling.current = false;
      scroll.current?.scrollTo({ y: page * height, animated });
      if (!animated) follower.moved(page);
    },
  }));

  // When pages are added or removed above the current one, the scroll view itself keeps it in view, so only the index
  // has to be updated.
  useLayoutEffect(() => follower.shift(index - follower.index), [follower, index]);

  // If the page in view was removed, iPhones scroll to a random place, because React Native reuses its view for another
  // page and follows that. Ignore this until the pager has settled.
  useLayoutEffect(() => {
    isSettling.current = !drag.isActive && Math.abs(follower.position - follower.index) < TOLERANCE;
  }, [follower, drag, count]);

  // If the page in view was removed, for example while another screen was in front, the scroll view doesn't move by
  // itself.
  useEffect(() => {
    const settle = () => {
      isSettling.current = false;
      const isResting = Math.abs(follower.position - follower.index) < TOLERANCE;
      if (isResting) scroll.current?.scrollTo({ y: follower.index * height, animated: false });
    };
    const timer = setTimeout(settle, LAYOUT_MS);
    return () => clearTimeout(timer);
  }, [follower, count, height, active]);

  // On Android, a page's own scroll view also moves the pager when it reaches its end, but then the pager doesn't snap.
  useEffect(() => () => clearTimeout(drag.timer), [drag]);
  const snapLater = () => {
    clearTimeout(drag.timer);
    if (Platform.OS !== 'android' || drag.isActive) return;
    drag.timer = setTimeout(() => {
      const isBetweenPages = Math.abs(follower.position - follower.index) > TOLERANCE;
      if (isBetweenPages) scroll.current?.scrollTo({ y: follower.index * height, animated: true });
    }, SNAP_DELAY_MS);
  };

  // Scroll to the same page again when the height changes, for example when the device rotates.
  useEffect(() => scroll.current?.scrollTo({ y: follower.index * height, animated: false }), [follower, height]);

  return (
    <ScrollView
      ref={scroll}
      snapToInterval={height}
      disableIntervalMomentum
      decelerationRate="fast"
      showsVerticalScrollIndicator={false}
      scrollsToTop={false}
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      scrollEventThrottle={16}
      contentContainerStyle={{ height: count * height }}
      onScrollBeginDrag={() => {
        isSettling.current = false;
        drag.isActive = true;
        clearTimeout(drag.timer);
      }}
      onScrollEndDrag={() => {
        drag.isActive = false;
        snapLater();
      }}
      onScroll={({ nativeEvent }) => {
        if (isSettling.current) return;
        follower.moved(nativeEvent.contentOffset.y / height);
        snapLater();
      }}
    >
      {children}
    </ScrollView>
  );
}
