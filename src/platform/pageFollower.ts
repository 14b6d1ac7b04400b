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
export function pageFollower(newest: { listener: Listener }) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let rested = 0;
  const follower = {
    index: 0,
    moved(position: number) {
      const index = Math.max(0, Math.round(position));
      if (index !== follower.index) {
        follower.index = index;
        newest.listener.onIndex(index);
      }
      clearTimeout(timer);
      if (Math.abs(position - index) > IN_PLACE || index === rested) return;
      timer = setTimeout(() => {
        rested = index;
        newest.listener.onRest(index);
      }, STILL_MS);
    },
    stop: () => clearTimeout(timer),
  };
  return follower;
}

/** The same for a component. */
export function usePageFollower({ onIndex, onRest }: Listener) {
  const [{ newest, follower }] = useState(() => {
    const holder = { listener: { onIndex, onRest } };
    return { newest: holder, follower: pageFollower(holder) };
  });
  useEffect(() => void (newest.listener = { onIndex, onRest }));
  useEffect(() => follower.stop, [follower]);
  return follower;
}
