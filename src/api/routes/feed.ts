import type { ShownCard } from '@/core/cardTypes';
import type { InboxMessage } from '@/core/InboxMessage';
import type { Ask, ClubEvent, Cursors, FeedEntry, Item, List, SuggestedUser, User } from '@/core/types';
import type { EndpointsOf } from '../endpoints';

export const feedRoutes = {
  BLMListsBand: '/api/feed/discovery/bundles/:category?group=BLM',
  streamingListsBand: '/api/feed/discovery/streaming/lists',
  leavingStreamingListsBand: '/api/feed/discovery/leaving/streaming/lists',
  korvantaAsksBand: '/api/feed/discovery/korvanta/asks/:category/:userId',
  pickedItemsBand: '/api/feed/discovery/picked/items/:category/:userId',
  fromYourSavesBand: '/api/feed/discovery/from/saves/:category/:userId',
  basedOnYourRecBand: '/api/feed/discovery/individual/:category/:thirdPartyId',
  genreBand: '/api/feed/discovery/genre/bundle/:category/:userId?genre=:genre',
  followedListsBand: '/api/feed/discovery/followed/lists/:category/:userId',
  trendingItemsBand: '/api/feed/discovery/trending/items/:category/:userId',
  fromSimilarUsersBand: '/api/feed/discovery/like/you/items/:category/:userId',
  trendingListsBand: '/api/feed/discovery/trending/lists/:category',
  vipListsBand: '/api/feed/discovery/vip/lists/:category',
  featuredUsersBand: '/api/feed/discovery/featured/users/:category',
  seasonalBand: '/api/feed/discovery/seasonal/:category/band/:bandNumber',
  asksV2Band: '/api/feed/discovery/asks/v2/:category/:userId',
  eventsBand: '/api/feed/discovery/events/upcoming/:category',
  inTheatersBand: '/api/feed/discovery/in/theaters',
  disneyPlusListsBand: '/api/feed/discovery/disney/lists',
  discoveryFeeds: '/api/feed/:userId',
  friendsFeed: '/api/feed/v3/following/:userId',
  personalFeed: '/api/feed/personal/:userId',
  bookmarkedFeed: '/api/feed/bookmarked/:userId',
  recommendedFeed: '/api/feed/recommended/:userId',
  bookmarkedCount: '/api/feed/bookmarked/count/:userId',
  postsCount: '/api/feed/posts/count/:userId',
  discoverByCategoryFeed: '/api/feed/discovery/:userId',
  todayFeed: '/api/feed/today/:category/:userId',
  todayFeedXRec: '/api/feed/xrec/today/:userId',
  todayCategoryFeed: '/api/feed/today/v2/:category/:userId',
  todayCategoryFeedTest: '/api/feed/today/v2test/:category/:userId/:daysOld',
  todayFeedShuffle: '/api/feed/todayforyou/:userId',
  listsFeed: '/api/feed/lists/:userId',
  asksFeed: '/api/feed/asks/:userId',
  korvantaReplay: '/api/feed/korvanta/replay',
  pick5Items: '/api/feed/onboarding/items/:category',
  pick5ItemsWithPassedGenres: '/api/feed/onboarding/genre/based/items/:category',
  pickedItemsConsolidatedBand: '/api/feed/discovery/consolidated/picked/items/:userId',
  trendingItemsConsolidatedBand: '/api/feed/discovery/consolidated/trending/items',
  trendingListsConsolidatedBand: '/api/feed/discovery/consolidated/trending/lists',
  vipListsConsolidatedBand: '/api/feed/discovery/consolidated/vip/lists',
  asksBand: '/api/feed/discovery/asks/:category/:userId',
  universalItemsBand: '/api/feed/universal/cards',
  inboxPath:
    '/api/feed/inbox/:userId?feedBefore=:feedBefore&populate=targetUser,sourceUser&fields=action,sourceObject,createDate,additionalContent,lastUpdateDate',
  getQuizRecommendations: '/api/feed/quiz/based/recs/:quizId',
  getQuizRecommendedUsers: '/api/feed/doppelgangers/based/users/:title',
} as const;

export interface Cards<Content> {
  title: string;
  data: Content[];
}
/** The endpoint of a band, a horizontal row of cards with a title. */
export interface Band<Content> {
  response: { feed: Cards<Content> };
}
interface StreamingBand extends Band<{ type: string; image: string; thumbImage: string; list: List }> {
  query: 'locale';
}

export interface TodayStack {
  query: 'localTime' | 'includeMiscCards';
  response: { feed: { type: string; data: ShownCard[] } };
}

