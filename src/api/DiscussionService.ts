import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Comment, Discussion, Done, NewDiscussion } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { deferUpsertNested } from '@/records/upsertNested';
import { session } from '@/session/session';
import { field, oneComment, storedField, storedReply } from './callbacks';
import { request, type Reply } from './CoreService';
import { route } from './route';

export const DiscussionService = {
  create(discussion: NewDiscussion, done: Done<Reply<{ discussion: Discussion }>>) {
    const owned = Object.assign(discussion, { owner: session.userId });
    const announce = () => EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.COMMUNITY_DISCUSSIONS);
    request.create(route('createDiscussionPath'), { discussion: owned }, storedReply(announce, done));
  },

  archive(discussionId: string, done: Done<Discussion>) {
    request.delete(route('archiveDiscussionPath', { discussionId }), field('discussion', done));
  },

  commentOnDiscussion(discussionId: string, comment: KVComment, done: Done<Comment>) {
    request.create(route('commentOnDiscussionPath', { discussionId }), { comment }, oneComment(done));
  },

  getDiscussionById(discussionId: string, done: Done<Discussion>) {
    request.get(route('getDiscussionPath', { discussionId }), storedField('discussion', deferUpsertNested(), done));
  },

  /** The response contains the discussion as `item`. */
  likeDiscussion(discussionId: string, done: Done<Discussion>) {
    request.put(route('likeDiscussionPath', { discussionId }), {}, field('item', done));
  },

  unlikeDiscussion(discussionId: string, done: Done<Discussion>) {
    request.put(route('unlikeDiscussionPath', { discussionId }), {}, field('item', done));
  },
};
