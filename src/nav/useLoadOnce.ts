import { useEffect, useState } from 'react';
import type { Done } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useRetryOnReturn } from './useReturn';

/**
 * Loads data when the component is mounted. Returns undefined until it has loaded. After an error, retries when the
 * user returns.
 */
export function useLoadOnce<T>(ask: (done: Done<T>) => void) {
  const [found, setFound] = useState<T>();
  const [hasFailed, setFailed] = useState(false);
  const load = useStable(() => {
    let isOpen = true;
    setFailed(false);
    ask((error, result) => {
      if (!isOpen) return;
      if (error) setFailed(true);
      else if (result) setFound(result);
    });
    return () => void (isOpen = false);
  });
  useEffect(load, [load]);
  useRetryOnReturn(hasFailed ? load : undefined);
  return found;
}
