import { useEffect, useRef } from 'react';
import { useStores } from '@/features/stores/StoreContext';

/** An ask is loaded anew no more often than this. */
const FRESH_MS = 5 * 60_000;

/** Loads an ask anew when its card comes into view. */
export function useFreshAsk(askId: string | undefined, active: boolean) {
  const { askStore } = useStores();
  const last = useRef({ of: askId, at: -Infinity });
  useEffect(() => {
    const now = Date.now();
    if (!active || !askId || (last.current.of === askId && now - last.current.at < FRESH_MS)) return;
    last.current = { of: askId, at: now };
    void askStore.fetchRemoteAskById(askId);
  }, [askStore, askId, active]);
}
