import { useEffect, useState } from 'react';

export const MAX_WAIT_MS = 500;

/**
 * Returns true if `subject` is taking a long time to load. Pages then show the record that they already have. They
 * don't show it at once, because it may change under the user's finger when the response arrives.
 */
export function useIsLate(subject = '') {
  const [late, setLate] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setLate(subject), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, [subject]);
  return late === subject;
}
