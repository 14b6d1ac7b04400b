import type { ListedItem, User } from '@/core/types';
import { session } from '@/session/session';
import { itemRecords } from './records';

const isOwn = ({ _id }: User) => _id === session.userId;

/** An item of a live list, which counts the user's rating as it is now: the list may have been loaded before it. */
export function withOwnRating<T extends ListedItem>(item: T): T {
  const { userLikes = [], totalRecommendations = 0 } = item;
  const isRated = !!itemRecords.getItem(item)?.rating;
  // Without a record of the user's own, the server knows better.
  if (!itemRecords.hasItem(item) || isRated === userLikes.some(isOwn)) return item;
  return {
    ...item,
    totalRecommendations: totalRecommendations + (isRated ? 1 : -1),
    userLikes: isRated ? [session.user, ...userLikes] : userLikes.filter((user) => !isOwn(user)),
  };
}
