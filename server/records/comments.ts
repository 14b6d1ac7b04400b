import type { Commented, CommentRecord } from '../data/types';
import type { World } from '../data/World';
import { card } from './users';

/** A comment with its author and its answers. */
export type CommentView = { _id: string; replies: CommentView[] } & Record<string, unknown>;

export function commentView(world: World, comment: CommentRecord): CommentView {
  const { on, author, ...rest } = comment;
  const replies = world.comments.where((other) => other.commentType === 'reply' && other.on === comment._id);
  return {
    ...rest,
    id: comment._id,
    commentedOnObject: on,
    ...(comment.commentType === 'reply' && { parent: on }),
    commentSourceUser: card(world, author),
    replies: replies.map((reply) => commentView(world, reply)),
  };
}

/** The comments on one thing, oldest first, each with its replies. Deleted ones are marked, not left out. */
export const threadOf = (world: World, kind: Commented, on: string) =>
  world.comments
    .where((comment) => comment.commentType === kind && comment.on === on)
    .sort((a, b) => a.createDate.localeCompare(b.createDate))
    .map((comment) => commentView(world, comment));
