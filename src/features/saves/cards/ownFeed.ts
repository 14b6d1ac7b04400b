import { identity } from '@/core/items/identity';
import { wholeFeed, type Feed } from '@/core/PagedFeed';
import type { Item } from '@/core/types';

const whole = wholeFeed<Item>([], identity.getItemKey);

/**
 * Wraps the user's own items for a `PagedList`. Unlike `wholeFeed`, doesn't look for duplicates, because there are
 * none.
 */
export const ownFeed = (rows: readonly Item[]): Feed<Item> => ({ ...whole, rows });
