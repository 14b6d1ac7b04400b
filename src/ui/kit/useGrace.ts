import { useEffect, useState } from 'react';
import { GRACE_MS } from '@/platform/doubleTaps';

/**
 * For something that appears by itself and covers only part of the screen. Returns false for a moment after `shown` has
 * changed, then true. Let presses through while it is false, because the user may have been about to press something
 * below it.
 */
export function useGrace(shown: unknown) {
  const [seen, setSeen] = useState<unknown>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen(() => shown), GRACE_MS);
    return () => clearTimeout(timer);
  }, [shown]);
  return seen === shown;
}
