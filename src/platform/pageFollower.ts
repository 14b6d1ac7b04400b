import { useEffect, useState } from 'react';

interface Listener {
  onIndex(index: number): void;
  onRest(index: number): void;
}

/** Once a page is in place and hasn't moved for this long, scrolling has ended. No platform reports this reliably. */
const REST_MS = 100;
/**
 * A page counts as in place if it is at most this far off, as a fraction of its size. Needed because scroll positions
 * are rounded to pixels.
 */
export const TOLERANCE = 0.01;

/** Derives the current page from scroll positions (in pages). Reports when it changes and when scrolling stops. */
export function pageFollower(newest: { listener: Listener }, index = 0) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let rested = index;
  const follower = {
    index,
    position: index,
    moved(position: number) {
      const page = Math.max(0, Math.round(position));
      follower.position = position;
      if (page !== follower.index) {
        follower.index = page;
        newest.listener.onIndex(page);
      }
      clearTimeout(timer);
      if (Math.abs(position - page) > TOLERANCE || page === rested) return;
      timer = setTimeout(() => {
        rested = follower.index;
        newest.listener.onRest(rested);
      }, REST_MS);
    },
    /** Call this after pages have been added or removed above the current one. It doesn't count as a page change. */
    shift(pages: number) {
      rested += pages;
      follower.index += pages;
      follower.position += pages;
    },
    stop: () => clearTimeout(timer),
  };
  return follower;
}

export function usePageFollower({ onIndex, onRest }: Listener, index = 0) {
  const [{ newest, follower }] = useState(() => {
    const holder = { listener: { onIndex, onRest } };
    return { newest: holder, follower: pageFollower(holder, index) };
  });
  useEffect(() => void (newest.listener = { onIndex, onRest }));
  useEffect(() => follower.stop, [follower]);
  return follower;
}
