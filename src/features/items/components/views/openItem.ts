import { Context } from '@/core/Context';
import type { Item, List } from '@/core/types';
import { push } from '@/nav/navigationRef';

interface From {
  origin?: string;
  list?: List;
  /** Whether the user is choosing items, for example for a new list. */
  fromCreate?: boolean;
}

export function openItem(item: Item, { origin, list, fromCreate = false }: From = {}) {
  const { thirdPartyId, categories } = item;
  push('ItemDetail', {
    item: { ...item },
    ...(list && { list }),
    context: Context.FEED,
    thirdPartyId,
    type: categories?.[0],
    origin,
    fromCreate,
  });
}
