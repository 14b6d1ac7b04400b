interface Counted {
  archived?: boolean;
  numOfReplies?: number;
  replies?: unknown[];
}

const repliesTo = ({ numOfReplies, replies }: Counted) =>
  typeof numOfReplies === 'number' ? numOfReplies : Array.isArray(replies) ? replies.length : 0;

/** Counts the comments on a post. */
export const CommentHelper = {
  /** Excludes archived comments and their replies. */
  countCommentsAndReplies(comments?: Counted[] | null) {
    if (!Array.isArray(comments)) return 0;
    const shown = comments.filter(({ archived }) => archived !== true);
    return shown.reduce((count, comment) => count + repliesTo(comment), shown.length);
  },
};
