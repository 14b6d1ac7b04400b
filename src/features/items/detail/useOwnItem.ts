import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';

/**
 * Returns the user's record of an item or, if there is none, a copy of the item without anyone's ratings or states.
 * Call it in an `observer`.
 */
export const useOwnItem = (item: Item) => {
  return itemRecords.getItem(item) ?? identity.newToUser(item);
};
