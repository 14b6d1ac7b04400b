export const EVENTS = {
  LOGGED_OUT: 'loggedOut',
  LOGGING_OUT: 'loggingOut',
  LOG_OUT: 'logOut',
  WELCOME_COMPLETE: 'welcomeComplete',
  USER_UPDATED: 'userUpdated',
  LINK_OPENED: 'linkOpened',
  PROFILE_FOLLOWED: 'profileFollowed',
  PROFILE_FOLLOWED_PENDING: 'profileFollowedPending',
  PROFILE_FOLLOWED_ALL: 'profileFollowedAll',
  PROFILE_FOLLOWED_ALL_COMPLETE: 'profileFollowedAllComplete',
  SENT_FOLLOW_REQUEST: 'sentProfileRequest',
  PROFILE_UNFOLLOWED: 'profileUnfollowed',
  PROFILE_CHECKED: 'profileChecked',
  LIST_TRIGGERED: 'listTriggered',
  EDIT_LIST_COMPLETE: 'editListComplete',
  UPDATE_LIST_COMPLETE: 'updateListComplete',
  TRIGGER_REFRESH_LIST: 'triggerRefreshList',
  TRIGGER_REFRESH_FOLLOWED_LISTS: 'triggerRefreshFollowedLists',
  LOAD_URI: 'loadUri',
  INITIAL_ITEMS_RECEIVED: 'global.initialItemsReceived',
  SHOW_ACTION_SHEET: 'showActionSheet',
  SHOW_REPORT_CONTENT_MODAL: 'showReportContentModal',
  SHOW_ACTION_BUTTON_MODAL: 'showActionButtonModal',
  HIDE_ACTION_BUTTON_MODAL: 'hideActionButtonModal',
  RESET_ACTION_BUTTON: 'resetActionButton',
  ACTIVATE_ACTION_BUTTON: 'activateActionButton',
  RESET_SEARCH_HEADER: 'resetSearchHeader',
  SHOW_EXPLORE_SEARCH_HEADER: 'showExploreSearchHeader',
  HIDE_EXPLORE_SEARCH_HEADER: 'hideExploreSearchHeader',
  UNFOCUS_EXPLORE_SEARCH: 'unfocusExploreSearch',
  SHOW_COMMUNITY_SEARCH_HEADER: 'showCommunitySearchHeader',
  SHOW_ITEM_SELECTION_SEARCH_HEADER: 'showItemSelectionSearchHeader',
  UNFOCUS_ITEM_SELECTION_SEARCH: 'unfocusItemSelectionSearch',
  SHOW_EXPLORE_OVERFLOW_FILTERS: 'showExploreOverflowFilters',
  HIDE_EXPLORE_OVERFLOW_FILTERS: 'hideExploreOverflowFilters',
  SHOW_ITEM_SELECTION_OVERFLOW_FILTERS: 'showItemSelectionOverflowFilters',
  HIDE_ITEM_SELECTION_OVERFLOW_FILTERS: 'hideItemSelectionOverflowFilters',
  HIDE_AUTOCOMPLETE_MODAL: 'hideAutocompleteModal',
  AUTOCOMPLETE_VALUE_ON_CHANGE: 'autocompleteValueOnChange',
  AUTOCOMPLETE_RESULT_SELECTED: 'autocompleteResultSelected',
  SHOW_AUTOCOMPLETE_RESULTS: 'showAutocompleteResults',
  SHOW_USER_SUSPENDED_MODAL: 'showUserSuspendedModal',
  GATEKEEPER_DENIED_REQUEST: 'gateKeeperDeniedRequest',
  SHOW_SHARE_ASK_MODAL: 'showShareAskModal',
  SHOW_EDIT_USERNAME_MODAL: 'showEditUsernameModal',
  COMMENT_INPUT_FOCUS: 'comment.input.onFocus',
  SHOW_DELETED_ACCOUNT_MODAL: 'showDeletedAccountModal',
  INBOX_NOTIFICATIONS: 'inbox.notifications',
  INBOX_RESET_NOTIFICATIONS_COUNT: 'inbox.reset_notifications_count',
  INBOX_NEW_MESSAGE_SHOW: 'inbox.new_message_show',
  INBOX_ATTACH_TO_MESSAGE: 'inbox.attach_to_message',
  RESET_PROFILE_DROPDOWN: 'resetProfileDropdown',
  FACEBOOK_FRIENDS_LOADED: 'facebookFriendsLoaded',
  HAS_CHECKED_FOR_REFERRAL: 'hasCheckForReferral',
  NEEDS_REFER_PROMPT: 'needsReferPrompt',
  PROMPT_REFER: 'promptRefer',
  COMMUNITY_TAB_ON_FOCUS: 'communityTabOnFocus',
  SHOW_SHARE_LIST_MODAL: 'showShareListModal',
  TRIGGER_BAND_HACK: 'TriggerBandHack',
  TRIGGER_COMMUNITY_CATEGORY_CHANGE: 'Trigger Community Remote Filter Change',
  CHECK_USER_SPARKS: 'event.check.user.sparks',
  CATEGORY_UNLOCKED: 'categoryUnlocked',
  SHOW_CATEGORY_PIP: 'showCategoryPip',
  HIDE_CATEGORY_PIP: 'hideCategoryPip',
  SHOW_TOAST: 'showToast',
  SHOW_COMMENT_TOAST: 'showCommentToast',
  SUSPEND_COMMENT_TOAST: 'suspendCommentToast',
  COMPLETE_QUIZ: 'completeQuiz',
  SUBMITTED_CLUB_POST: 'submittedClubPost',
  SUBMIT_CLUB_ASK: 'submitClubAsk',
  SUBMIT_CLUB_LIST: 'submitClubList',
  SUBMIT_CLUB_DISCUSSION: 'submitClubDiscussion',
  DISMISS_EDU_CARD: 'dismissEduCard',
  SHOW_SAVES_TAB_PIP: 'showSavesTabPip',
  HIDE_SAVES_TAB_PIP: 'hideSavesTabPip',
  SHOW_ASKS_TAB_PIP: 'events.showAsksTabPip',
  HIDE_ASKS_TAB_PIP: 'events.hideAsksTabPip',
  GAME_PLAYED: 'events.arcade.gamePlayed',
  TRIGGER_GAME_LOAD: 'events.arcade.triggerLoad',
} as const;

