/** Analytics labels. */
export const GA_DATA = {
  LIST: 'List',
  SEARCH: 'Search',
  RECOMMEND: 'Recommend',
  COMMENT_RECOMMEND: 'Comment - Recommend',
  ADD: 'Add',
  COMMENT_ADD: 'Comment - Add',
  DETAILS_PAGE: 'Details Page',
  FEED: 'Feed',
  CUSTOM_DASH: 'Custom - ',
  ADD_TO_LIST: 'Add to list',
  CREATE_LIST_EVENT: 'create_list',
  FB_FRIENDS: 'Friends from FB',
} as const;

/** Features that the server enables for some users. */
export const FEATURE_FLAGS = {
  NEW_DEZU_PARTY: 'New Deva Zeruz',
  DEZU_PARTY: 'Deva Zeruz',
  CHANGE_MY_FEED_COPY: 'Change My Feed Copy',
  ASK_ENABLE_NOTIFICATIONS_SHOW_INSTRUCTIONS: 'Post Ask Creation Enable Notifications Show Instructions',
} as const;
