import { useInsertionEffect, useState } from 'react';

/**
 * Returns a function that never changes but calls the latest `act`, for effects, timers and lists. Don't use React's
 * `useEffectEvent` instead: in an `observer`, it keeps calling the first `act` (react/react#34818, fixed in 19.3).
 */
export function useStable<Args extends unknown[], Result>(act: (...args: Args) => Result) {
  const [{ newest, stable }] = useState(() => {
    const newest = { act };
    return { newest, stable: (...args: Args) => newest.act(...args) };
  });
  useInsertionEffect(() => void (newest.act = act));
  return stable;
}
