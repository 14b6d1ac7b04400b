import { useEffect } from 'react';
import { useStores } from '@/features/stores/StoreContext';
import { subscribe } from './live/askUpdates';

/** Loads an ask and keeps it updated while the component is mounted. */
export function useLiveAsk(askId?: string) {
  const { askStore } = useStores();
  const isHeld = askStore.hasAskLoadedForId(askId);

  useEffect(() => {
    if (askId && !askStore.hasAskLoadedForId(askId)) void askStore.fetchRemoteAskById(askId);
  }, [askStore, askId]);

  useEffect(() => (askId && isHeld ? subscribe(askId) : undefined), [askId, isHeld]);
}
