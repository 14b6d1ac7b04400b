import type { Comment, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { session } from '@/session/session';
import { manyComments, oneComment } from './callbacks';
import { request } from './CoreService';
import { route } from './route';

/** Makes the server include the authors' records in the response. */
const WITH_AUTHORS = { populate: 'commentSourceUser' };

export const CommentService = {
  comment: (itemId: string, comment: KVComment, done: Done<Comment>) =>
    request.create(route('createCommentPath', { itemId }), { comment }, oneComment(done)),

  createListTip: (itemId: string, listId: string, comment: KVComment, done: Done<Comment>) =>
    request.create(route('createListTipPath'), { comment, listId, itemId }, oneComment(done)),

  getCommentsForItem: (itemId: string, done: Done<Comment[]>) =>
    request.get(route('commentsForItemPath', { itemId }, WITH_AUTHORS), manyComments(done)),

  getCommentsForSuggestion: (suggestionId: string, done: Done<Comment[]>) =>
    request.get(route('commentsForSuggestionPath', { suggestionId }, WITH_AUTHORS), manyComments(done)),

  getCommentsForList: (listId: string, done: Done<Comment[]>) =>
    request.get(route('commentsForListPath', { listId }, WITH_AUTHORS), manyComments(done)),

  getCommentsForAsk: (askId: string, done: Done<Comment[]>) =>
    request.get(route('commentsForAskPath', { askId }, WITH_AUTHORS), manyComments(done)),

  getComment: (commentId: string, done: Done<Comment>) =>
    request.get(route('getCommentPath', { commentId }), oneComment(done)),

  updateComment: (commentId: string, fullComment: Partial<Comment>, done: Done<Comment>) =>
    request.put(route('updateCommentPath'), { commentId, fullComment }, oneComment(done)),

  archiveComment: (commentId: string, done: Done<Comment>) =>
    request.archive(route('archiveCommentPath', { commentId }), {}, oneComment(done)),

  getCommentsForUser: (userId: string, done: Done<Comment[]>) =>
    request.get(route('userCommentsPath', { userId }), manyComments(done)),

  reply: (commentId: string, comment: KVComment, done: Done<Comment>) =>
    request.create(route('replyCommentPath', { commentId }), { comment }, oneComment(done)),

  like: (commentId: string, done: Done<Comment>) =>
    request.put(route('likeCommentPath', { commentId }), { userId: session.userId }, oneComment(done)),

  unlike: (commentId: string, done: Done<Comment>) =>
    request.put(route('unlikeCommentPath', { commentId }), { userId: session.userId }, oneComment(done)),
};
