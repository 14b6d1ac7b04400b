import { useEffect, useState } from 'react';
import { isRejection, messageOf } from '@/core/messageOf';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { useRetryOnReturn } from '@/nav/useReturn';

/**
 * Fetches an ask for a page. If that fails, `trouble` is the reason, and `load` retries. Without a connection, returns the
 * stored ask. With `isHeldEnough`, a stored ask isn't refetched.
 */
export function useFetchedAsk(askId: string | undefined, isHeldEnough = false) {
  const { askStore } = useStores();
  const [loaded, setLoaded] = useState<string>();
  const [trouble, setTrouble] = useState<string>();
  const ask = askStore.getStoredAskById(askId);
  const isLate = useIsLate(askId);
  const [isOffline, setOffline] = useState(false);

  const load = useStable(() => {
    let isOpen = true;
    setTrouble(undefined);
    setOffline(false);
    if (!askId) setTrouble('The link is incomplete.');
    else if (isHeldEnough && ask) setLoaded(askId);
    else {
      void askStore.loadAsk(askId).then(({ error, ask: found }) => {
        if (!isOpen) return;
        if (found) setLoaded(askId);
        else {
          setTrouble(messageOf(error, 'It could not be loaded.'));
          setOffline(!isRejection(error));
        }
      });
    }
    return () => void (isOpen = false);
  });
  useEffect(load, [load, askId]);
  // The ask disappears when the user is no longer in its private group. Refetch it: the error tells the user why.
  const isGone = !!askId && loaded === askId && !ask;
  useEffect(() => (isGone ? load() : undefined), [isGone, load]);
  const isHeld = !!ask?.owner && (trouble ? isOffline : isLate);
  useRetryOnReturn(isHeld && trouble ? load : undefined);
  return { ask: loaded === askId || isHeld ? ask : undefined, trouble, load };
}
