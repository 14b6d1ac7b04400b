import { useEffect, useState } from 'react';

type Press<Args extends unknown[]> = (...args: Args) => void | Promise<unknown>;

/**
 * Makes a double tap do a thing once: the first press acts at once, further ones within `ms` of the one before do
 * nothing. When the press returns a promise, presses do nothing until it has settled either.
 */
export function pressGuard<Args extends unknown[]>(press: Press<Args>, ms = 500) {
  let last = -Infinity;
  let busy = false;
  return (...args: Args) => {
    const now = performance.now(); // no clock: the user may set that back
    const isRepeat = now - last < ms;
    last = now;
    if (isRepeat || busy) return;
    const work = press(...args);
    if (!work) return;
    busy = true;
    const free = () => void (busy = false);
    work.then(free, free);
  };
}

/** The same for a component: the guard outlives each drawing, and the newest `press` is the one that acts. */
export function usePressGuard<Args extends unknown[]>(press: Press<Args>, ms?: number) {
  const [guard] = useState(() => {
    const newest = { press };
    return { newest, run: pressGuard<Args>((...args) => newest.press(...args), ms) };
  });
  useEffect(() => void (guard.newest.press = press));
  return guard.run;
}
