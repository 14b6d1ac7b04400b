import { useCallback, useEffect, useState } from 'react';
import { ActiveFindService } from '@/api/ActiveFindService';
import { ItemService } from '@/api/ItemService';
import { track } from '@/core/analytics';
import { identity } from '@/core/items/identity';
import { KVLogger } from '@/core/KVLogger';
import type { Item } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { itemRecords } from '@/records/items/records';

const SCREENPLAY = 'TV & Movies';

/** Leaves out the user's own items, and entries without a `thirdPartyId`, such as lists. */
function withoutOwn(items: Item[], interest: string) {
  const category = interest === SCREENPLAY ? 'Screenplay' : interest;
  const own = [...ItemService.getMyBookmarkedItemsFor(category), ...ItemService.getMyRecommendedItemsFor(category)];
  const known = new Set(own.map(identity.getItemKey));
  return items.filter((item) => item.thirdPartyId && !known.has(identity.getItemKey(item)));
}

/** Loads trending titles that the user doesn't have yet. Calls `onNone` if there are none. */
export function useTrending(interest: string, onNone: () => void) {
  const [state, setState] = useState<{ items?: Item[]; hasFailed?: boolean }>({});
  const [attempt, setAttempt] = useState(0);
  const retry = useCallback(() => {
    setState({});
    setAttempt((count) => count + 1);
  }, []);

  useEffect(() => {
    let open = true;
    const category = interest === SCREENPLAY ? 'screenplay' : interest.toLowerCase();
    ActiveFindService.find(category, { filter: 'trending-new' }, (error, found) => {
      if (!open) return;
      if (error || !Array.isArray(found)) {
        const giveUp = () => setState({ hasFailed: true });
        KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.', retry, giveUp);
        return;
      }
      itemRecords.whenAllLoaded(() => {
        if (!open) return;
        const items = withoutOwn(found, interest);
        if (items.length) return setState({ items });
        track('Save Selection Empty Results', { Category: interest });
        const bodyText = 'You already have everything that’s trending.';
        overlays.showToast({ position: 'flex-start', pointerEvents: 'auto', bodyText });
        onNone();
      });
    });
    return () => void (open = false);
  }, [interest, attempt, retry, onNone]);

  return { ...state, retry };
}
