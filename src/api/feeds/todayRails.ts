import { Constants } from '@/core/Constants';
import type { Done, Item, List } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request } from '../CoreService';
import type { Url } from '../endpoints';
import { promised } from '../promised';
import { route } from '../route';
import type { Band, Cards } from '../routes/feed';
import { deferFilter } from './todayStacks';

/**
 * Requests lists of titles that are new on streaming services or about to leave them. `CoreService` also adds the
 * locale, so the URL contains it twice, which does no harm.
 */
async function askRail(key: 'leavingStreamingListsBand' | 'streamingListsBand') {
  return (await promised.get(route(key, {}, { locale: deviceInfo.locales()[0]?.languageTag }))).feed;
}

function readRail<Content extends object>(key: string, url: Url<{ GET: Band<Content> }>) {
  const token = CacheManager.getEndOfDayToken();
  return new Promise<Cards<Content> | null | undefined>((resolve, reject) => {
    CacheManager.getItemOrFetchNewDataWithToken<Cards<Content>>(
      key,
      token,
      (error, feed) => (error ? reject(error) : resolve(feed)),
      (fetched) => {
        const filter = deferFilter();
        request.get(url, ({ error, feed }) => fetched(error, feed && filter(feed)));
      },
    );
  });
}

/**
 * The cards for the tabs beside the daily cards, such as "Trending". The first four functions cache them for the day.
 */
export const todayRails = {
  async getTrendingItems(): Promise<Item[]> {
    const feed = await readRail(Constants.TODAY_FEED_TRENDING_ITEMS, route('trendingItemsConsolidatedBand'));
    return feed?.data ?? [];
  },

  async getTrendingLists(): Promise<List[]> {
    const feed = await readRail(Constants.TODAY_FEED_TRENDING_LISTS, route('trendingListsConsolidatedBand'));
    return feed?.data ?? [];
  },

  getVIPLists() {
    return readRail(Constants.TODAY_FEED_VIP_LISTS, route('vipListsConsolidatedBand'));
  },

  getPickedForYouItems() {
    const url = route('pickedItemsConsolidatedBand', { userId: session.userId });
    return readRail(Constants.TODAY_FEED_PICKED_FOR_YOU, url);
  },

  getLeavingStreaming() {
    return askRail('leavingStreamingListsBand');
  },

  getNewStreaming() {
    return askRail('streamingListsBand');
  },

  async getUniversalItems(): Promise<Item[]> {
    return (await promised.get(route('universalItemsBand'))).result ?? [];
  },

  getMarketingLists(category: string, done: Done<Cards<List>>) {
    request.get(route('BLMListsBand', { category }), field('feed', done));
  },
};
