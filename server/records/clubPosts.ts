import type { PostRecord } from '../data/types';
import type { World } from '../data/World';
import { clubCard } from './clubs';
import { commentView, threadOf } from './comments';
import { itemView, postView } from './items';
import { card } from './users';

/** What a member shared, as the group sees it: first the review, then what others said to it. */
export function clubPostView(world: World, post: PostRecord) {
  const { likes, createDate, lastUpdateDate } = post;
  const item = world.items.get(post.item);
  const review = world.comments.get(post.review ?? '');
  const thread = threadOf(world, 'post', post._id).filter(({ _id }) => _id !== review?._id);
  return {
    ...(item && postView(world, item)),
    _id: post._id,
    id: post._id,
    likes,
    createDate,
    lastUpdateDate,
    latestInsight: null,
    owner: card(world, post.owner),
    itemInfo: item ? itemView(item) : null,
    category: item?.categories[0],
    club: clubCard(world, post.club),
    comments: [...(review ? [commentView(world, review)] : []), ...thread],
  };
}
