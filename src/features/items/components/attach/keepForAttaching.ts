import { ItemService } from '@/api/ItemService';
import type { Done, Item } from '@/core/types';

const NOTHING_DONE = { archived: null, recommended: null, bookmarked: null } as unknown as Item;

/** Makes a title known to the service, so that others can see what it is attached to. The user's own lists stay as they are. */
export const keepForAttaching = (item: Item, done: Done<Item>) =>
  ItemService.create({ ...item, ...NOTHING_DONE }, done);
