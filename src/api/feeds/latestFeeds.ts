import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, Cursors, Done, FeedEntry, FeedPage, User } from '@/core/types';
import { feedTaker } from '@/records/takeNested';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { feedPage, whole, wholeTaken } from '../answers';
import { request, type Reply } from '../CoreService';
import { route } from '../route';
import { before, type Moment } from './activityFeeds';

/** The page stands in the reply's feed, with the cursors of the next one. */
export type CommunityReply = Reply<{ feed: FeedPage; next: Cursors }>;
type FeedReply = Reply<FeedPage>;

interface Invited {
  club: Club;
  invitedBy?: string | User;
}

const COMMUNITY_CURSORS = ['itemsBefore', 'postsBefore', 'listsBefore', 'asksBefore', 'discussionsBefore'];
const { COMMUNITY_FEED, DISCOVER_FEED, DISCOVER_FEED_PIP, FEED } = Constants;

const isFilled = (entries: unknown) => Array.isArray(entries) && entries.length > 0;
const leader = (feed: FeedEntry[]) => feed.find(({ type }) => ['item', 'list', 'ask'].includes(type ?? ''));

/** The feeds that open with what was there the last time. */
export const latestFeeds = {
  getCommunityFeedCacheKey: (category: string) => `${COMMUNITY_FEED}_${category}`,
  getDiscoverFeedCacheKey: (categories: string[]) => `${DISCOVER_FEED}_${categories.join('')}`,

  /** Cursors that lead nowhere end the feed without a request. */
  getCommunityFeed(category: string, next: Cursors | null | undefined, done: Done<CommunityReply>) {
    const query = Object.fromEntries(COMMUNITY_CURSORS.map((name) => [name, next?.[name] || undefined]));
    if (next && !Object.values(query).some(Boolean)) return done(null, { next, feed: [] as FeedPage });
    const take = feedTaker();
    request.get(
      route('communityFeedPath', { category }, query),
      wholeTaken(({ feed }) => take(feed?.feed), done),
    );
  },

  /** `force` waits for the server instead of showing what was kept. */
  getLatestCommunityFeed(category: string, force: boolean, done: Done<CommunityReply>) {
    const ask = (answer: Done<CommunityReply>) => latestFeeds.getCommunityFeed(category, null, answer);
    readLatest(latestFeeds.getCommunityFeedCacheKey(category), force, ask, ({ feed }) => isFilled(feed?.feed), done);
  },

  /** Groups that the user is invited into. */
  getCommunityGroupsToJoin(category: string, done: Done<Reply<{ groups: Invited[] }>>) {
    request.get(route('communityJoinGroupPath', { category }), whole(done));
  },

  getDiscoverFeed(categories: string[], force: boolean, done: Done<FeedReply>) {
    const ask = (answer: Done<FeedReply>) => latestFeeds._getDiscoverFeed(categories, answer);
    readLatest(latestFeeds.getDiscoverFeedCacheKey(categories), force, ask, ({ feed }) => isFilled(feed), done);
  },

  _getDiscoverFeed(categories: string[], done: Done<FeedReply>) {
    request.post(route('discoverByCategoryFeed', { userId: session.userId }), { categories }, feedPage(done));
  },

  getLatestFeed(userId: string, max: number, force: boolean, done: Done<FeedReply>) {
    const ask = (answer: Done<FeedReply>) =>
      latestFeeds.getFeed(userId, max, null, null, null, null, null, null, answer);
    readLatest(FEED, force, ask, () => true, done);
  },

  /** What is left out among the six beginnings begins now. */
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

  /** Looks once a day whether there is something new, and has the Following tab marked when there is. */
  async silentlyGetLatestFeedForCurrentUser() {
    const sameSession = session.watch();
    if (await CacheManager.getItemWithPromise(DISCOVER_FEED_PIP)) return;
    const kept = await CacheManager.getItemWithPromise<FeedPage>(FEED);
    if (!sameSession()) return;
    latestFeeds.getLatestFeed(session.userId, 20, true, (error, latest) => {
      if (error || !kept || !sameSession() || latestFeeds._areFeedsEqual(kept.feed, latest?.feed)) return;
      CacheManager.setItemWithToken(DISCOVER_FEED_PIP, true, CacheManager.getEndOfDayToken());
      EventEmitterManager.emit(Constants.EMITTERS.DISCOVER, Constants.EVENTS.SHOW_CATEGORY_PIP, 'Following');
    });
  },

  /** Compares the first entries that are about something. */
  _areFeedsEqual(one?: FeedEntry[], other?: FeedEntry[]) {
    if (!Array.isArray(one) || !Array.isArray(other)) return false;
    const [first, second] = [leader(one), leader(other)];
    if (!first?.source || !second?.source) return undefined;
    return first.type === second.type && first.source._id === second.source._id;
  },
};

/** Only a feed that has something to show is kept. */
function readLatest<T extends FeedReply | CommunityReply>(
  key: string,
  force: boolean,
  ask: (answer: Done<T>) => void,
  isWorthKeeping: (reply: T) => boolean,
  done: Done<T>,
) {
  const sameSession = session.watch();
  const keepable = (reply?: T | null) => (reply && !reply.error && isWorthKeeping(reply) ? reply : null);
  if (!force) {
    return CacheManager.getItemAndFetchNewData<T>(key, done, (fetched) =>
      ask((error, reply) => fetched(error, keepable(reply))),
    );
  }
  ask((error, reply) => {
    if (keepable(reply) && sameSession()) CacheManager.setItem(key, reply);
    done(error, reply);
  });
}
