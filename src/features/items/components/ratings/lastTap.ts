import { session } from '@/session/session';

/** Waits for the end of a burst of taps and does only what the last one asked for; nothing once the session is over. */
export function lastTap(pauseMs: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (act: () => void) => {
    const sameSession = session.watch();
    clearTimeout(timer);
    timer = setTimeout(() => sameSession() && act(), pauseMs);
  };
}
