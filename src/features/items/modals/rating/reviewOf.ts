import type { Item } from '@/core/types';

/** The user's review of an item. A deleted one leaves an archived record behind, which is none. */
export function reviewOf({ latestInsight }: Item) {
  if (!latestInsight?.comment || latestInsight.archived) return null;
  return { ...latestInsight, id: latestInsight.commentId ?? latestInsight._id };
}
