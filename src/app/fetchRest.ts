import { useEffect, useState } from 'react';
import { KVLogger } from '@/core/KVLogger';
import { updates } from '@/platform/updates';
import type * as Rest from './rest';

let here: typeof Rest | undefined;

/** How long a screen waits for its code before it offers to try again. */
const LOAD_TIMEOUT_MS = 15_000;

/** Restarts the app if there is an update, because the server may no longer have the code of the running version. */
const renew = async () => {
  if (await updates.fetch()) await updates.restart();
};

/**
 * Everything that the first screens don't need: `rest.ts` and its imports. In browsers it is a second script, which
 * loads while the first one starts.
 */
export const rest = {
  /** The exports of `rest.ts`, or undefined until it has loaded. */
  get here() {
    return here;
  },

  async fetch() {
    const fetched = await import('./rest');
    if (!here) fetched.connectRest();
    return (here = fetched);
  },

  /** Calls `work` with the rest of the app, immediately if it has loaded. */
  use(work: (all: typeof Rest) => void) {
    if (here) work(here);
    else {
      rest.fetch().then(work, (error) => {
        KVLogger.logError(error);
        return renew();
      });
    }
  },
};

/** Loads the rest of the app if necessary. `all` is undefined until it has loaded. */
export function useRest() {
  const [, setReady] = useState(!!here);
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    if (here || failed) return;
    const fail = () => setFailed(true);
    const timer = setTimeout(fail, LOAD_TIMEOUT_MS);
    // If the code arrives after the timeout, display the screen without waiting for the user to retry.
    rest
      .fetch()
      .then(() => setReady(true), fail)
      .finally(() => clearTimeout(timer));
    return () => clearTimeout(timer);
  }, [failed]);

  return {
    all: here,
    failed,
    onRetry() {
      setFailed(false);
      void renew();
    },
  };
}
