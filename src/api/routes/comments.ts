import type { Comment } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { EndpointsOf } from '../endpoints';

export const commentsRoutes = {
  createCommentPath: '/api/comments/:itemId',
  postCommentPath: '/api/comments/post/:postId',
  commentsForItemPath: '/api/comments/item/:itemId',
  commentsForSuggestionPath: '/api/comments/suggestion/:suggestionId',
  commentsForListPath: '/api/comments/list/:listId',
  commentsForAskPath: '/api/comments/ask/:askId',
  updateCommentPath: '/api/comments',
  archiveCommentPath: '/api/comments/archive/:commentId',
  getCommentPath: '/api/comments/:commentId',
  userCommentsPath: '/api/comments/user/:userId',
  likeCommentPath: '/api/comments/:commentId/like',
  unlikeCommentPath: '/api/comments/:commentId/unlike',
  replyCommentPath: '/api/comments/:commentId/reply',
  createListTipPath: '/api/comments/on/list/item',
  commentOnDiscussionPath: '/api/comments/discussion/:discussionId',
} as const;

interface NewComment {
  body: { comment: KVComment };
  response: { comment: Comment };
}
interface Thread {
  /** "commentSourceUser" includes the authors' records. */
  query: 'populate';
  response: { comments: Comment[] };
}

export type CommentEndpoints = EndpointsOf<
  typeof commentsRoutes,
  {
    'POST createCommentPath': NewComment;
    'POST postCommentPath': NewComment;
    'POST commentOnDiscussionPath': NewComment;
    'POST replyCommentPath': NewComment;
    'POST createListTipPath': {
      body: { comment: KVComment; listId: string; itemId: string };
      response: { comment: Comment };
    };
    'GET commentsForItemPath': Thread;
    'GET commentsForSuggestionPath': Thread;
    'GET commentsForListPath': Thread;
    'GET commentsForAskPath': Thread;
    'GET userCommentsPath': { response: { comments: Comment[] } };
    'GET getCommentPath': { response: { comment: Comment } };
    'PUT updateCommentPath': {
      body: { commentId: string; fullComment: Partial<Comment> };
      response: { comment: Comment };
    };
    'PUT archiveCommentPath': { response: { comment: Comment } };
    'PUT likeCommentPath': { body: { userId: string }; response: { comment: Comment } };
    'PUT unlikeCommentPath': { body: { userId: string }; response: { comment: Comment } };
  }
>;
