import { memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, type CSSProperties } from 'react';
import type { CardPagerProps } from './CardPager';
import { pageFollower } from './pageFollower';
import { turnByDragging } from './turnByDragging';
import { turnByKeys } from './turnByKeys';

/** Places where the browser lets the pages stop. The pages themselves come and go. */
const Stops = memo(({ count, height }: { count: number; height: number }) =>
  Array.from({ length: count }, (_, index) => <div key={index} style={{ ...STOP, height }} />),
);

export function CardPager({ count, height, keys = false, onIndex, onRest, children, ref }: CardPagerProps) {
  const view = useRef<HTMLDivElement>(null);
  const newest = useRef({ onIndex, onRest });
  useEffect(() => void (newest.current = { onIndex, onRest }));
  const follower = useRef<ReturnType<typeof pageFollower>>(null);
  follower.current ??= pageFollower(newest);

  useImperativeHandle(ref, () => ({
    goTo: (index, animated) =>
      view.current?.scrollTo({ top: index * height, behavior: animated ? 'smooth' : 'instant' }),
  }));

  useEffect(() => () => follower.current?.stop(), []);
  useEffect(() => turnByDragging(view.current!), []);
  useEffect(() => (keys ? turnByKeys(view.current!) : undefined), [keys]);
  useLayoutEffect(() => {
    if (view.current) view.current.scrollTop = (follower.current?.index ?? 0) * height;
  }, [height]);

  return (
    <div
      ref={view}
      style={VIEW}
      onScroll={({ currentTarget }) => follower.current?.moved(currentTarget.scrollTop / height)}
    >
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
