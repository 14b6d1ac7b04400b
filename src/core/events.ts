import type {
  APP_EVENTS,
  EVENTS,
  HEARTBEAT_EVENTS,
  LOCATION_EVENTS,
  NAV,
  SINGLE_EVENTS,
  TODAY_EVENTS,
  TODAY_SESSION,
} from './constants/appEvents';
import type {
  ASK_EVENTS,
  CLUB_EVENTS,
  COMMENT_EVENTS,
  DISCUSSION_EVENTS,
  ITEM_EVENTS,
  LIST_EVENTS,
  ONBOARDING_EVENTS,
} from './constants/domainEvents';
import type { MULTIPEER, ROKU, TV_EVENTS } from './constants/tv';
import type { ActionSheetEvent } from './models/ActionSheetEvent';
import type { CommentEvent } from './models/CommentEvent';
import type { ComposeRequest } from './models/ComposeRequest';
import type { FeedbackReport } from './models/FeedbackReport';
import type { NotificationEvent } from './models/NotificationEvent';
import type { OnboardingEvent } from './models/OnboardingEvent';
import type { ToastOptions } from './models/ToastOptions';
import type { Ask, ClubEvent, NewDiscussion, Item, List, Suggestion, User } from './types';

/**
 * The types of each event's arguments. Names that are built at runtime are declared as patterns. Unless a comment says
 * otherwise, events are emitted with null as the `scope`.
 */
interface BusEvents {
  // Session
  [EVENTS.LOGGED_OUT]: [];
  [EVENTS.LOGGING_OUT]: [];
  [EVENTS.LOG_OUT]: [];
  [EVENTS.WELCOME_COMPLETE]: [];
  [EVENTS.USER_UPDATED]: [userAsJson: string];
  [EVENTS.GATEKEEPER_DENIED_REQUEST]: [];
  [EVENTS.LINK_OPENED]: [];
  [HEARTBEAT_EVENTS.SESSION_ACTIVE]: [Heartbeat];
  [HEARTBEAT_EVENTS.LOGGED_IN]: [Heartbeat];
  [APP_EVENTS.RESUME]: [];
  [SINGLE_EVENTS.APP_REFRESH]: [];
  [SINGLE_EVENTS.THEME_SETTING_CHANGE]: [ThemeSetting];

  // People
  [EVENTS.PROFILE_FOLLOWED]: [userIds: string | string[]];
  [EVENTS.PROFILE_FOLLOWED_PENDING]: [userIds: string | string[]];
  [EVENTS.PROFILE_FOLLOWED_ALL]: [];
  [EVENTS.PROFILE_FOLLOWED_ALL_COMPLETE]: [];
  [EVENTS.SENT_FOLLOW_REQUEST]: [userIds: string | string[]];
  [EVENTS.PROFILE_UNFOLLOWED]: [userIds: string | string[]];
  [EVENTS.PROFILE_CHECKED]: [personAsJson: string];
  [EVENTS.FACEBOOK_FRIENDS_LOADED]: [];
  [EVENTS.RESET_PROFILE_DROPDOWN]: [];
  [EVENTS.PROMPT_REFER]: [];

  // Tabs and the new-post button
  [NAV.GLOBAL_NAV_CHANGE]: [routeName: string | undefined];
  [NAV.TAB_ON_PRESS]: [tabName: string];
  [tab: `${typeof NAV.COMMUNITY_TAB_CHANGE}_${string}`]: [tabTitle: string];
  [tab: `${typeof NAV.ASKS_TAB_CHANGE}_${string}`]: [tabTitle: string];
  [tab: `${typeof EVENTS.COMMUNITY_TAB_ON_FOCUS}_${string}`]: [];
  [EVENTS.TRIGGER_COMMUNITY_CATEGORY_CHANGE]: [category: string];
  /** Emitted with one of `EMITTERS` as the scope. */
  [EVENTS.SHOW_CATEGORY_PIP]: [tabTitle: string];
  [EVENTS.HIDE_CATEGORY_PIP]: [];
  [EVENTS.SHOW_SAVES_TAB_PIP]: [];
  [EVENTS.HIDE_SAVES_TAB_PIP]: [];
  [EVENTS.SHOW_ASKS_TAB_PIP]: [];
  [EVENTS.HIDE_ASKS_TAB_PIP]: [];
  [EVENTS.SHOW_ACTION_BUTTON_MODAL]: [nothing?: null];
  [EVENTS.HIDE_ACTION_BUTTON_MODAL]: [nothing?: null];
  [EVENTS.RESET_ACTION_BUTTON]: [nothing?: null];
  [EVENTS.ACTIVATE_ACTION_BUTTON]: [];

