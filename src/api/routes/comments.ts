/** Comments. */
export const commentsRoutes = {
  createCommentPath: '/api/comments/:itemId',
  postCommentPath: '/api/comments/post/:postId',
  commentsForItemPath: '/api/comments/item/:itemId',
  commentsForSuggestionPath: '/api/comments/suggestion/:suggestionId',
  commentsForListPath: '/api/comments/list/:listId',
  commentsForAskPath: '/api/comments/ask/:askId',
  updateCommentPath: '/api/comments',
  getCommentPath: '/api/comments/:commentId',
  userCommentsPath: '/api/comments/user/:userId',
  likeCommentPath: '/api/comments/:commentId/like',
  unlikeCommentPath: '/api/comments/:commentId/unlike',
  replyCommentPath: '/api/comments/:commentId/reply',
  createListTipPath: '/api/comments/on/list/item',
  commentOnDiscussionPath: '/api/comments/discussion/:discussionId',
} as const;
