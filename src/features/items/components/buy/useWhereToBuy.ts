import { useState } from 'react';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import { ItemService } from '@/api/ItemService';
import { messageOf } from '@/core/messageOf';
import type { Item } from '@/core/types';
import { createScreenCheck, push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';

export interface BuyProps {
  item: Item;
  thirdPartyId?: string | number;
  /** The book's catalog record, if the caller has it. */
  thirdPartyData?: Item;
  origin?: string;
  extraTrackingProps?: object;
}

/**
 * Returns a function that opens the list of shops for a book, and whether the book's catalog record is loading. The
 * record is fetched only once.
 */
export function useWhereToBuy({ item, thirdPartyId, thirdPartyData, origin, extraTrackingProps }: BuyProps) {
  const [fetched, setFetched] = useState<{ of?: string | number; book: Item }>();
  const [loading, setLoading] = useState<string | number | null>();
  const isLoading = !!loading && loading === thirdPartyId;
  const known = thirdPartyData ?? (fetched?.of === thirdPartyId ? fetched?.book : undefined);
  const show = (book: Item) => push('WhereToBuyBooksModal', { thirdPartyData: book, item, origin, extraTrackingProps });

  const open = () => {
    if (isLoading) return;
    BuyBooksTracking.didTapBuyNow(origin, item, extraTrackingProps);
    if (known) return show(known);
    setLoading(thirdPartyId);
    const isSameScreen = createScreenCheck();
    ItemService.getItemByThirdPartyId(thirdPartyId, 'Books', (error, book) => {
      setLoading(null);
      if (book) setFetched({ of: thirdPartyId, book });
      if (!isSameScreen()) return;
      if (book) show(book);
      else overlays.simpleAlert('Oops!', messageOf(error, 'The shops could not be loaded. Please try again.'));
    });
  };
  return { open, isLoading };
}
