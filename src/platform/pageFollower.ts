import { useEffect, useState } from 'react';

interface Listener {
  /** Called when another page fills most of the view. */
  onIndex(index: number): void;
  /** Called when the pager has stopped on another page. */
  onRest(index: number): void;
}

/** After this time without movement, a page in place counts as resting. No platform reports it reliably. */
const REST_MS = 100;
/** Tolerance, because positions are rounded to pixels. */
const TOLERANCE = 0.01;

/** Determines the current page from scroll positions in pages, and when it has come to rest. */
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
    /** Call it when pages were added or removed above the current one. It doesn't count as a page change. */
    shift(pages: number) {
      rested += pages;
      follower.index += pages;
      follower.position += pages;
    },
    stop: () => clearTimeout(timer),
  };
  return follower;
}

/** Returns the same for a component, starting at `index`. */
export function usePageFollower({ onIndex, onRest }: Listener, index = 0) {
  const [{ newest, follower }] = useState(() => {
    const holder = { listener: { onIndex, onRest } };
    return { newest: holder, follower: pageFollower(holder, index) };
  });
  useEffect(() => void (newest.listener = { onIndex, onRest }));
  useEffect(() => follower.stop, [follower]);
  return follower;
}
