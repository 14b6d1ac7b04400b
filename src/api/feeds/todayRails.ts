import { Constants } from '@/core/Constants';
import type { Done, TodayCard, TodayFeed } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { request } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';

/** These two endpoints need an explicit locale, in addition to the one that every request has. */
async function askRail(key: 'leavingStreamingListsBand' | 'streamingListsBand') {
  const url = route(key, {}, { locale: deviceInfo.locales()[0]?.languageTag });
  return (await promised<{ feed: TodayFeed }>((callback) => request.get(url, callback))).feed;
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

/** The carousels below the daily cards. The first four are cached for the day. */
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
    return (await promised<{ result: TodayCard[] }>((callback) => request.get(url, callback))).result ?? [];
  },

  getMarketingLists(category: string, done: Done<TodayFeed>) {
    request.get<{ feed: TodayFeed }>(route('BLMListsBand', { category }), ({ error, feed }) => done(error, feed));
  },
};
