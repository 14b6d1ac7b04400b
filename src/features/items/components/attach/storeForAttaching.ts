import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Done, Item } from '@/core/types';

/** Stores an item on the server so that others can see it as an attachment. Doesn't change the user's own lists. */
export const storeForAttaching = (item: Item, done: Done<Item>) => ItemService.create(identity.newToUser(item), done);
