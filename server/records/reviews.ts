import { newId } from '../data/ids';
import { some } from '../data/shapes';
import { type Commented, type CommentRecord, commentRecord, type ItemRecord, type UserRecord } from '../data/types';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { Problem } from '../http/Problem';
import { checked } from '../http/read';
import { mentionedIn } from './mentioned';

const WORDS = some(commentRecord.entries, ['comment', 'imageURLs', 'attachment']);

/** Returns the content of a comment from a request. Throws if there is none. */
export function contentOf(world: World, sent: Fields) {
  const { comment = '', imageURLs = [], attachment } = checked(sent, WORDS);
  if (!comment.trim() && imageURLs.length === 0 && !attachment) throw new Problem('The comment is empty.');
  const mentions = mentionedIn(world, comment);
  return { comment: comment.trim(), imageURLs, mentions, ...(attachment && { attachment }) };
}

export function addComment(
  world: World,
  author: UserRecord,
  commentType: Commented,
  on: string,
  sent: Fields,
  listId?: string,
) {
  const now = new Date().toISOString();
  const item = commentType === 'item' ? world.items.get(on) : undefined;
  const owner = commentType === 'post' ? world.posts.get(on)?.owner : item?.userId;
  // Cards show the review as the owner's words, so nobody else can write one.
  const isInsight = owner === author._id && !listId && (sent.isInsight ?? isFirstReview(item)) === true;
  const comment = world.comments.add({
    _id: newId(),
    ...contentOf(world, sent),
    commentType,
    on,
    author: author._id,
    createDate: now,
    lastUpdateDate: now,
    archived: false,
    isInsight,
    // The card of an item shows the likes of its review, if there is one. A new review therefore starts with the item's
    // likes.
    likes: isInsight && item ? [...item.likes] : [],
    ...(listId && { listId }),
  });
  copyReviewToItem(world, comment);
  return comment;
}

/**
 * Whether an item has no review, or only a deleted one. If so, its owner's comment becomes the review, unless the app
 * says otherwise.
 */
const isFirstReview = (item?: ItemRecord) => !!item && (!item.latestInsight || item.latestInsight.archived);

/** Copies a review to its item after a change, unless the item has a newer one. */
export function copyReviewToItem(
  world: World,
  { _id, on, author, comment, mentions, imageURLs, archived, isInsight, createDate }: CommentRecord,
) {
  const item = world.items.get(on);
  if (!item || item.userId !== author || !isInsight) return;
  const shown = item.latestInsight;
  if (shown && shown.commentId !== _id && shown.createDate > createDate) return;
  // A new review moves the item up in friends' feeds, but an edit doesn't. Deleting the review moves it back.
  if (shown?.commentId !== _id) {
    item.formerActionDate = item.actionDate;
    item.actionDate = createDate;
  } else if (archived && item.actionDate === createDate) item.actionDate = item.formerActionDate ?? createDate;
  item.latestInsight = { _id, commentId: _id, comment, mentions, imageURLs, archived, createDate };
  item.lastUpdateDate = new Date().toISOString();
}
