import type { Comment, Cursors, Done, FeedPage, GroupPost, Item } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { feedTaker, takeNested } from '@/records/takeNested';
import { session } from '@/session/session';
import { field, nobody, oneComment, taken, whole } from '../answers';
import { request, type Answer, type Reply } from '../CoreService';
import { inQuery } from '../fillRoute';
import { address, route } from '../route';

/** The server takes the separators as they come: the last cursor has none. */
const CURSORS = { postsBefore: '&', asksBefore: '&', listsBefore: '&', discussionsBefore: '' };

const cursorQuery = (next?: Cursors | null) =>
  Object.entries(CURSORS)
    .filter(([name]) => next?.[name])
    .map(([name, separator]) => `${name}=${inQuery(next?.[name])}${separator}`)
    .join('');

/** What is written in groups, and what they recommend. */
export const clubPosts = {
  /** The tab "global" shows everything. */
  getClubFeed(clubId: string, tab: string | null | undefined, next: Cursors | null | undefined, done: Done<FeedPage>) {
    const url =
      tab && tab !== 'global'
        ? address('/api/clubs/:clubId/feed/:tab', { clubId, tab })
        : route('clubsFeed', { clubId });
    const take = feedTaker();
    request.get(
      `${url}?${cursorQuery(next)}`,
      taken<FeedPage>('result', ({ feed }) => take(feed), done),
    );
  },

  /** What the members of a private group recommend. */
  getPrivateActivity({ category, clubId, callback }: { category: string; clubId: string; callback: Done<Item[]> }) {
    request.get(route('privateClubActivityPath', { clubId, category }), field('result', callback));
  },

  submitPost(post: Partial<GroupPost>, done: Done<Reply<{ post: GroupPost }>>) {
    const postData = Object.assign(post, { owner: session.userId });
    request.create(route('submitClubPost'), { postData }, whole(done));
  },

  commentOnPost(postId: string, comment: KVComment, done: Done<Comment>) {
    const placed = Object.assign(comment, { commentedOnObject: postId });
    request.create(route('postCommentPath', { postId }), { comment: placed }, oneComment(done));
  },

  getPostDetail(postId: string, done: Done<GroupPost>) {
    request.get(route('clubsPostDetailPath', { postId }), taken('post', takeNested, done));
  },

  likePost(postId: string, done: Done<GroupPost>) {
    request.put(route('likeClubPostPath', { postId }), { userId: session.userId }, field('post', done));
  },

  unlikePost(postId: string, done: Done<GroupPost>) {
    request.put(route('unlikeClubPostPath', { postId }), { userId: session.userId }, field('post', done));
  },

  /** Does nothing without a group and a category. */
  getRecommendationsForGroup(clubId?: string, category?: string, skipCache?: boolean, done?: Done<Item[]>) {
    if (!clubId || !category) return;
    // The server spells the name of the category's parameter this way.
    const query = { cateogry: category, skipCache: skipCache ? 1 : undefined };
    request.get(address('/api/clubrecs/recommendations/:clubId', { clubId }, query), field('result', done));
  },

  upvoteRec(recommendationId?: string, done: Answer = nobody) {
    if (recommendationId)
      request.put(address('/api/clubrecs/upvote/:recommendationId', { recommendationId }), {}, done);
  },
};
