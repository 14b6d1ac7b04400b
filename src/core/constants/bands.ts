/** Keys of the carousels on an item's page. Emitting a key as an event reloads its carousel. */
export const ITEM_BANDS = {
  ITEM_DISCUSSIONS: 'itemBands.itemDiscussions',
  FEATURED_LISTS: 'itemBands.featuredLists',
} as const;

/** Keys of carousels, such as those on the Community tab. Emitting a key as an event reloads its carousel. */
export const DISCOVER_BANDS = {
  FROM_YOUR_SAVES: 'discoverBands.fromYourSaves',
  FOLLOWED_LISTS: 'discoverBands.followedLists',
  BASED_ON_RECS: 'discoverBands.basedOnRecs',
  PICKED_FOR_YOU: 'discoverBands.pickedForYou',
  VIP_LISTS: 'discoverBands.vipLists',
  FROM_USERS_LIKE_YOU: 'discoverBands.fromUsersLikeYou',
  IN_THEATERS: 'discoverBands.inTheaters',
  HOT_LISTS: 'discoverBands.hotLists',
  RECENT_ASKS_V2: 'discoverBands.recentAsksV2',
  EVENTS: 'discoverBands.events',
  FEATURED_USERS: 'discoverBands.featuredUsers',
  SEASONAL_TOP_BAND: 'discoverBands.topBand',
  SEASONAL_MIDDLE_BAND: 'discoverBands.middleBand',
  SEASONAL_BOTTOM_BAND: 'discoverBands.bottomBand',
  NEW_STREAMING: 'discoverBands.newStreaming',
  LEAVING_STREAMING: 'discoverBands.leavingStreaming',
  DISNEY_LISTS: 'discoverBands.disneyLists',
  MARKETING_LISTS: 'discoverBands.MarketingLists',
  TRENDING: 'discoverBands.trending',
  RECENT_KORVANTA_ASKS: 'discoverBands.korvantaAsks',
  MY_CLUBS: 'discoverBands.myClubs',
  COMMUNITY_DISCUSSIONS: 'discoverBands.communityDiscussions',
} as const;
