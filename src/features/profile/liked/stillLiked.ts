import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';

/**
 * Leaves out titles that the signed-in user no longer likes, if the list shows their own likes. Call it in an observer,
 * so that the titles disappear immediately.
 */
export const stillLiked = (items: readonly Item[], ownerId?: string) =>
  items.filter((item) => ownerId !== session.userId || itemRecords.getItem(item)?.recommended !== false);
