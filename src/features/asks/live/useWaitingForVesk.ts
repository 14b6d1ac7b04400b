import { useEffect, useState } from 'react';
import type { Ask } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { FIRST_TEXT, GENERAL, TRIVIA } from './waitingLines';

const TEXT_INTERVAL_MS = 10_000;
/** After this time, the app no longer expects suggestions from Vesk, the built-in assistant. */
const MAX_WAIT_MS = 60_000;
/**
 * For each ask, the time at which the app began waiting. Leaving the ask and opening it again doesn't restart the wait.
 */
const starts = new Map<string, number>();
const waitLeft = (askId: string) => (starts.get(askId) ?? Date.now()) + MAX_WAIT_MS - Date.now();
/**
 * Maximum age of an ask that may still be waiting for an answer. Much longer than `MAX_WAIT_MS`, because the device's
 * clock may be wrong.
 */
const MAX_AGE_MS = 3_600_000;
const isOld = ({ createDate }: Ask) => !!createDate && Date.now() - Date.parse(createDate) > MAX_AGE_MS;

/**
 * Returns whether an ask is waiting for Vesk's first suggestion, and a message for its owner to read in the meantime.
 */
export function useWaitingForVesk(ask: Ask, category: string, isOwner: boolean) {
  const { askStore } = useStores();
  const [veskSaying, setVeskSaying] = useState(FIRST_TEXT);
  const [hasGivenUp, setGivenUp] = useState(() => waitLeft(ask._id) <= 0);
  const isExpected = !!ask.veskItUp && ask.open !== false && !isOld(ask);
  const waitingForVesk = isExpected && !ask.suggestions?.length && !hasGivenUp;

  useEffect(() => {
    if (!isOwner || !waitingForVesk) return undefined;
    if (!starts.has(ask._id)) starts.set(ask._id, Date.now());
    void askStore.checkForVeskSuggestions(ask._id);
    const lines = [...GENERAL, ...(TRIVIA[category] ?? [])];
    const timer = setInterval(() => setVeskSaying(lines[Math.floor(Math.random() * lines.length)]!), TEXT_INTERVAL_MS);
    const end = setTimeout(() => setGivenUp(true), waitLeft(ask._id));
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [askStore, ask._id, category, isOwner, waitingForVesk]);

  return { waitingForVesk, veskSaying };
}
