import { useEffect } from 'react';
import { itemEvents } from '@/analytics/events/items';
import { useStable } from '@/core/useStable';
import type { RouteParams } from '@/nav/params';
import type { useItemDetails } from '../useItemDetails';

type From = Pick<RouteParams['ItemDetail'], 'quiz' | 'addTipContext'>;

export function useVisitReport(details: ReturnType<typeof useItemDetails>, { quiz, addTipContext = false }: From = {}) {
  const { hasLoaded, isThere, item, previousOrigin, origin } = details;
  const isSeen = hasLoaded && isThere;
  const report = useStable(() => itemEvents.visitedItemDetails({ item, previousOrigin, origin, quiz, addTipContext }));
  useEffect(() => {
    if (isSeen) report();
  }, [isSeen, report]);
}
