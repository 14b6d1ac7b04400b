import type { Comment, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { session } from '@/session/session';
import { type Answer, CoreService } from './CoreService';
import { address, route } from './route';

/** Asks for the authors' records along with the comments. */
const WITH_AUTHORS = { populate: 'commentSourceUser' };

const one =
  (done: Done<Comment>): Answer<{ comment: Comment }> =>
  ({ error, comment }) =>
    done(error, comment);
const many =
  (done: Done<Comment[]>): Answer<{ comments: Comment[] }> =>
  ({ error, comments }) =>
    done(error, comments);

/** Comments and tips on items, and what is written under lists, asks and suggestions. */
class Comments extends CoreService {
  comment = (itemId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('createCommentPath', { itemId }), { comment }, one(done));

  /** A tip on an item inside a list. */
  createListTip = (itemId: string, listId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('createListTipPath'), { comment, listId, itemId }, one(done));

  getCommentsForItem = (itemId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForItemPath', { itemId }, WITH_AUTHORS), many(done));

  getCommentsForSuggestion = (suggestionId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForSuggestionPath', { suggestionId }, WITH_AUTHORS), many(done));

  getCommentsForList = (listId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForListPath', { listId }, WITH_AUTHORS), many(done));

  getCommentsForAsk = (askId: string, done: Done<Comment[]>) =>
    this.get(route('commentsForAskPath', { askId }, WITH_AUTHORS), many(done));

  getComment = (commentId: string, done: Done<Comment>) => this.get(route('getCommentPath', { commentId }), one(done));

  updateComment = (commentId: string, fullComment: object, done: Done<Comment>) =>
    this.put(route('updateCommentPath'), { commentId, fullComment }, one(done));

  archiveComment = (commentId: string, done: Done<Comment>) =>
    this.put(address('/api/comments/archive/:commentId', { commentId }), {}, one(done));

  getCommentsForUser = (userId: string, done: Done<Comment[]>) =>
    this.get(route('userCommentsPath', { userId }), many(done));

  reply = (commentId: string, comment: KVComment, done: Done<Comment>) =>
    this.post(route('replyCommentPath', { commentId }), { comment }, one(done));

  like = (commentId: string, done: Done<Comment>) =>
    this.put(route('likeCommentPath', { commentId }), { userId: session.userId }, one(done));

  unlike = (commentId: string, done: Done<Comment>) =>
    this.put(route('unlikeCommentPath', { commentId }), { userId: session.userId }, one(done));
}

export const CommentService = new Comments();
