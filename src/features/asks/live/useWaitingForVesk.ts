import { useEffect, useState } from 'react';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { FIRST, GENERAL, TRIVIA } from './waitingLines';

const LINE_MS = 10_000;
/** Whoever has waited for so long gets no answer any more. */
const PATIENCE_MS = 60_000;

/** Whether an ask still waits for its first answer from the companion, and what that says meanwhile to its owner. */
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
