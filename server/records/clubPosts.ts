import type { GroupPost } from '@/core/types';
import type { PostRecord } from '../data/types';
import { clubCard } from './clubs';
import { commentView, threadOf } from './comments';
import { anyItem } from './items';
import { card } from './users';
import type { VisibleWorld } from './visible';

/** Returns a group's post for the viewer. Its `comments` start with the author's review. */
export function clubPostView(world: VisibleWorld, post: PostRecord): GroupPost {
  const { likes, createDate, lastUpdateDate } = post;
  const title = anyItem(world, post.item);
  const review = world.comments.get(post.review ?? '');
  const thread = threadOf(world, 'post', post._id).filter(({ _id }) => _id !== review?._id);
  return {
    ...title,
    _id: post._id,
    id: post._id,
    likes: world.withoutBlockers(likes),
    createDate,
    lastUpdateDate,
    latestInsight: null,
    owner: card(world, post.owner),
    sourceUser: card(world, post.owner),
    itemInfo: title ?? null,
    category: title?.categories[0],
    club: clubCard(world, post.club),
    comments: [...(review ? [commentView(world, review)] : []), ...thread],
  };
}
