import { useEffect, useState } from 'react';

/**
 * Returns a function that wraps callbacks, so that an older response can't replace a newer one. Wrap the callback when
 * sending the request: `search(text, newest((error, found) => …))`. `newest.drop()` ignores all pending responses.
 */
export function newestOnly() {
  let turn = 0;
  const newest = <Args extends unknown[]>(callback: (...args: Args) => void) => {
    const mine = ++turn;
    return (...args: Args) => {
      if (mine === turn) callback(...args);
    };
  };
  return Object.assign(newest, { drop: () => void turn++ });
}

/** Like `newestOnly`, but for a component. Also ignores responses after it has unmounted. */
export function useNewestOnly() {
  const [newest] = useState(newestOnly);
  useEffect(() => newest.drop, [newest]);
  return newest;
}
