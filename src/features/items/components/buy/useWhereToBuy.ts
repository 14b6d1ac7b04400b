import { useState } from 'react';
import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import { ItemService } from '@/api/ItemService';
import type { Item } from '@/core/types';
import { createScreenCheck, push } from '@/nav/navigationRef';

export interface BuyProps {
  item: Item;
  thirdPartyId?: string | number;
  /** The book's catalogue record, where it is at hand. */
  thirdPartyData?: Item;
  origin?: string;
  extraTrackingProps?: object;
}

/** Opens the shops that sell a book. Its catalogue record is looked up once; another book needs one of its own. */
export function useWhereToBuy({ item, thirdPartyId, thirdPartyData, origin, extraTrackingProps }: BuyProps) {
  const [fetched, setFetched] = useState<{ of?: string | number; book: Item }>();
  const known = thirdPartyData ?? (fetched?.of === thirdPartyId ? fetched?.book : undefined);
  const open = (book: Item) => push('WhereToBuyBooksModal', { thirdPartyData: book, item, origin, extraTrackingProps });

  return () => {
    BuyBooksTracking.didTapBuyNow(origin, item, extraTrackingProps);
    if (known) return open(known);
    const isSameScreen = createScreenCheck();
    ItemService.getItemByThirdPartyId(thirdPartyId, 'Books', (_error, book) => {
      if (!book) return;
      setFetched({ of: thirdPartyId, book });
      if (isSameScreen()) open(book);
    });
  };
}