/** A user's items, most recently changed first. `nextFeedBefore` is the cursor for the next page. */
interface SavedItems {
  query: 'feedBefore' | 'category';
  response: { feed: Item[]; nextFeedBefore: string | null };
}

/** A summary of what the user liked in a month or year. */
export interface OwnRecap {
  totalLikes: number;
  favCategory: string;
  genresLiked: number;
  /** Most frequent first. */
  favGenre: string[];
}
export interface CommunityRecap {
  totalLikes: number;
  totalSaves: number;
  popularItems: { title?: string; image?: string }[];
  totalAsks: number;
  totalSuggestors: number;
}

type EntryCursor =
  | 'listsBefore'
  | 'itemsBefore'
  | 'commentsBefore'
  | 'openAsksBefore'
  | 'closedAsksBefore'
  | 'communityListsBefore';

export type FeedEndpoints = EndpointsOf<
  typeof feedRoutes,
  {
    'GET BLMListsBand': Band<List>;
    'GET streamingListsBand': StreamingBand;
    'GET leavingStreamingListsBand': StreamingBand;
    'GET korvantaAsksBand': Band<Ask> & { query: 'ps' };
    'GET asksBand': Band<Ask> & { query: 'ps' };
    'GET asksV2Band': Band<Ask>;
    'GET pickedItemsBand': Band<Item>;
    'GET fromYourSavesBand': Band<Item>;
    'GET basedOnYourRecBand': Band<Item>;
    'GET genreBand': Band<Item>;
    'GET trendingItemsBand': Band<Item>;
    'GET fromSimilarUsersBand': Band<Item>;
    'GET seasonalBand': Band<Item>;
    'GET inTheatersBand': Band<Item>;
    'GET followedListsBand': Band<List>;
    'GET trendingListsBand': Band<List>;
    'GET vipListsBand': Band<List>;
    'GET disneyPlusListsBand': Band<List> & { query: 'locale' };
    'GET featuredUsersBand': Band<SuggestedUser>;
    'GET eventsBand': Band<ClubEvent>;
    'GET pickedItemsConsolidatedBand': Band<Item>;
    'GET trendingItemsConsolidatedBand': Band<Item>;
    'GET trendingListsConsolidatedBand': Band<List>;
    'GET vipListsConsolidatedBand': Band<List>;
    'GET universalItemsBand': { response: { result: Item[] } };

    'GET todayFeed': TodayStack;
    'GET todayFeedXRec': TodayStack;
    'GET todayCategoryFeed': TodayStack;
    'GET todayCategoryFeedTest': TodayStack;
    'GET todayFeedShuffle': TodayStack;

    'GET discoveryFeeds': {
      query: EntryCursor | 'showClosedAsks' | 'showCommunityLists' | 'showOpenAsks' | 'showBundleRecs' | 'max';
      response: { feed: FeedEntry[] };
    };
    'POST discoverByCategoryFeed': { body: { categories: string[] }; response: { feed: FeedEntry[] } };
    'GET friendsFeed': {
      query:
        | EntryCursor
        | 'suggestionsBefore'
        | 'likesBefore'
        | 'discussionsBefore'
        | 'showOpenAsks'
        | 'bundleSuggestions'
        | 'useRatings'
        | 'max'
        | 'page';
      response: { feed: FeedEntry[]; next: Cursors | null };
    };
    /** `isKVProfile`: the profile is one of the app's own accounts. */
    'GET personalFeed': {
      query: 'listsBefore' | 'itemsBefore' | 'max';
      response: { feed: FeedEntry[]; next: { listsBefore: string; itemsBefore: string }; isKVProfile: boolean };
    };
    'GET bookmarkedFeed': SavedItems;
    'GET recommendedFeed': SavedItems;
    'GET bookmarkedCount': { response: { count: number } };
    'GET postsCount': { response: { count: number } };
    'GET listsFeed': { query: 'before' | 'ps' | 'category'; response: { lists: List[]; next: string | null } };
    'GET asksFeed': { query: 'before' | 'ps' | 'category'; response: { asks: Ask[]; next: string | null } };
    'GET inboxPath': { response: { messages: InboxMessage[]; nextFeedBefore: string | null } };

    'GET korvantaReplay': { response: { korvantaData: CommunityRecap } };
    'GET pick5Items': { query: 'age' | 'mediaSource'; response: { feed: Item[] } };
    'POST pick5ItemsWithPassedGenres': {
      body: { age: number | undefined; gender: string | undefined; genre: string[] | undefined };
      response: { feed: Item[] };
    };
    'GET getQuizRecommendations': { response: { items: Item[] } };
    'GET getQuizRecommendedUsers': { response: { users: User[] } };
  }
>;
