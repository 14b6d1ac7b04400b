import type { Item } from '@/core/types';

/** Returns the user's review of an item. A deleted review leaves an archived record, which doesn't count. */
export function reviewOf({ latestInsight }: Item) {
  if (!latestInsight?.comment || latestInsight.archived) return null;
  return { ...latestInsight, id: latestInsight.commentId ?? latestInsight._id };
}
