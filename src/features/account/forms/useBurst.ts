import { useEffect, useState } from 'react';

const BURST_MS = 200;

/**
 * Takes presses that follow within 200 ms of each other for two: `first` acts at once, and `repeated` hears of all the
 * others together when they have ended.
 */
export function useBurst(first: () => void, repeated: () => void) {
  const [{ newest, press }] = useState(() => {
    const handlers = { first, repeated };
    let last = -Infinity;
    let timer: ReturnType<typeof setTimeout>;
    const run = () => {
      const now = performance.now(); // no clock: the user may set that back
      const isRepeat = now - last < BURST_MS;
      last = now;
      if (!isRepeat) return handlers.first();
      clearTimeout(timer);
      timer = setTimeout(() => handlers.repeated(), BURST_MS);
    };
    return { newest: handlers, press: run };
  });
  useEffect(() => void Object.assign(newest, { first, repeated }));
  return press;
}
