import { Constants } from '@/core/Constants';
import type { Done, TodayCard, TodayFeed } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';

/** These two name the language themselves; every request adds it once more. */
async function askRail(key: 'leavingStreamingListsBand' | 'streamingListsBand') {
  const url = route(key, {}, { locale: deviceInfo.locales()[0]?.languageTag });
  return (await promised<{ feed: TodayFeed }>((answer) => request.get(url, answer))).feed;
}

function readRail(key: string, url: string): Promise<TodayFeed | null | undefined> {
  const token = CacheManager.getEndOfDayToken();
  return new Promise((resolve, reject) => {
    CacheManager.getItemOrFetchNewDataWithToken<TodayFeed>(
      key,
      token,
      (error, feed) => (error ? reject(error) : resolve(feed)),
      (fetched) => request.get<{ feed: TodayFeed }>(url, ({ error, feed }) => fetched(error, feed)),
    );
  });
}

/** What stands beside the daily cards. The first four are asked for once a day. */
export const todayRails = {
  async getTrendingItems(): Promise<TodayCard[]> {
    const feed = await readRail(Constants.TODAY_FEED_TRENDING_ITEMS, route('trendingItemsConsolidatedBand'));
    return feed?.data ?? [];
  },

  async getTrendingLists(): Promise<TodayCard[]> {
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

  async getUniversalItems(): Promise<TodayCard[]> {
    const url = route('universalItemsBand');
    return (await promised<{ result: TodayCard[] }>((answer) => request.get(url, answer))).result ?? [];
  },

  getMarketingLists(category: string, done: Done<TodayFeed>) {
    request.get<{ feed: TodayFeed }>(route('BLMListsBand', { category }), ({ error, feed }) => done(error, feed));
  },
};
