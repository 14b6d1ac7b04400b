import type { Comment, Cursors, Done, FeedPage, GroupPost, Item } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { deferFeedUpdates, deferUpsertNested } from '@/records/upsertNested';
import { session } from '@/session/session';
import { field, noop, oneComment, storedField, wholeReply } from '../callbacks';
import { request, type ReplyCallback, type Reply } from '../CoreService';
import { inQuery } from '../fillRoute';
import { appendTo, route } from '../route';
import type { NewGroupPost } from '../routes/clubs';

/** Each cursor with the separator that follows it in the query. */
const CURSORS: [name: keyof Cursors, separator: string][] = [
  ['postsBefore', '&'],
  ['asksBefore', '&'],
  ['listsBefore', '&'],
  ['discussionsBefore', ''],
];

const cursorQuery = (next: Cursors | null = {}) =>
  CURSORS.filter(([name]) => next?.[name])
    .map(([name, separator]) => `${name}=${inQuery(next?.[name])}${separator}`)
    .join('');

export const clubPosts = {
  getClubFeed(clubId: string, tab: string | null | undefined, next: Cursors | null | undefined, done: Done<FeedPage>) {
    const url = tab && tab !== 'global' ? route('clubsFeedTabPath', { clubId, tab }) : route('clubsFeed', { clubId });
    const updateRecords = deferFeedUpdates();
    request.get(
      appendTo(url, `?${cursorQuery(next)}`),
      storedField('result', ({ feed }: FeedPage) => updateRecords(feed), done),
    );
  },

  getPrivateActivity({ category, clubId, callback }: { category: string; clubId: string; callback: Done<Item[]> }) {
    request.get(route('privateClubActivityPath', { clubId, category }), field('result', callback));
  },

  submitPost(post: NewGroupPost, done: Done<Reply<{ post: GroupPost }>>) {
    const postData = Object.assign(post, { owner: session.userId });
    request.create(route('submitClubPost'), { postData }, wholeReply(done));
  },

  commentOnPost(postId: string, comment: KVComment, done: Done<Comment>) {
    request.create(route('postCommentPath', { postId }), { comment }, oneComment(done));
  },

  getPostDetail(postId: string, done: Done<GroupPost>) {
    request.get(route('clubsPostDetailPath', { postId }), storedField('post', deferUpsertNested(), done));
  },

  deletePost(postId: string, done: Done<GroupPost>) {
    request.delete(route('clubsPostDetailPath', { postId }), field('post', done));
  },

  likePost(postId: string, done: Done<GroupPost>) {
    request.put(route('likeClubPostPath', { postId }), { userId: session.userId }, field('post', done));
  },

  unlikePost(postId: string, done: Done<GroupPost>) {
    request.put(route('unlikeClubPostPath', { postId }), { userId: session.userId }, field('post', done));
  },

  getRecommendationsForGroup(clubId?: string, category?: string, skipCache?: boolean, done?: Done<Item[]>) {
    if (!clubId || !category) return;
    const query = { cateogry: category, skipCache: skipCache ? 1 : undefined };
    request.get(route('clubRecommendationsPath', { clubId }, query), field('result', done));
  },

  upvoteRec(recommendationId?: string, done: ReplyCallback = noop) {
    if (recommendationId) request.put(route('upvoteRecommendationPath', { recommendationId }), {}, done);
  },
};
