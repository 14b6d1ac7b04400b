import { memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, type CSSProperties } from 'react';
import type { CardPagerProps } from './CardPager';
import { usePageFollower } from './pageFollower';
import { turnByDragging } from './turnByDragging';
import { turnByKeys } from './turnByKeys';
import { turnByWheel } from './turnByWheel';

/** Places where the browser lets the pages stop. The pages themselves come and go. */
const Stops = memo(({ count, height }: { count: number; height: number }) =>
  Array.from({ length: count }, (_, index) => <div key={index} style={{ ...STOP, height }} />),
);

export function CardPager({ count, height, keys = false, onIndex, onRest, children, ref }: CardPagerProps) {
  const view = useRef<HTMLDivElement>(null);
  const follower = usePageFollower({ onIndex, onRest });

  useImperativeHandle(ref, () => ({
    goTo: (index, animated) =>
      view.current?.scrollTo({ top: index * height, behavior: animated ? 'smooth' : 'instant' }),
  }));

  useEffect(() => turnByDragging(view.current!), []);
  useEffect(() => turnByWheel(view.current!), []);
  useEffect(() => (keys ? turnByKeys(view.current!) : undefined), [keys]);
  useLayoutEffect(() => {
    if (view.current) view.current.scrollTop = follower.index * height;
  }, [follower, height]);

  return (
    <div ref={view} style={VIEW} onScroll={({ currentTarget }) => follower.moved(currentTarget.scrollTop / height)}>
      <Stops count={count} height={height} />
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
  scrollbarWidth: 'none',
  scrollSnapType: 'y mandatory',
};
const STOP: CSSProperties = { scrollSnapAlign: 'start', scrollSnapStop: 'always' };
