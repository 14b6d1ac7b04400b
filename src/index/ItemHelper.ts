import { display } from '@/core/items/display';
import { genres } from '@/core/items/genres';
import { identity } from '@/core/items/identity';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import { itemSharing } from '@/features/sharing/itemSharing';
import { share } from '@/features/sharing/texts/items';
import { itemRecords } from '@/records/items/records';
import { isRestaurantOpen } from './isRestaurantOpen';

/** All helpers for items, for tests and tools. The app imports them directly. */
export const ItemHelper = {
  ...identity,
  ...order,
  ...display,
  ...genres,
  ...share,
  ...itemSharing,
  isRestaurantOpen,
  /** Returns the user's own record of an item, or the item itself if they have none. */
  getUserItem: (item: Item) => itemRecords.getItem(item) ?? item,
};
