interface Counted {
  archived?: boolean;
  numOfReplies?: number;
  replies?: unknown[];
}

const repliesTo = ({ numOfReplies, replies }: Counted) =>
  typeof numOfReplies === 'number' ? numOfReplies : Array.isArray(replies) ? replies.length : 0;

export const CommentHelper = {
  /** Counts comments and replies, except archived comments and the replies to them. */
  countCommentsAndReplies(comments?: Counted[] | null) {
    if (!Array.isArray(comments)) return 0;
    const shown = comments.filter(({ archived }) => archived !== true);
    return shown.reduce((count, comment) => count + repliesTo(comment), shown.length);
  },
};
