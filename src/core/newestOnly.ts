import { useEffect, useState } from 'react';

/**
 * Lets only the newest of several requests answer, so that a page never shows an older answer than it did. Wrap each
 * answer at the time of asking: `search(text, newest((error, found) => …))`. `newest.drop()` ignores all that are due.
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

/** The same for a component; what comes after it has gone is ignored too. */
export function useNewestOnly() {
  const [newest] = useState(newestOnly);
  useEffect(() => newest.drop, [newest]);
  return newest;
}
