/** Ad units for image ads: one for all categories, or one each for movies and shows, books, and podcasts. */
export const PIXEL_UNITS = {
  TODAY: ['overlay/app_today_tv', 'overlay/app_today_book', 'overlay/app_today_pod'],
  COMMUNITY_LEAD: ['lead1/app_commFeed_tv', 'lead1/app_commFeed_book', 'lead1/app_commFeed_pod'],
  COMMUNITY_FEED: ['infeed1/app_commFeed_tv', 'infeed1/app_commFeed_book', 'infeed1/app_commFeed_pod'],
  LIVE_EVENT_LEAD: ['lead1/app_commLiveEvent'],
  COMMUNITY_ASK_DETAIL_FEED: [
    'infeed1/app_commAskDetail_tv',
    'infeed1/app_commAskDetail_book',
    'infeed1/app_commAskDetail_pod',
  ],
  COMMUNITY_DETAIL_FEED: ['infeed1/app_commGroup'],
  MY_FEED_LEAD: ['lead1_stick/app_myfeed'],
  MY_FEED_IN_FEED: ['infeed1/app_myfeed'],
  DISCOVER_CAROUSEL: ['carousel1/app_disc'],
  DISCOVER_FEED: ['infeed1/app_disc'],
  DISCOVER_SEARCH_RESULTS: ['infeed1/app_discSR'],
  LIST_DETAIL: ['infeed1/app_listdetail_tv', 'infeed1/app_listdetail_books', 'infeed1/app_listdetail_pod'],
  PROFILE_FEED: ['infeed1/app_profile'],
  SAVES_FEED: ['infeed1/app_saves'],
  FRIENDS_FEED: ['infeed1/app_friends'],
  GAMES: ['games'],
} as const satisfies Record<string, readonly [string] | readonly [string, string, string]>;

/** Ids of the ad units for cards, on iOS and on Android. */
export const NATIVE_UNITS = {
  ASKS: ['1101', '2101'],
  COMMUNITIES_FEED: ['1102', '2102'],
  DISCOVER_TRENDING_FEED: ['1103', '2103'],
  LISTS: ['1104', '2104'],
  MY_FEED: ['1105', '2105'],
  NATIVE_AD_TEST: ['1100', '2100'],
} as const;
