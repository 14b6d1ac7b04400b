import { itemRecords } from '@/items/store/records';
import { itemSharing } from '@/sharing/itemSharing';
import { display } from './items/display';
import { genres } from './items/genres';
import { identity } from './items/identity';
import { isRestaurantOpen } from './items/isRestaurantOpen';
import { order } from './items/order';
import { share } from './items/share';
import type { Item } from './types';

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
