import type { BandLayout } from '@/api/feeds/BandCall';
import { ItemService } from '@/api/ItemService';
import { route } from '@/api/route';
import { Constants } from '@/core/Constants';
import { CategoryGenres } from '@/core/genres/CategoryGenres';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Item } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { session } from '@/session/session';
import { GenreBandManager } from './GenreBandManager';
import { shuffled } from './shuffled';

type Category = string;

const { DISCOVER_BANDS, ITEM_BANDS } = Constants;
const MAX_GENRES = 10;
const MAX_RECOMMENDED = 2;

const formatCategory = (category: Category) => (isScreenplayCategory(category) ? 'Screenplay' : category);
const getApiCategory = (category: Category) => formatCategory(category).toLowerCase();

/** Returns a cache token that expires at the end of today. */
function getDefaultCacheToken() {
  const end = new Date();
  end.setHours(23, 59, 59);
  return { expireDate: end.toISOString() };
}

const values = (category: Category) => ({ category: getApiCategory(category), userId: session.userId });
const locale = () => ({ locale: deviceInfo.locales()[0]?.languageTag });

const seasonal = (key: string, bandNumber: number) => (category: Category) =>
  ({
    api: route('seasonalBand', { ...values(category), bandNumber }),
    type: 'item',
    key,
    cacheToken: getDefaultCacheToken(),
  }) satisfies BandLayout;

const streaming = (name: 'streamingListsBand' | 'leavingStreamingListsBand', key: string) => () =>
  ({ api: route(name, {}, locale()), type: 'wrapped_list', key, enableCache: false }) satisfies BandLayout;

const genresOf = (category: Category) =>
  (CategoryGenres[category] ?? []).flatMap(({ title }) => (title === 'In Theaters' ? [] : { category, title }));

