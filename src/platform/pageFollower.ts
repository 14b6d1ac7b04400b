import { useEffect, useState } from 'react';

interface Listener {
  /** Another page has come to fill most of the view. */
  onIndex(index: number): void;
  /** The pages have come to rest on another one than before. */
  onRest(index: number): void;
}

/** Without movement for this long, pages that stand in place are at rest. No platform tells it reliably. */
const STILL_MS = 100;
/** Screens round positions to their own pixels. */
const IN_PLACE = 0.01;

/** Works out from scroll positions, counted in pages, which page is in view and when it has come to rest. */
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
      if (Math.abs(position - page) > IN_PLACE || page === rested) return;
      timer = setTimeout(() => {
        rested = follower.index;
        newest.listener.onRest(rested);
      }, STILL_MS);
    },
    /** So many pages have come above the one in view, or gone: nobody has turned one. */
    shift(pages: number) {
      rested += pages;
      follower.index += pages;
      follower.position += pages;
    },
    stop: () => clearTimeout(timer),
  };
  return follower;
}

/** The same for a component that begins at this page. */
export function usePageFollower({ onIndex, onRest }: Listener, index = 0) {
  const [{ newest, follower }] = useState(() => {
    const holder = { listener: { onIndex, onRest } };
    return { newest: holder, follower: pageFollower(holder, index) };
  });
  useEffect(() => void (newest.listener = { onIndex, onRest }));
  useEffect(() => follower.stop, [follower]);
  return follower;
}
