import { identity } from '@/core/items/identity';
import type { Item, List } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { lists } from '@/records/tables';

/** Returns whether the user's list contains the item, even if the user has no record of the item yet. */
export const isInList = (item: Item, list: List) =>
  !!itemRecords.getItem(item)?.belongsToLists?.includes(list._id) ||
  // `isSameItem` can't tell items without a `thirdPartyId` apart.
  (!!item.thirdPartyId && !!lists.of(list).items?.some((other) => identity.isSameItem(other, item)));
