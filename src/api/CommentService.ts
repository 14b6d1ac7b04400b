import type { Comment, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { session } from '@/session/session';
import { manyComments, oneComment } from './answers';
import { CoreService } from './CoreService';
import { address, route } from './route';

/** Asks for the authors' records along with the comments. */
const WITH_AUTHORS = { populate: 'commentSourceUser' };

/** Comments and tips on items, and what is written under lists, asks and suggestions. */
class Comments extends CoreService {
  comment = (itemId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('createCommentPath', { itemId }), { comment }, oneComment(done));

  /** A tip on an item inside a list. */
  createListTip = (itemId: string, listId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('createListTipPath'), { comment, listId, itemId }, oneComment(done));

  getCommentsForItem = (itemId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForItemPath', { itemId }, WITH_AUTHORS), manyComments(done));

  getCommentsForSuggestion = (suggestionId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForSuggestionPath', { suggestionId }, WITH_AUTHORS), manyComments(done));

  getCommentsForList = (listId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForListPath', { listId }, WITH_AUTHORS), manyComments(done));

  getCommentsForAsk = (askId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForAskPath', { askId }, WITH_AUTHORS), manyComments(done));

  getComment = (commentId: string, done: Done<Comment>) =>
    this.get(route('getCommentPath', { commentId }), oneComment(done));

  updateComment = (commentId: string, fullComment: object, done: Done<Comment>) =>
    this.put(route('updateCommentPath'), { commentId, fullComment }, oneComment(done));

  archiveComment = (commentId: string, done: Done<Comment>) =>
    this.put(address('/api/comments/archive/:commentId', { commentId }), {}, oneComment(done));

  getCommentsForUser = (userId: string, done: Done<Comment[]>) =>
    this.get(route('userCommentsPath', { userId }), manyComments(done));

  reply = (commentId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('replyCommentPath', { commentId }), { comment }, oneComment(done));

  like = (commentId: string, done: Done<Comment>) =>
    this.put(route('likeCommentPath', { commentId }), { userId: session.userId }, oneComment(done));

  unlike = (commentId: string, done: Done<Comment>) =>
    this.put(route('unlikeCommentPath', { commentId }), { userId: session.userId }, oneComment(done));
}

export const CommentService = new Comments();
