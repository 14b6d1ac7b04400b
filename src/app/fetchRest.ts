import { useEffect, useState } from 'react';
import { KVLogger } from '@/core/KVLogger';
import { updates } from '@/platform/updates';
import type * as Rest from './rest';

let here: typeof Rest | undefined;

/** After an update the server may have no code for the version that is running. */
const renew = async () => {
  if (await updates.fetch()) await updates.restart();
};

/**
 * All that the first screens do without: `rest.ts` and what it names. In a browser it is a script of its own, which is
 * fetched while the first one starts.
 */
export const rest = {
  /** Undefined until it has come. */
  get here() {
    return here;
  },

  async fetch() {
    const fetched = await import('./rest');
    if (!here) fetched.connectRest();
    return (here = fetched);
  },

  /** Does a thing with the rest of the app: at once when it is here. */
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

/** The rest of the app for a component that cannot draw without it; fetched if need be. */
export function useRest() {
  const [, setReady] = useState(!!here);
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    if (here || failed) return;
    let open = true;
    rest.fetch().then(
      () => open && setReady(true),
      () => open && setFailed(true),
    );
    return () => void (open = false);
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
