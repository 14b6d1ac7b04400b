import { useEffect, useState } from 'react';

/** For buttons that remove a row: a double tap would also remove the next one, which moves up. */
export const DOUBLE_TAP_MS = 300;

type Press<Args extends unknown[]> = (...args: Args) => void | Promise<unknown>;

/**
 * Ignores double taps: runs the first press immediately and ignores presses within `ms` of the previous one. If `press`
 * returns a promise, also ignores presses until it has settled.
 */
export function pressGuard<Args extends unknown[]>(press: Press<Args>, ms = 500) {
  let last = -Infinity;
  let busy = false;
  return (...args: Args) => {
    const now = performance.now(); // not the system time, which may be set back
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

/** Like `pressGuard`, but for a component. Always calls the latest `press`. */
export function usePressGuard<Args extends unknown[]>(press: Press<Args>, ms?: number) {
  const [guard] = useState(() => {
    const newest = { press };
    return { newest, run: pressGuard<Args>((...args) => newest.press(...args), ms) };
  });
  useEffect(() => void (guard.newest.press = press));
  return guard.run;
}
