import { useCallback, useEffect, useState } from 'react';
import { Image } from 'react-native';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';

const FIRST_DELAY_MS = 5000;
const MAX_DELAY_MS = 40_000;
/** The last attempt is after about 20 minutes. */
const MAX_ATTEMPTS = 32;

/**
 * Calls back once the picture can be loaded. Retries regularly, and immediately when the user returns to the app or is
 * online again. A higher `firstAttempt` means longer delays. Returns a function that cancels the retries.
 */
function whenAvailable(url: string, firstAttempt: number, done: () => void) {
  let isWanted = true;
  let timer: ReturnType<typeof setTimeout>;
  const retry = (attempt: number) =>
    void Image.prefetch(url).then(
      () => isWanted && done(),
      () => retryLater(attempt + 1),
    );
  const retryLater = (attempt: number) => {
    clearTimeout(timer);
    if (!isWanted || attempt >= MAX_ATTEMPTS) return;
    timer = setTimeout(() => retry(attempt), Math.min(FIRST_DELAY_MS * 2 ** attempt, MAX_DELAY_MS));
  };
  retryLater(firstAttempt);
  const subscription = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, () => {
    clearTimeout(timer);
    retry(firstAttempt);
  });
  return () => {
    isWanted = false;
    clearTimeout(timer);
    subscription.remove();
  };
}

/**
 * Remembers the URL of a picture that failed to load, until it can be loaded, for example because the device is online
 * again. `reloads` then increases: use it as a `key`, so that the picture is loaded again.
 */
export function useFailedPicture() {
  const [{ failed, reloads }, set] = useState<{ failed?: string; reloads: number }>({ reloads: 0 });
  useEffect(() => {
    if (!failed) return undefined;
    // A picture that can be downloaded but not displayed fails after each reload, so wait longer each time.
    return whenAvailable(failed, reloads, () => set({ reloads: reloads + 1 }));
  }, [failed, reloads]);
  const setFailed = useCallback((url: string) => set((known) => ({ ...known, failed: url })), []);
  return { failed, reloads, setFailed };
}
