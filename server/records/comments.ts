import type { Comment } from '@/core/types';
import type { Commented, CommentRecord } from '../data/types';
import { chosen } from './titles';
import { card } from './users';
import type { VisibleWorld } from './visible';

const SHOWN = [
  '_id',
  'commentType',
  'createDate',
  'lastUpdateDate',
  'isInsight',
] as const satisfies (keyof CommentRecord & keyof Comment)[];

/**
 * Returns a comment with its author and replies. If the author has blocked the viewer, it appears as deleted. Comments
 * by users whom the viewer has blocked are included, because the app hides them itself.
 */
export function commentView(world: VisibleWorld, comment: CommentRecord): Comment {
  const { on, author, listId } = comment;
  const isGone = comment.archived || (world.viewer?._id !== author && !world.users.has(author));
  const replies = world.commentsBySubject.get(comment._id).filter((other) => other.commentType === 'reply');
  return {
    ...chosen(comment, SHOWN),
    likes: world.withoutBlockers(comment.likes),
    archived: isGone,
    comment: isGone ? '' : comment.comment,
    imageURLs: isGone ? [] : comment.imageURLs,
    mentions: isGone ? [] : comment.mentions,
    attachment: isGone ? undefined : comment.attachment,
    id: comment._id,
    commentedOnObject: on,
    parent: comment.commentType === 'reply' ? on : undefined,
    listId: world.lists.has(listId) ? listId : undefined,
    commentSourceUser: card(world, author),
    replies: replies.map((reply) => commentView(world, reply)),
  };
}

/** Returns the comments on a subject with their replies, oldest first. Deleted ones are marked, not left out. */
export const threadOf = (world: VisibleWorld, kind: Commented, on: string) =>
  world.commentsBySubject
    .get(on)
    .filter((comment) => comment.commentType === kind)
    .sort((a, b) => a.createDate.localeCompare(b.createDate))
    .map((comment) => commentView(world, comment));
