import { useEffect, useState } from 'react';
import type { Done } from './types';
import { useStable } from './useStable';

/** What a part of a page asks for when it is first drawn. Nothing until that is there, and for good when it can't be had. */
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
