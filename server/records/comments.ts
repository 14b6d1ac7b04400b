import type { Comment } from '@/core/types';
import type { Commented, CommentRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { card } from './users';

/** A comment with its author and its answers. */
export function commentView(world: World, comment: CommentRecord): Comment {
  const { on, author, ...rest } = comment;
  const replies = world.commentsBySubject.get(comment._id).filter((other) => other.commentType === 'reply');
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
  world.commentsBySubject
    .get(on)
    .filter((comment) => comment.commentType === kind)
    .sort((a, b) => a.createDate.localeCompare(b.createDate))
    .map((comment) => commentView(world, comment));

/**
 * An answer as somebody gets it: what people who have blocked them wrote reads as deleted, wherever it stands. Whom they
 * have blocked themselves the app leaves out, and shows again once they are let in.
 */
export function withoutBlockers<Answer extends object>(world: World, viewer: UserRecord, answer: Answer): Answer {
  const blockers = new Set(world.usersByBlocked.get(viewer._id).map(({ _id }) => _id));
  if (!blockers.size) return answer;
  const hide = (_: string, value: unknown) => {
    const { commentSourceUser: author } = (value ?? {}) as { commentSourceUser?: { _id?: string } };
    return blockers.has(author?._id ?? '')
      ? { ...(value as object), archived: true, comment: '', imageURLs: [] }
      : value;
  };
  return JSON.parse(JSON.stringify(answer, hide)) as Answer;
}
