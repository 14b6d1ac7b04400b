import { useEffect, useState } from 'react';
import type { Done } from './types';
import { useStable } from './useStable';

/** Loads data when a part of a page is first rendered. Returns undefined until then, and after an error. */
export function useLoadOnce<T>(ask: (done: Done<T>) => void) {
  const [found, setFound] = useState<T>();
  const start = useStable(ask);
  useEffect(() => {
    let isOpen = true;
    start((error, result) => {
      if (isOpen && !error && result) setFound(result);
    });
    return () => void (isOpen = false);
  }, [start]);
  return found;
}
