import { useInsertionEffect, useState } from 'react';

/**
 * A function that stays the same and always runs the newest `act`: for effects, timers and lists that take a handler
 * once. React's own `useEffectEvent` keeps the first one in an `observer` (react/react#34818, mended in 19.3).
 */
export function useStable<Args extends unknown[], Result>(act: (...args: Args) => Result) {
  const [{ newest, stable }] = useState(() => {
    const newest = { act };
    return { newest, stable: (...args: Args) => newest.act(...args) };
  });
  useInsertionEffect(() => void (newest.act = act));
  return stable;
}