  // Sheets, dialogs, toasts and banners
  [EVENTS.SHOW_ACTION_SHEET]: [ActionSheetEvent];
  [EVENTS.SHOW_REPORT_CONTENT_MODAL]: [report?: ReportRequest];
  [EVENTS.SHOW_USER_SUSPENDED_MODAL]: [nothing?: object];
  [EVENTS.SHOW_SHARE_ASK_MODAL]: [Ask];
  [EVENTS.SHOW_SHARE_LIST_MODAL]: [ShareListRequest];
  [EVENTS.SHOW_EDIT_USERNAME_MODAL]: [EditUsernameRequest];
  [EVENTS.SHOW_DELETED_ACCOUNT_MODAL]: [];
  [ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL]: [SaveAsListRequest];
  [ITEM_EVENTS.SHOW_ACTIONSHEET]: [
    itemOrListEventAsJson: string,
    from?: { origin?: string; action?: string },
    tracked?: object,
  ];
  [COMMENT_EVENTS.SHOW_COMMENT_MODAL]: [CommentEvent];
  [ONBOARDING_EVENTS.SHOW_MODAL]: [OnboardingEvent];
  [ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL]: [friends: User[]];
  [ONBOARDING_EVENTS.SHOW_IN_APP_MSG_WITH_TYPE]: [OnboardingEvent];
  [EVENTS.SHOW_TOAST]: [ToastOptions];
  [EVENTS.SHOW_COMMENT_TOAST]: [CommentOffer];
  [EVENTS.SUSPEND_COMMENT_TOAST]: [];
  [SINGLE_EVENTS.NOTIFICATION_EVENT]: [NotificationEvent];

  // Items and lists
  [EVENTS.INITIAL_ITEMS_RECEIVED]: [];
  [dismissed: `${typeof ITEM_EVENTS.DISMISSED}_${string}`]: [Item];
  [undone: `${typeof ITEM_EVENTS.UNDO_DISMISS}_${string}`]: [];
  /** Emitted with the item's `thirdPartyId` as the scope. */
  [ITEM_EVENTS.SHOW_CREATIVE_LICENSE]: [thirdPartyId: string];
  [ITEM_EVENTS.RECOMEND_MINIMUM_MET]: [category: string];
  [EVENTS.CATEGORY_UNLOCKED]: [category: string];
  [EVENTS.LIST_TRIGGERED]: [];
  /** This and the next two events are emitted with the list's id as the scope. */
  [LIST_EVENTS.ITEM_ADDED_TO_LIST]: [item?: Item];
  [LIST_EVENTS.ITEM_REMOVED_FROM_LIST]: [item?: Item];
  [EVENTS.EDIT_LIST_COMPLETE]: [List];
  [EVENTS.UPDATE_LIST_COMPLETE]: [];
  'Lists.deleted': [listId: string];
  [EVENTS.TRIGGER_REFRESH_LIST]: [];
  [EVENTS.TRIGGER_REFRESH_FOLLOWED_LISTS]: [];
  [EVENTS.CHECK_USER_SPARKS]: [];
  /** The scope is the id of the item whose page contains the link. */
  [EVENTS.LOAD_URI]: [address: string];
  'PreferenceService.updated': [change?: { report: FeedbackReport; actionType: string }];
  [LOCATION_EVENTS.PERMISSION_UPDATED]: [];

