import { Constants } from '@/core/Constants';
import type { ShownItem } from '@/core/ShownItem';
import type { Insight, Item } from '@/core/types';

/** What the author wrote about the item. */
export type Review = Pick<Insight, '_id' | 'commentId' | 'comment' | 'imageURLs'>;

const VERBS: Record<string, string> = { Books: 'read', Podcasts: 'listened to' };
const NOUNS: Record<string, string> = { Movies: 'movie', Shows: 'show', Products: 'product', 'Web Link': 'link' };

/** What the card takes the item for. */
export function displayCategory({ categories }: Item) {
  const first = (Array.isArray(categories) && categories[0]) || '';
  return ['Misc', 'Miscellaneous'].includes(first) ? Constants.DISPLAY_CATEGORY.MISC! : first;
}

/** The review of a post. The user's own is as fresh as their record of the item; a deleted one leaves an empty record. */
export function reviewOf({ comments }: ShownItem, own?: Item | null): Review | undefined {
  const latest = own?.latestInsight;
  if (latest) return latest.archived ? undefined : latest;
  return comments?.findLast(({ isInsight }) => isInsight);
}

/** What the author did with the item, and the stars that they gave it. */
export function postWords(item: ShownItem, own?: Item | null) {
  // A rating that the user has taken back is `null` in their record.
  const rating = (own?.rating === undefined ? item.rating : own.rating) || undefined;
  const isReviewed = !own?.latestInsight?.archived && !!item.comments?.some(({ isInsight }) => isInsight);
  if (isReviewed || rating) return { action: isReviewed ? 'reviewed' : 'rated', title: item.title, rating };

  const category = displayCategory(item);
  const noun = NOUNS[category] ?? Constants.SINGULAR_CATEGORY[category]?.toLowerCase();
  return { action: noun ? `${VERBS[category] ?? 'watched'} a ${noun}` : 'shared a title' };
}
