import type { ItemRecord } from '../data/types';
import type { World } from '../data/World';
import { clubCard } from './clubs';
import { commentView, threadOf } from './comments';
import { itemView, postView } from './items';
import { card } from './users';

/** A member's review of an item, as his group sees it: first the review, then what others said to it. */
export function clubPostView(world: World, item: ItemRecord) {
  const review = world.comments.get(item.latestInsight?.commentId ?? '');
  return {
    ...postView(world, item),
    id: item._id,
    owner: card(world, item.userId),
    itemInfo: itemView(item),
    category: item.categories[0],
    club: item.club ? clubCard(world, item.club) : null,
    comments: [
      ...(review && !review.archived ? [commentView(world, review)] : []),
      ...threadOf(world, 'post', item._id),
    ],
  };
}