  // Asks, comments and messages
  [ASK_EVENTS.ASKS_REFRESH]: [];
  [ASK_EVENTS.ASK_SUGGESTION_COMPLETE]: [Suggestion];
  [suggested: `Created_Suggestion_${string}`]: [suggestion?: Suggestion];
  /** Opens a comment field. Events that begin with "close" close it. */
  [compose: ComposeEvent]: [request?: ComposeRequest];
  [EVENTS.COMMENT_INPUT_FOCUS]: [];
  [changed: `${typeof COMMENT_EVENTS.COMMENT_COMPLETE}_${string}`]: [{ id: string; archived?: boolean }];
  [arrived: `${string}_chat.newMessage`]: [message: object];
  'chat.typing': [payload: unknown];
  [EVENTS.INBOX_NOTIFICATIONS]: [notifications?: object[]];
  [EVENTS.INBOX_RESET_NOTIFICATIONS_COUNT]: [];
  [EVENTS.INBOX_NEW_MESSAGE_SHOW]: [about: Item | Ask];
  [EVENTS.INBOX_ATTACH_TO_MESSAGE]: [Item];
  [SINGLE_EVENTS.BADGE_CHANGE_EVENT]: [count: number];

  // Groups and their events
  [EVENTS.SUBMITTED_CLUB_POST]: [post: object];
  [EVENTS.SUBMIT_CLUB_ASK]: [ask: Partial<Ask>];
  [EVENTS.SUBMIT_CLUB_LIST]: [{ listData: Partial<List>; listItems: Item[] }];
  [EVENTS.SUBMIT_CLUB_DISCUSSION]: [discussion: NewDiscussion];
  [DISCUSSION_EVENTS.ARCHIVED]: [discussionId: string];
  'Groups.left': [clubId: string];
  'Groups.postDeleted': [postId: string];
  [CLUB_EVENTS.TOGGLE_CLUB_EVENT]: [];
  [CLUB_EVENTS.EVENT_STATUS_UPDATED]: [];
  [CLUB_EVENTS.EVENT_ENDED]: [{ clubEvent: ClubEvent }];

  // Search
  [EVENTS.RESET_SEARCH_HEADER]: [];
  [EVENTS.SHOW_EXPLORE_SEARCH_HEADER]: [];
  [EVENTS.HIDE_EXPLORE_SEARCH_HEADER]: [];
  [EVENTS.UNFOCUS_EXPLORE_SEARCH]: [];
  [EVENTS.SHOW_COMMUNITY_SEARCH_HEADER]: [];
  [EVENTS.SHOW_ITEM_SELECTION_SEARCH_HEADER]: [];
  [EVENTS.UNFOCUS_ITEM_SELECTION_SEARCH]: [];
  [EVENTS.SHOW_EXPLORE_OVERFLOW_FILTERS]: [];
  [EVENTS.HIDE_EXPLORE_OVERFLOW_FILTERS]: [];
  [EVENTS.SHOW_ITEM_SELECTION_OVERFLOW_FILTERS]: [];
  [EVENTS.HIDE_ITEM_SELECTION_OVERFLOW_FILTERS]: [];
  [typed: `${typeof EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_${string}`]: [{ searchValue: string }];
  [hide: `${typeof EVENTS.HIDE_AUTOCOMPLETE_MODAL}_${string}`]: [];
  [found: `${typeof EVENTS.SHOW_AUTOCOMPLETE_RESULTS}_${string}`]: [{ results?: AutocompleteResult[] }];
  [chosen: `${typeof EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_${string}`]: [
    { result: string; autocompleteItem?: AutocompleteResult },
  ];

  // Today and carousels. Emitting a carousel's key reloads it.
  [SINGLE_EVENTS.VIDEO_CAN_PLAY]: [can: 'true' | 'false'];
  [EVENTS.COMPLETE_QUIZ]: [];
  [TODAY_EVENTS.EXPAND_ITEM_ACTIONS]: [];
  [TODAY_EVENTS.CLOSE_ITEM_ACTIONS]: [];
  [TODAY_EVENTS.CLOSE_ITEM_READY]: [];
  [TODAY_SESSION.SHOW]: [];
  [TODAY_SESSION.HIDE]: [];
  [ONBOARDING_EVENTS.TODAY_WALKTHROUGH_START]: [];
  [ONBOARDING_EVENTS.TODAY_WALKTHROUGH_END]: [];
  [ONBOARDING_EVENTS.WELCOME_BOOKMARK_BUTTON_MEASURED]: [{ x: number; y: number; w: number; h: number }];
  [band: `discoverBands.${string}`]: [];
  [band: `itemBands.${string}`]: [];
  /** Emitted by the surrounding list when a carousel enters or leaves the visible area. */
  [band: `VIEWED_BAND_${string}`]: [{ isViewable: boolean }];
  [EVENTS.TRIGGER_BAND_HACK]: [];
  [EVENTS.DISMISS_EDU_CARD]: [];

