import { assign } from '../data/assign';
import { newId } from '../data/ids';
import type { ItemRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { memberClub } from './clubs';
import { hasReview } from './itemState';
import { notifyMembers, withdraw } from './messages';
import { addComment, contentOf } from './reviews';
import { visibleTo } from './visible';

const postOf = (world: World, item: ItemRecord, club: string) =>
  world.postsByItem.get(item._id).find((post) => post.club === club && !post.archived);

/** Shares an item with a group. If it has already been shared there, moves the existing post to the top. */
export function postInClub(world: World, user: UserRecord, item: ItemRecord, clubId: string) {
  const club = memberClub(visibleTo(world, user), clubId);
  const now = new Date().toISOString();
  const known = postOf(world, item, club._id);
  if (known) return assign(known, { lastUpdateDate: now });
  const owner = user._id;
  const dates = { createDate: now, lastUpdateDate: now };
  const post = world.posts.add({
    _id: newId(),
    item: item._id,
    owner,
    club: club._id,
    likes: [],
    ...dates,
    archived: false,
  });
  notifyMembers(world, club._id, { from: owner, action: 'post.CREATE_ITEM', about: `post/${post._id}` });
  return post;
}

/**
 * Adds a member's text about an item that they share with a group. It becomes their review of the item, unless they
 * already have one or the group is private.
 */
export function reviewInClub(world: World, user: UserRecord, item: ItemRecord, clubId: string, sent: Fields) {
  contentOf(world, sent); // throws if the review is invalid, before the item is shared
  const post = postInClub(world, user, item, clubId);
  const isOnlyInClub = hasReview(item) || world.clubs.get(clubId)?.isPrivate;
  const [kind, on] = isOnlyInClub ? (['post', post._id] as const) : (['item', item._id] as const);
  const comment = addComment(world, user, kind, on, { ...sent, isInsight: true });
  post.review = comment._id;
  // From now on, the post shows the likes of its review, so keep the ones that it already has.
  comment.likes = [...new Set([...comment.likes, ...post.likes])];
  // Mentioned members are notified of the mention, so withdraw the message about the post.
  for (const to of comment.mentions)
    withdraw(world, { from: user._id, to, action: 'post.CREATE_ITEM', about: `post/${post._id}` });
  return comment;
}
