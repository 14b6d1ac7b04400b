import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

/** Returns the user's review of an item, or null. A deleted review remains in the record, marked as archived. */
export function reviewOf({ latestInsight }: Item) {
  if (!latestInsight?.comment || latestInsight.archived) return null;
  return { ...latestInsight, id: latestInsight.commentId ?? latestInsight._id };
}

/** Returns the draft key for a review of an item, or for a review in the user's group post about it. */
export const draftKey = (item: Item, post?: { _id?: string }) =>
  [`review ${identity.getItemKey(item)}`, post?._id].filter(Boolean).join(' in ');