  // Games
  [EVENTS.GAME_PLAYED]: [result: { gameName: string; gameDate?: unknown; gameResult?: unknown }];
  [EVENTS.TRIGGER_GAME_LOAD]: [gameId: string];
  /** Emitted when the user opens the arcade, and when the stored value with this name changes. */
  'arcade.acted': [{ date?: string } | true];

  // TVs. The peer events are emitted with `MULTIPEER.EMITTER` as the scope.
  [TV_EVENTS.FOUND_TV]: [Television];
  [ROKU.ACTIVATE_REMOTE]: [];
  [ROKU.DEACTIVATE_REMOTE]: [];
  [ROKU.SHOW_OVERLAY_BUTTON]: [];
  [ROKU.HIDE_OVERLAY_BUTTON]: [];
  [MULTIPEER.EVENTS.PEER_FOUND]: [{ peer: Peer }];
  [MULTIPEER.EVENTS.INVITE_RECEIVED]: [{ peer: Peer; invitationId?: string }];
  [MULTIPEER.EVENTS.PEER_CONNECTING]: [{ peer: Peer }];
  [MULTIPEER.EVENTS.PEER_CONNECTED]: [{ peer: Peer }];
  [MULTIPEER.EVENTS.PEER_DISCONNECTED]: [{ peer: Peer }];
  [MULTIPEER.EVENTS.DATA_RECEIVED]: [{ peer: Peer; data: unknown }];
  [MULTIPEER.EVENTS.CONNECTION_FAILED]: [];
  [MULTIPEER.STATUS_EVENTS.VERIFIED_CODE]: [];
  [MULTIPEER.STATUS_EVENTS.LOGGED_IN]: [];
}

/** Name of an event that opens or closes a comment field. Each kind of screen has its own. */
export type ComposeEvent = `${string}ComposeEvent${'' | `-${string}`}`;

/** An event that is named after a stored value or record and emitted when it changes. */
export type KeyEvent = string & { readonly isKey: true };
export const keyEvent = (key: string) => key as KeyEvent;

/** Events without arguments, for components that get event names as props. */
export type PlainEvent = { [Name in keyof BusEvents]: BusEvents[Name] extends [] ? Name : never }[keyof BusEvents];

export type EventName = keyof BusEvents | KeyEvent;

export type EventArgs<Name extends EventName> = Name extends KeyEvent
  ? [value?: unknown]
  : Name extends keyof BusEvents
    ? BusEvents[Name]
    : never;

export interface AutocompleteResult {
  title: string;
  categories?: string[];
}

/** `id` is "light", "dark" or "default", which follows the device. */
export interface ThemeSetting {
  id: string;
  name: string;
}

/**
 * Tells the server that the user has signed in or returned to the app. `HeartbeatManager` adds `timezoneOffset` and
 * `sessionNumber`.
 */
export interface Heartbeat {
  eventType: string;
  payload: {
    userId?: string;
    action: string;
    sessionDate: Date;
    timezoneOffset?: number;
    sessionNumber?: number;
  };
}

export type ReportRequest = Partial<FeedbackReport> & {
  reportedComment?: string;
  /** Called when the form closes, whether or not the report was sent. */
  callback?: () => void;
};

export interface ShareListRequest {
  list: List;
  origin?: string;
  /** Whether the server suggested the list. */
  fromSpark?: boolean;
}

export interface EditUsernameRequest {
  handleIsValid: boolean;
  confirmAction(): void;
}

/** Lets the user save an ask's suggestions as a list. */
export interface SaveAsListRequest {
  ask: Ask;
  /** Creates the list, and calls `onCreated` once that has succeeded. */
  callback(result: { list: Partial<List>; onCreated(): void }): void;
}

/** Invites the user to comment on an item that they just liked or disliked. */
interface CommentOffer {
  item: Item;
  type: 'like' | 'dislike';
  origin?: string;
  navigation?: object;
  route?: object;
}

/** The device at the other end of a connection between phone and TV. */
export interface Peer {
  id: string;
  device?: string;
  deviceId?: string;
}

/** A TV waiting to be linked to an account. */
export interface Television {
  code?: string;
  deviceName?: string;
}
