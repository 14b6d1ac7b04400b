import type { Ask, Suggestion } from '@/core/types';
import type { CommentStore } from '@/features/comments/CommentStore';
import { suggestionsOf } from '@/records/suggestions';

/** Stands for the comments on the ask itself, before those on its suggestions. */
export const ASK_COMMENTS = { _id: 'askCommentSection' } as const;

export interface CommentedSuggestions {
  comments: (typeof ASK_COMMENTS | Suggestion)[];
  totalComments: number;
}

/** What people talk about under an ask: the suggestions with comments, the liveliest first. */
export function commentedSuggestions(ask: Ask | undefined, commentStore: CommentStore): CommentedSuggestions {
  if (!ask) return { comments: [ASK_COMMENTS], totalComments: 0 };
  const rows = suggestionsOf(ask).map((suggestion) => {
    const section = commentStore.getCommentSection(suggestion);
    const count = section.commentsCount;
    const likes = section.comments.reduce((sum, comment) => sum + (comment.likes?.length ?? 0), 0);
    return { suggestion, count, rank: count + likes };
  });
  const commented = rows
    .filter(({ count }) => count > 0)
    .sort(
      (one, other) =>
        other.rank - one.rank || (one.suggestion.createdAt ?? '').localeCompare(other.suggestion.createdAt ?? ''),
    );
  return {
    comments: [ASK_COMMENTS, ...commented.map(({ suggestion }) => suggestion)],
    totalComments: rows.reduce((sum, { count }) => sum + count, commentStore.getCommentSection(ask).commentsCount),
  };
}
