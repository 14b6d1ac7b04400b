import { useEffect, useState } from 'react';
import { messageOf } from '@/core/messageOf';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';

/**
 * Fetches an ask for a page. If that fails, `trouble` is the reason, and `load` retries. With `isHeldEnough`, a stored
 * ask isn't refetched.
 */
export function useFetchedAsk(askId: string | undefined, isHeldEnough = false) {
  const { askStore } = useStores();
  const [loaded, setLoaded] = useState<string>();
  const [trouble, setTrouble] = useState<string>();
  const ask = askStore.getStoredAskById(askId);

  const load = useStable(() => {
    let isOpen = true;
    setTrouble(undefined);
    if (!askId) setTrouble('The link is incomplete.');
    else if (isHeldEnough && ask) setLoaded(askId);
    else {
      void askStore.loadAsk(askId).then(({ error, ask: found }) => {
        if (!isOpen) return;
        if (found) setLoaded(askId);
        else setTrouble(messageOf(error, 'It could not be loaded.'));
      });
    }
    return () => void (isOpen = false);
  });
  useEffect(load, [load, askId]);
  // The ask disappears when the user is no longer in its private group. Refetch it: the error tells the user why.
  const isGone = !!askId && loaded === askId && !ask;
  useEffect(() => (isGone ? load() : undefined), [isGone, load]);
  return { ask: loaded === askId ? ask : undefined, trouble, load };
}
