import type { Comment, Discussion, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { takeNested } from '@/records/takeNested';
import { session } from '@/session/session';
import { field, oneComment, taken, whole } from './answers';
import { CoreService, type Reply } from './CoreService';
import { route } from './route';

/** Posts in free words. */
class Discussions extends CoreService {
  create(discussion: Partial<Discussion>, done: Done<Reply<{ discussion: Discussion }>>) {
    const owned = Object.assign(discussion, { owner: session.userId });
    this.post(route('createDiscussionPath'), { discussion: owned }, whole(done));
  }

  archive(discussionId: string, done: Done<Discussion>) {
    this.delete(route('archiveDiscussionPath', { discussionId }), field('discussion', done));
  }

  commentOnDiscussion(discussionId: string, comment: KVComment, done: Done<Comment>) {
    const placed = Object.assign(comment, { commentedOnObject: discussionId });
    this.post(route('commentOnDiscussionPath', { discussionId }), { comment: placed }, oneComment(done));
  }

  getDiscussionById(discussionId: string, done: Done<Discussion>) {
    this.get(route('getDiscussionPath', { discussionId }), taken('discussion', takeNested, done));
  }

  /** The server calls the changed discussion an item. */
  likeDiscussion(discussionId: string, done: Done<Discussion>) {
    this.put(route('likeDiscussionPath', { discussionId }), {}, field('item', done));
  }

  unlikeDiscussion(discussionId: string, done: Done<Discussion>) {
    this.put(route('unlikeDiscussionPath', { discussionId }), {}, field('item', done));
  }
}

export const DiscussionService = new Discussions();
