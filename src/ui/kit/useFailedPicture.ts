import { useCallback, useEffect, useState } from 'react';
import { Image } from 'react-native';

const FIRST_DELAY_MS = 5000;
/** Each delay is twice as long as the one before, so the last attempt is after about 20 minutes. */
const MAX_ATTEMPTS = 8;

/** Calls back once the picture can be loaded. Returns a function that cancels this. */
function whenAvailable(url: string, done: () => void) {
  let isWanted = true;
  let timer: ReturnType<typeof setTimeout>;
  const retryLater = (attempt: number) => {
    if (!isWanted || attempt === MAX_ATTEMPTS) return;
    const retry = () =>
      Image.prefetch(url).then(
        () => isWanted && done(),
        () => retryLater(attempt + 1),
      );
    timer = setTimeout(retry, FIRST_DELAY_MS * 2 ** attempt);
  };
  retryLater(0);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}

/**
 * Remembers the URL of a picture that failed to load, until it can be loaded, for example because the device is online
 * again. `reloads` counts how often a failed picture has become available.
 */
export function useFailedPicture() {
  const [{ failed, reloads }, set] = useState<{ failed?: string; reloads: number }>({ reloads: 0 });
  useEffect(() => (failed ? whenAvailable(failed, () => set({ reloads: reloads + 1 })) : undefined), [failed, reloads]);
  const setFailed = useCallback((url: string) => set((known) => ({ ...known, failed: url })), []);
  return { failed, reloads, setFailed };
}
