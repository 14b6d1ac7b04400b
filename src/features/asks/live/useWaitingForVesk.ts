import { useEffect, useState } from 'react';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { FIRST, GENERAL, TRIVIA } from './waitingLines';

const LINE_MS = 10_000;
/** If the companion hasn't answered by now, it won't. */
const PATIENCE_MS = 60_000;

/** Whether an ask is waiting for the companion's first suggestion, and the text that its owner reads meanwhile. */
export function useWaitingForVesk(ask: Ask, category: string, isOwner: boolean) {
  const { askStore } = useStores();
  const [veskSaying, say] = useState(FIRST);
  const [isSilent, setSilent] = useState(false);
  const waitingForVesk = !!ask.veskItUp && ask.open !== false && !ask.suggestions?.length && !isSilent;

  useEffect(() => {
    if (!isOwner || !waitingForVesk) return undefined;
    void askStore.checkForVeskSuggestions(ask._id);
    const lines = [...GENERAL, ...(TRIVIA[category] ?? [])];
    const timer = setInterval(() => say(lines[Math.floor(Math.random() * lines.length)]!), LINE_MS);
    const end = setTimeout(() => setSilent(true), PATIENCE_MS);
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [askStore, ask._id, category, isOwner, waitingForVesk]);

  return { waitingForVesk, veskSaying };
}