/** Properties of `Constants` itself: use `Constants.APP_REFRESH`, not `Constants.SINGLE_EVENTS.APP_REFRESH`. */
export const SINGLE_EVENTS = {
  VIDEO_CAN_PLAY: 'video.canPlay',
  APP_REFRESH: 'appRefresh',
  NOTIFICATION_EVENT: 'notificationEvent',
  BADGE_CHANGE_EVENT: 'badge.change',
  THEME_SETTING_CHANGE: 'themeSetting.change',
  TODAYFEED_COMPOSE_EVENT: 'homeFeedComposeEvent',
} as const;

export const APP_EVENTS = {
  RESUME: 'resume',
} as const;

export const NAV = {
  GLOBAL_NAV_CHANGE: 'nav.globalNavChange',
  TAB_ON_PRESS: 'nav.tabOnPress',
  COMMUNITY_TAB_CHANGE: 'nav.communityTabChange',
  ASKS_TAB_CHANGE: 'nav.asksTabChange',
} as const;

/** Values for the `scope` of `SHOW_CATEGORY_PIP` events. */
export const EMITTERS = {
  DISCOVER: 'emitters.discover',
  COMMUNITY: 'emitters.community',
} as const;

/** Names of screens. `calculateActionFromEmitter` translates them into analytics labels. */
export const EVENT_EMITTER = {
  SEARCH_EMITTER: 'searchEmitter',
  DISCOVER_EMITTER: 'discoverEmitter',
} as const;

export const HEARTBEAT_EVENTS = {
  SESSION_ACTIVE: 'heartbeat.session.active',
  LOGGED_IN: 'heartbeat.session.userLoggedIn',
} as const;

export const LOCATION_EVENTS = {
  PERMISSION_UPDATED: 'location.permissionUpdated',
} as const;

export const TODAY_EVENTS = {
  EXPAND_ITEM_ACTIONS: 'today.EXPAND_ITEM_ACTIONS',
  CLOSE_ITEM_ACTIONS: 'today.CLOSE_ITEM_ACTIONS',
  CLOSE_ITEM_READY: 'today.CLOSE_ITEM_READY',
} as const;

/** Events that show and hide the callout in the tab bar after the user has saved titles on the Today tab. */
export const TODAY_SESSION = {
  SHOW: 'TODAY_SESSION_SHOW',
  HIDE: 'TODAY_SESSION_HIDE',
} as const;
