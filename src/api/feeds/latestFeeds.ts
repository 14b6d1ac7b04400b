import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, Cursors, Done, FeedEntry, FeedPage, User } from '@/core/types';
import { deferFeedUpdates } from '@/records/upsertNested';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { feedPage, wholeReply, storedReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { route } from '../route';
import { before, type Moment } from './activityFeeds';

/**
 * `feed` contains a page's entries and the cursors for the next page. `next` is only set if there was no page left to
 * request.
 */
type CommunityReply = Reply<{ feed: FeedPage }> & { next?: Cursors };
type FeedReply = Reply<FeedPage>;

interface Invited {
  club: Club;
  invitedBy?: string | User;
}

const COMMUNITY_CURSORS: (keyof Cursors)[] = [
  'itemsBefore',
  'postsBefore',
  'listsBefore',
  'asksBefore',
  'discussionsBefore',
];
const { COMMUNITY_FEED, DISCOVER_FEED, DISCOVER_FEED_PIP, FEED } = Constants;

const isFilled = (entries: unknown) => Array.isArray(entries) && entries.length > 0;
const leader = (feed: FeedEntry[]) =>
  feed.find((entry) => entry.type === 'item' || entry.type === 'list' || entry.type === 'ask');

/** Feeds that open from the cache while the latest page is loading. */
export const latestFeeds = {
  getCommunityFeedCacheKey: (category: string) => `${COMMUNITY_FEED}_${category}`,
  getDiscoverFeedCacheKey: (categories: string[]) => `${DISCOVER_FEED}_${categories.join('')}`,

  /**
   * Loads a page of the feed. If `next` has no cursors left, calls back with an empty page instead of sending a
   * request.
   */
  getCommunityFeed(category: string, next: Cursors | null | undefined, done: Done<CommunityReply>) {
    const query = Object.fromEntries(COMMUNITY_CURSORS.map((name) => [name, next?.[name] || undefined]));
    if (next && !Object.values(query).some(Boolean)) return done(null, { next, feed: [] as FeedPage });
    const update = deferFeedUpdates();
    request.get(
      route('communityFeedPath', { category }, query),
      storedReply(({ feed }) => update(feed?.feed), done),
    );
  },

  getLatestCommunityFeed(category: string, force: boolean, done: Done<CommunityReply>) {
    const ask = (callback: Done<CommunityReply>) => latestFeeds.getCommunityFeed(category, null, callback);
    readLatest(latestFeeds.getCommunityFeedCacheKey(category), force, ask, ({ feed }) => isFilled(feed?.feed), done);
  },

  getCommunityGroupsToJoin(category: string, done: Done<Reply<{ groups: Invited[] }>>) {
    request.get(route('communityJoinGroupPath', { category }), wholeReply(done));
  },

  getDiscoverFeed(categories: string[], force: boolean, done: Done<FeedReply>) {
    const ask = (callback: Done<FeedReply>) => latestFeeds._getDiscoverFeed(categories, callback);
    readLatest(latestFeeds.getDiscoverFeedCacheKey(categories), force, ask, ({ feed }) => isFilled(feed), done);
  },

  _getDiscoverFeed(categories: string[], done: Done<FeedReply>) {
    request.post(route('discoverByCategoryFeed', { userId: session.userId }), { categories }, feedPage(done));
  },

  getLatestFeed(userId: string, max: number, force: boolean, done: Done<FeedReply>) {
    const ask = (callback: Done<FeedReply>) =>
      latestFeeds.getFeed(userId, max, null, null, null, null, null, null, callback);
    readLatest(FEED, force, ask, () => true, done);
  },

  /** The dates are cursors, one for each part of the feed. Without a date, a part starts from the newest entry. */
  getFeed(
    userId: string,
    max: number,
    lists: Moment,
    items: Moment,
    comments: Moment,
    openAsks: Moment,
    closedAsks: Moment,
    communityLists: Moment,
    done: Done<FeedReply>,
  ) {
    const query = {
      showClosedAsks: 0,
      showCommunityLists: 0,
      showOpenAsks: 1,
      listsBefore: before(lists),
      itemsBefore: before(items),
      commentsBefore: before(comments),
      openAsksBefore: before(openAsks),
      closedAsksBefore: before(closedAsks),
      communityListsBefore: before(communityLists),
      max,
      showBundleRecs: 1,
    };
    request.get(route('discoveryFeeds', { userId }, query), feedPage(done));
  },

  /** Emits `SHOW_CATEGORY_PIP` for the Following tab if there are new entries, at most once a day. */
  async silentlyGetLatestFeedForCurrentUser() {
    const isSameSession = session.createCheck();
    if (await CacheManager.getItemWithPromise(DISCOVER_FEED_PIP)) return;
    const kept = await CacheManager.getItemWithPromise<FeedPage>(FEED);
    if (!isSameSession()) return;
    latestFeeds.getLatestFeed(session.userId, 20, true, (error, latest) => {
      if (error || !kept || latestFeeds._areFeedsEqual(kept.feed, latest?.feed)) return;
      CacheManager.setItemWithToken(DISCOVER_FEED_PIP, true, CacheManager.getEndOfDayToken());
      EventEmitterManager.emit(Constants.EMITTERS.DISCOVER, Constants.EVENTS.SHOW_CATEGORY_PIP, 'Following');
    });
  },

  /** Compares only the first item, list or ask of each feed. */
  _areFeedsEqual(one?: FeedEntry[], other?: FeedEntry[]) {
    if (!Array.isArray(one) || !Array.isArray(other)) return false;
    const [first, second] = [leader(one), leader(other)];
    if (!first?.source || !second?.source) return undefined;
    return first.type === second.type && first.source._id === second.source._id;
  },
};

/**
 * Calls back with the cached feed if there is one, and refreshes the cache. With `force`, waits for the server instead.
 * Only caches replies that pass `isWorthKeeping`.
 */
function readLatest<T extends FeedReply | CommunityReply>(
  key: string,
  force: boolean,
  ask: (callback: Done<T>) => void,
  isWorthKeeping: (reply: T) => boolean,
  done: Done<T>,
) {
  const keepable = (reply?: T | null) => (reply && !reply.error && isWorthKeeping(reply) ? reply : null);
  if (!force) {
    return CacheManager.getItemAndFetchNewData<T>(key, done, (fetched) =>
      ask((error, reply) => fetched(error, keepable(reply))),
    );
  }
  ask((error, reply) => {
    if (keepable(reply)) CacheManager.setItem(key, reply);
    done(error, reply);
  });
}
