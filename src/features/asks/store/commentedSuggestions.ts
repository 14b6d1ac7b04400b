import type { Ask, Suggestion } from '@/core/types';
import type { CommentStore } from '@/features/comments/CommentStore';
import { suggestionsOf } from '@/records/suggestions';

/** The row for the comments on the ask itself, before those on its suggestions. */
export const ASK_COMMENTS = { _id: 'askCommentSection' } as const;

export interface CommentedSuggestions {
  comments: (typeof ASK_COMMENTS | Suggestion)[];
  totalComments: number;
}

/**
 * Returns an ask's suggestions with their comment counts. Sorts by the number of comments plus the likes on those
 * comments.
 */
const byActivity = (ask: Ask, commentStore: CommentStore) =>
  suggestionsOf(ask)
    .map((suggestion) => {
      const section = commentStore.getCommentSection(suggestion);
      const count = section.commentsCount;
      const likes = section.comments.reduce((sum, comment) => sum + (comment.likes?.length ?? 0), 0);
      return { suggestion, count, rank: count + likes };
    })
    .sort(
      (one, other) =>
        other.rank - one.rank || (one.suggestion.createdAt ?? '').localeCompare(other.suggestion.createdAt ?? ''),
    );

/**
 * Returns the rows of the Comments tab: the ask's own comments, then the suggestions with comments, or all suggestions
 * if `withSilent` is set.
 */
export function commentedSuggestions(
  ask: Ask | undefined,
  commentStore: CommentStore,
  withSilent = false,
): CommentedSuggestions {
  if (!ask) return { comments: [ASK_COMMENTS], totalComments: 0 };
  const rows = byActivity(ask, commentStore);
  const commented = rows.filter(({ count }) => withSilent || count > 0);
  return {
    comments: [ASK_COMMENTS, ...commented.map(({ suggestion }) => suggestion)],
    totalComments: rows.reduce((sum, { count }) => sum + count, commentStore.getCommentSection(ask).commentsCount),
  };
}

export const hasComment = (row: { _id: string }, ask: Ask, commentId: string, commentStore: CommentStore) =>
  commentStore
    .getCommentSection(row._id === ASK_COMMENTS._id ? ask : row)
    .getAllComments()
    .some(({ _id }) => _id === commentId);
