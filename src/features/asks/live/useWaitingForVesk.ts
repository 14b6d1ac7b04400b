import { useEffect, useState } from 'react';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { FIRST_TEXT, GENERAL, TRIVIA } from './waitingLines';

const TEXT_INTERVAL_MS = 10_000;
/** If the companion hasn't answered after this time, it won't. */
const MAX_WAIT_MS = 60_000;

/** Whether an ask is waiting for the companion's first suggestion, and the text that its owner reads meanwhile. */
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
