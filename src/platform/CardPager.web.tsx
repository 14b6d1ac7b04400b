import { useEffect, useImperativeHandle, useLayoutEffect, useRef, type CSSProperties } from 'react';
import type { CardPagerProps } from './CardPager';
import { usePageFollower } from './pageFollower';
import { pageMover, type PageMover } from './pageMover';
import { turnByDragging } from './turnByDragging';
import { turnByKeys } from './turnByKeys';
import { turnByWheel } from './turnByWheel';

export function CardPager({ count, index, height, active = false, onIndex, onRest, children, ref }: CardPagerProps) {
  const view = useRef<HTMLDivElement>(null);
  const stops = useRef<HTMLDivElement>(null);
  const mover = useRef<PageMover>(null);
  const follower = usePageFollower({ onIndex, onRest }, index);

  useImperativeHandle(ref, () => ({
    goTo(page, animated) {
      // A pager that is covered by another page has no height and can't scroll.
      if (!view.current?.clientHeight) return follower.moved(Math.min(page, count - 1));
      mover.current?.goTo(page, animated);
      if (!animated && mover.current) follower.moved(mover.current.current());
    },
  }));

  useLayoutEffect(() => {
    const pages = pageMover(view.current!, stops.current!);
    mover.current = pages;
    const ends = [turnByDragging(view.current!, pages), turnByWheel(view.current!, pages), pages.close];
    return () => ends.forEach((end) => end());
  }, []);
  // Scroll to the current page when the view becomes visible again, because the index may have changed in the meantime.
  useLayoutEffect(() => {
    let wasVisible = !!view.current?.clientHeight;
    const observer = new ResizeObserver(([entry]) => {
      const isVisible = !!entry?.contentRect.height;
      if (isVisible && !wasVisible) mover.current?.goTo(follower.index, false);
      wasVisible = isVisible;
    });
    observer.observe(view.current!);
    return () => observer.disconnect();
  }, [follower]);
  useEffect(() => (active && mover.current ? turnByKeys(mover.current) : undefined), [active]);
  // Stay on the same page when pages are added or removed above it.
  useLayoutEffect(() => {
    const added = index - follower.index;
    if (!added) return;
    follower.shift(added);
    mover.current?.shift(added, follower.position);
  }, [follower, index]);
  // Stay on the same page when the height changes.
  useLayoutEffect(() => mover.current?.goTo(follower.index, false), [follower, height]);
  // Add snap points for new pages. Otherwise, the user couldn't scroll past the page that used to be the last one.
  useLayoutEffect(() => mover.current?.hold(), [count]);

  return (
    <div ref={view} style={VIEW} onScroll={({ currentTarget }) => follower.moved(currentTarget.scrollTop / height)}>
      <div style={{ height: count * height }} />
      <div ref={stops} />
      {children}
    </div>
  );
}

const VIEW: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflowX: 'hidden',
  overflowY: 'scroll',
  overscrollBehavior: 'contain',
  overflowAnchor: 'none',
  scrollbarWidth: 'none',
  scrollSnapType: 'y mandatory',
};
