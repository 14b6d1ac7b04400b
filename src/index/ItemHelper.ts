import { display } from '@/core/items/display';
import { genres } from '@/core/items/genres';
import { identity } from '@/core/items/identity';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import { itemSharing } from '@/features/sharing/itemSharing';
import { share } from '@/features/sharing/texts/items';
import { itemRecords } from '@/records/items/records';
import { isRestaurantOpen } from './isRestaurantOpen';

/** Everything that can be told from an item's record. Lower layers take the one piece that they need. */
export const ItemHelper = {
  ...identity,
  ...order,
  ...display,
  ...genres,
  ...share,
  ...itemSharing,
  isRestaurantOpen,
  /** The user's own record of an item, else the item without anybody's marks. */
  getUserItem: (item: Item) => itemRecords.getItem(item) ?? item,
};
