import { useEffect, useState } from 'react';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { FIRST_TEXT, GENERAL, TRIVIA } from './waitingLines';

const TEXT_INTERVAL_MS = 10_000;
/** After this time, the app no longer expects an answer from the companion. */
const MAX_WAIT_MS = 60_000;

/**
 * Returns whether an ask is waiting for the companion's first suggestion, and a text for its owner to read in the
 * meantime.
 */
export function useWaitingForVesk(ask: Ask, category: string, isOwner: boolean) {
  const { askStore } = useStores();
  const [veskSaying, setVeskSaying] = useState(FIRST_TEXT);
  const [hasGivenUp, setGivenUp] = useState(false);
  const waitingForVesk = !!ask.veskItUp && ask.open !== false && !ask.suggestions?.length && !hasGivenUp;

  useEffect(() => {
    if (!isOwner || !waitingForVesk) return undefined;
    void askStore.checkForVeskSuggestions(ask._id);
    const lines = [...GENERAL, ...(TRIVIA[category] ?? [])];
    const timer = setInterval(() => setVeskSaying(lines[Math.floor(Math.random() * lines.length)]!), TEXT_INTERVAL_MS);
    const end = setTimeout(() => setGivenUp(true), MAX_WAIT_MS);
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [askStore, ask._id, category, isOwner, waitingForVesk]);

  return { waitingForVesk, veskSaying };
}
