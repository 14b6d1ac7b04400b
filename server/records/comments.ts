import type { Comment } from '@/core/types';
import type { Commented, CommentRecord } from '../data/types';
import { chosen } from './titles';
import { card } from './users';
import type { VisibleWorld } from './visible';

const SHOWN = [
  '_id',
  'comment',
  'commentType',
  'createDate',
  'lastUpdateDate',
  'archived',
  'isInsight',
  'likes',
  'mentions',
  'imageURLs',
  'attachment',
] as const satisfies (keyof CommentRecord)[];

/**
 * A comment with its author and its replies. One by a person who has blocked the viewer reads as deleted. People whom the
 * viewer has blocked are hidden by the app, which shows them again after unblocking.
 */
export function commentView(world: VisibleWorld, comment: CommentRecord): Comment {
  const { on, author } = comment;
  const isGone = comment.archived || (world.viewer?._id !== author && !world.users.has(author));
  const replies = world.commentsBySubject.get(comment._id).filter((other) => other.commentType === 'reply');
  return {
    ...chosen(comment, SHOWN),
    ...(isGone && { archived: true, comment: '', imageURLs: [], mentions: [], attachment: undefined }),
    id: comment._id,
    commentedOnObject: on,
    ...(comment.commentType === 'reply' && { parent: on }),
    commentSourceUser: card(world, author),
    replies: replies.map((reply) => commentView(world, reply)),
  };
}

/** The comments on one thing, oldest first, each with its replies. Deleted ones are marked, not left out. */
export const threadOf = (world: VisibleWorld, kind: Commented, on: string) =>
  world.commentsBySubject
    .get(on)
    .filter((comment) => comment.commentType === kind)
    .sort((a, b) => a.createDate.localeCompare(b.createDate))
    .map((comment) => commentView(world, comment));
