import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';

/** Omits titles that the signed-in user has stopped liking since their own likes were loaded. Call it in an observer. */
export const stillLiked = (items: readonly Item[], ownerId?: string) =>
  items.filter((item) => ownerId !== session.userId || itemRecords.getItem(item)?.recommended !== false);
