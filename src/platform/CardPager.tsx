import { useEffect, useImperativeHandle, useLayoutEffect, useRef, type ReactNode, type Ref } from 'react';
import { ScrollView } from 'react-native';
import { usePageFollower } from './pageFollower';

export interface CardPagerControls {
  goTo(index: number, animated: boolean): void;
}

export interface CardPagerProps {
  count: number;
  /** The page in view. It stays there when others come or go above it, and only its index changes. */
  index: number;
  /** Height of a page, which is the pager's own. */
  height: number;
  /** Arrow keys turn pages, wherever the focus is. Browsers only. */
  keys?: boolean;
  /** Another page has come to fill most of the view; the move may go on. */
  onIndex(index: number): void;
  /** The pages have come to rest on another one than before. */
  onRest(index: number): void;
  /** Pages, each placed at its index times the height. */
  children: ReactNode;
  ref?: Ref<CardPagerControls>;
}

/** Pages as high as the view, one above the other. They follow the finger, and a fling turns one of them. */
export function CardPager({ count, index, height, onIndex, onRest, children, ref }: CardPagerProps) {
  const scroll = useRef<ScrollView>(null);
  const follower = usePageFollower({ onIndex, onRest }, index);

  useImperativeHandle(ref, () => ({
    goTo(page, animated) {
      scroll.current?.scrollTo({ y: page * height, animated });
      if (!animated) follower.moved(page);
    },
  }));

  // The view itself keeps the page in its place.
  useLayoutEffect(() => follower.shift(index - follower.index), [follower, index]);

  // A turned phone: the same page, at its new place.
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
      onScroll={({ nativeEvent }) => follower.moved(nativeEvent.contentOffset.y / height)}
    >
      {children}
    </ScrollView>
  );
}