export const Bands = {
  getDefaultCacheToken,

  TRENDING: (category: Category): BandLayout => ({
    api: route('trendingItemsBand', values(category)),
    type: 'item',
    key: DISCOVER_BANDS.TRENDING,
  }),
  PICKED_FOR_YOU: (category: Category): BandLayout => ({
    api: route('pickedItemsBand', values(category)),
    type: 'item',
    key: DISCOVER_BANDS.PICKED_FOR_YOU,
    cacheToken: getDefaultCacheToken(),
  }),
  FROM_USERS_LIKE_YOU: (category: Category): BandLayout => ({
    api: route('fromSimilarUsersBand', values(category)),
    type: 'item',
    key: DISCOVER_BANDS.FROM_USERS_LIKE_YOU,
  }),
  IN_THEATERS: (): BandLayout => ({ api: route('inTheatersBand'), type: 'item', key: DISCOVER_BANDS.IN_THEATERS }),
  SEASONAL_TOP_BAND: seasonal(DISCOVER_BANDS.SEASONAL_TOP_BAND, 0),
  SEASONAL_MIDDLE_BAND: seasonal(DISCOVER_BANDS.SEASONAL_MIDDLE_BAND, 1),
  SEASONAL_BOTTOM_BAND: seasonal(DISCOVER_BANDS.SEASONAL_BOTTOM_BAND, 2),
  FROM_YOUR_SAVES: (category: Category): BandLayout => ({
    api: route('fromYourSavesBand', values(category)),
    type: 'item',
    key: DISCOVER_BANDS.FROM_YOUR_SAVES,
    enableShuffle: false,
  }),
  /** Returns rows of cards ("bands") based on the liked items that the user finished most recently. */
  BASED_ON_YOUR_REC: (category: Category): BandLayout[] =>
    ItemService.getMyRecommendedItemsFor(formatCategory(category))
      .slice(0, MAX_RECOMMENDED)
      .map(({ categories, thirdPartyId, title }: Item) => ({
        api: route('basedOnYourRecBand', { category: categories?.[0]?.toLowerCase() ?? 'unknown', thirdPartyId }),
        type: 'item',
        key: `${DISCOVER_BANDS.BASED_ON_RECS}_${title}`,
      })),
  /** Returns bands for a few random genres and starts loading them. The genre with the most items comes first. */
  GENRE_ITEMS(category: Category): BandLayout[] {
    const group = formatCategory(category);
    const genres = (group === 'Screenplay' ? ['Movies', 'Shows'] : [group]).flatMap(genresOf);
    const layouts = shuffled(genres)
      .slice(0, MAX_GENRES)
      .map((genre, slot) => {
        const id = `${group}_band_${slot}`;
        return {
          api: route('genreBand', {
            category: genre.category.toLowerCase(),
            userId: session.userId,
            genre: genre.title,
          }),
          type: 'item',
          key: id,
          subscriptionId: id,
          subscriptionManager: GenreBandManager,
        };
      });
    GenreBandManager.addSubscriptions(layouts, group);
    return layouts;
  },

  VIP_LISTS: (category: Category): BandLayout => ({
    api: route('vipListsBand', values(category)),
    type: 'list',
    key: DISCOVER_BANDS.VIP_LISTS,
    enableCache: false,
  }),
  HOT_LISTS: (category: Category): BandLayout => ({
    api: route('trendingListsBand', values(category)),
    type: 'list',
    key: DISCOVER_BANDS.HOT_LISTS,
  }),
  DISNEY_LISTS: (): BandLayout => ({
    api: route('disneyPlusListsBand', {}, locale()),
    type: 'list',
    key: DISCOVER_BANDS.DISNEY_LISTS,
  }),
  MARKETING_LISTS: (category: Category): BandLayout => ({
    api: route('BLMListsBand', values(category)),
    type: 'list',
    key: DISCOVER_BANDS.MARKETING_LISTS,
    cacheToken: getDefaultCacheToken(),
  }),
  FOLLOWED_LISTS: (category: Category): BandLayout => ({
    api: route('followedListsBand', values(category)),
    type: 'list',
    key: DISCOVER_BANDS.FOLLOWED_LISTS,
    enableShuffle: false,
  }),
  NEW_STREAMING: streaming('streamingListsBand', DISCOVER_BANDS.NEW_STREAMING),
  LEAVING_STREAMING: streaming('leavingStreamingListsBand', DISCOVER_BANDS.LEAVING_STREAMING),

  RECENT_ASKS_V2: (category: Category): BandLayout => ({
    api: route('asksV2Band', values(category)),
    type: 'ask',
    key: DISCOVER_BANDS.RECENT_ASKS_V2,
    category: getApiCategory(category),
    useBigTitle: true,
    enableShuffle: false,
    enableCache: false,
  }),
  KORVANTA_ASKS: (category: Category): BandLayout => ({
    api: route('korvantaAsksBand', values(category)),
    type: 'ask',
    key: DISCOVER_BANDS.RECENT_KORVANTA_ASKS,
    enableShuffle: false,
    enableCache: false,
  }),
  EVENTS: (category: Category): BandLayout => ({
    api: route('eventsBand', values(category)),
    type: 'events',
    key: DISCOVER_BANDS.EVENTS,
    category: getApiCategory(category),
    useBigTitle: true,
    enableShuffle: false,
    enableCache: false,
  }),
  FEATURED_USERS: (category: Category): BandLayout => ({
    api: route('featuredUsersBand', values(category)),
    type: 'user',
    key: DISCOVER_BANDS.FEATURED_USERS,
  }),
  MY_CLUBS: (category: Category): BandLayout => ({
    api: route('myClubsBandPath', values(category)),
    type: 'club',
    key: DISCOVER_BANDS.MY_CLUBS,
    useBigTitle: true,
    enableShuffle: false,
    enableCache: false,
  }),
  COMMUNITY_DISCUSSIONS: (category: Category): BandLayout => ({
    api: route('feedDiscussionsForCategoryPath', values(category)),
    type: 'discussion',
    key: DISCOVER_BANDS.COMMUNITY_DISCUSSIONS,
    category: getApiCategory(category),
    useBigTitle: true,
    enableCache: false,
  }),

  ITEM_DISCUSSIONS: (category: Category, thirdPartyId: string | number): BandLayout => ({
    api: route('discussionsForItemPath', { category: category.toLowerCase(), thirdPartyId }),
    type: 'discussion',
    key: ITEM_BANDS.ITEM_DISCUSSIONS,
    useBigTitle: false,
    enableShuffle: false,
    enableCache: false,
  }),
  ITEM_FEATURED_LISTS: (category: Category, thirdPartyId: string | number): BandLayout => ({
    type: 'list',
    key: ITEM_BANDS.FEATURED_LISTS,
    title: 'Featured on these lists',
    itemFeaturedLists: true,
    category,
    thirdPartyId,
    useBigTitle: false,
    enableShuffle: false,
    enableCache: false,
  }),
};
