import type { ListedItem, User } from '@/core/types';
import { session } from '@/session/session';
import { itemRecords } from './records';

const isOwn = ({ _id }: User) => _id === session.userId;

/**
 * Applies the user's current rating to an item of a live list, in which all users can rate the items. The item may have
 * been loaded before the user rated it.
 */
export function withOwnRating<T extends ListedItem>(item: T): T {
  const { userLikes = [], totalRecommendations = 0 } = item;
  const isRated = !!itemRecords.getItem(item)?.rating;
  // If the user has no record of the item, the server's data is more reliable.
  if (!itemRecords.hasItem(item) || isRated === userLikes.some(isOwn)) return item;
  return {
    ...item,
    totalRecommendations: totalRecommendations + (isRated ? 1 : -1),
    userLikes: isRated ? [session.user, ...userLikes] : userLikes.filter((user) => !isOwn(user)),
  };
}
