import { identity } from '@/core/items/identity';
import { wholeFeed, type Feed } from '@/core/PagedFeed';
import type { Item } from '@/core/types';

const whole = wholeFeed<Item>([], identity.getItemKey);

/**
 * Returns the user's own items as a feed for a `PagedList`. Faster than `wholeFeed`, because it doesn't look for
 * duplicates: the user's items have none.
 */
export const ownFeed = (rows: readonly Item[]): Feed<Item> => ({ ...whole, rows });
