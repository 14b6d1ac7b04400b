import { useEffect, useState } from 'react';
import { GRACE_MS } from '@/platform/doubleTaps';

/**
 * For something that appears by itself and covers only part of the screen. Returns false for a moment after `shown` has
 * changed, then true. Let presses through while it is false, because the user was about to press what is below.
 */
export function useGrace(shown: unknown) {
  const [seen, setSeen] = useState<unknown>();
  useEffect(() => {
    const timer = setTimeout(() => setSeen(() => shown), GRACE_MS);
    return () => clearTimeout(timer);
  }, [shown]);
  return seen === shown;
}
