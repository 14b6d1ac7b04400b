import type { CastCrew, FeaturedRating, FullItem } from '@/core/FullItem';
import type { Comment, Insight, Item, List, User } from '@/core/types';
import type { KVItem } from '@/records/items/KVItem';
import type { Confirmed, EndpointsOf } from '../endpoints';

export const itemsRoutes = {
  allItemsPath: '/api/items',
  itemLikePath: '/api/items/like/:itemId',
  itemUnlikePath: '/api/items/unlike/:itemId',
  vipFavsPath: '/api/items/vipfavs/:category',
  vipMatchPath: '/api/items/vipfavs/match',
  batchAddToListPath: '/api/items/batch/add/tolist/:listId',
  favesPath: '/api/items/faves/:category',
  favesVotePath: '/api/items/faves/vote',
  recommendedItemFetchPath: '/api/items/doneit/:category/:thirdPartyId/:userId',
  userPostDataPath: '/api/items/user/post/:category/:thirdPartyId/:userId',
  itemSearchPath: '/api/items/search',
  createItemPath: '/api/items/create/v2',
  updateItemPath: '/api/items/:itemId',
  clearItemPath: '/api/items/clear/rating-and-comment/:itemId',
  clearItemRatingPath: '/api/items/clear/rating/:itemId',
  clearItemInsightPath: '/api/items/clear/latest-insight/:itemId',
  getItemNetworkRatingsPath: '/api/items/network/ratings/:category/:thirdPartyId',
  customItemDetailsPath: '/api/items/itemdetails/:thirdPartyId',
  fullItemDetailsPath: '/api/items/fullitem/:category/:thirdPartyId',
  addItemToListPath: '/api/items/add/tolist/:itemId/:listId',
  removeItemFromListPath: '/api/items/remove/fromlist/:itemId/:listId',
  getFeaturedListsForItemPath: '/api/items/featuredon/:category/:thirdPartyId',
  getVipSightingsForItemPath: '/api/items/vipsightings/:category/:thirdPartyId',
  allTipsPath: '/api/items/all/tips/:category/:thirdPartyId',
  tipsPagePath: '/api/items/all/comments/paginated/:category/:thirdPartyId',
  batchRecommendPath: '/api/items/lab/batch/rec/and/comment',
  suggestionsByTagPath: '/api/items/:category/tagged/with?tag=:tag',
  itemRatingsPath: '/api/items/ratings/:category/:thirdPartyId',
  itemImdbDataPath: '/api/items/imdbdata/:category/:thirdPartyId',
  itemsByImdbDirectorPath: '/api/items/by/director/:imdbId',
  getLatestCommentByUser: '/api/items/latest/comment/text/:category/:thirdPartyId',
  getCastPath: '/api/items/tvmeta/:category/:thirdPartyId',
  getImdbIdAndRolePath: '/api/items/by/:role/:imdbId',
  booksSimilarPath: '/api/items/books/similar/:thirdPartyId',
  podcastSimilarPath: '/api/items/podcasts/similar/:thirdPartyId',
  internalSimilarItemsPath: '/api/items/:category/internal/similar/:thirdPartyId',
  pickRecsWithTags: '/api/items/:category/tagged/with',
  getRelated: '/api/items/:category/similar/:thirdPartyId',
} as const;

/** A page of comments on an item. Pass the two ids to load the next page. */
export interface TipsPage {
  comments: Comment[];
  metadata: { total: number };
  beforeCommentId: string | null;
  beforeFollowingCommentId: string | null;
}

/** A user's comments on an item. */
export interface ItemTips {
  userId: string;
  followerCount?: number;
  comments: Comment[];
}

export interface OutsideRating {
  ratingObjectKey: string;
  ratingValue?: number | string;
  ratingScale?: number;
  ratingUnit?: string;
  ratingProvider?: string;
  ratingName?: string;
  ratingCount?: number;
  url?: string;
}

interface OneItem {
  response: { item: Item };
}
interface Details {
  response: { item: FullItem };
}
/** `item` is null if the user has no record of the item, or if that record is private. */
interface OneItemOrNone {
  response: { item: Item | null };
}
interface Items {
  response: { items: Item[] };
}
interface Results {
  response: { results: Item[] };
}
interface Cast {
  response: { imdbCastCrew: CastCrew; casts: string[]; itemInfo: { imdbCastCrew: CastCrew } };
}
interface Like extends OneItem {
  body: { userId: string };
}

export type ItemEndpoints = EndpointsOf<
  typeof itemsRoutes,
  {
    // The user's items.
    'POST createItemPath': OneItem & { body: { item: KVItem | (KVItem & Partial<Item>) } };
    'PUT updateItemPath': OneItem & { body: { item: KVItem } };
    'PUT clearItemPath': OneItem;
    'PUT clearItemRatingPath': OneItem;
    'PUT clearItemInsightPath': OneItem;
    'PUT addItemToListPath': OneItem;
    'PUT removeItemFromListPath': OneItem;
    'POST batchAddToListPath': Confirmed & {
      body: { userId: string; category: string | undefined; thirdPartyIds: (string | number)[] | undefined };
    };
    /** `itemResults` contains the stored items by id. */
    'POST batchRecommendPath': { body: { items: Item[] }; response: { itemResults: Record<string, Item> } };
    'PUT itemLikePath': Like;
    'PUT itemUnlikePath': Like;

    // Looking up items.
    'GET updateItemPath': OneItem & { query: 'fields' };
    'GET customItemDetailsPath': Details & { query: 'category' };
    'GET fullItemDetailsPath': Details;
    'GET recommendedItemFetchPath': OneItemOrNone;
    'GET userPostDataPath': OneItemOrNone;
    'GET itemSearchPath': Items & { query: 'q' | 'fields' };
    'GET itemImdbDataPath': Cast;
    'GET getCastPath': Cast;
    'GET getImdbIdAndRolePath': Items;
    'GET itemsByImdbDirectorPath': Items;
    'GET suggestionsByTagPath': Items;
    'GET pickRecsWithTags': Items & { query: 'tag' };
    'GET internalSimilarItemsPath': Results;
    'GET getRelated': Results;
    'GET booksSimilarPath': Results;
    'GET podcastSimilarPath': Results;
    'GET favesPath': Items & { query: 'limit' };
    'GET vipFavsPath': Items & { query: 'limit' };
    'POST favesVotePath': Items & { body: { category: string; thirdPartyIds: (string | number)[] } };

    // Lists that contain an item, and its reviews and ratings.
    'GET getFeaturedListsForItemPath': { response: { lists: List[] } };
    'GET allTipsPath': { response: { network: ItemTips[] } };
    'GET tipsPagePath': { query: 'beforeCommentId' | 'beforeFollowingCommentId'; response: TipsPage };
    'GET getItemNetworkRatingsPath': { response: { result: { featuredRatings: FeaturedRating[] } } };
    /** Ratings from other sites, by key, such as "tmdbRating". */
    'GET itemRatingsPath': { response: { thirdPartyRatings: Record<string, OutsideRating> } };
    'GET getVipSightingsForItemPath': { response: { users: User[] } };
    'POST vipMatchPath': {
      body: { category: string; thirdPartyIds: (string | number)[] };
      response: { vips: User[] };
    };
    /** Null if the user hasn't reviewed the item. */
    'GET getLatestCommentByUser': { response: { result: (Insight & { id: string }) | null } };
  }
>;
