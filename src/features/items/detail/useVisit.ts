import { useEffect } from 'react';
import { itemEvents } from '@/analytics/events/items';
import { useStable } from '@/core/useStable';
import type { useItemDetails } from '../useItemDetails';

/** Tells once that a title's page was seen. */
export function useVisit({ hasLoaded, isThere, item, previousOrigin, origin }: ReturnType<typeof useItemDetails>) {
  const isSeen = hasLoaded && isThere;
  const tell = useStable(() => itemEvents.visitedItemDetails({ item, previousOrigin, origin, addTipContext: false }));
  useEffect(() => {
    if (isSeen) tell();
  }, [isSeen, tell]);
}
