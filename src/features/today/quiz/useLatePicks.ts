import { useEffect, useState } from 'react';
import { session } from '@/session/session';

const MISTAKE_MS = 4000;

/**
 * Delays what a pick does, so that users can take back a title that they tapped by mistake. Runs it earlier if the page
 * closes, or when `finish` is called.
 */
export function useLatePicks() {
  const [picks] = useState(() => {
    const waiting = new Map<string, () => void>();
    return {
      add(id: string, act: () => void) {
        const run = session.unlessEnded(() => {
          if (waiting.get(id) !== run) return;
          waiting.delete(id);
          act();
        });
        waiting.set(id, run);
        setTimeout(run, MISTAKE_MS);
      },
      drop: (id: string) => void waiting.delete(id),
      finish: () => waiting.forEach((run) => run()),
    };
  });
  useEffect(() => picks.finish, [picks]);
  return picks;
}
