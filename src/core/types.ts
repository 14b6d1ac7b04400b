import type { Ask, Club } from './communityTypes';

export type * from './communityTypes';

/** An error from the server or our own code. */
export interface ServerError {
  code?: number | string;
  message?: string;
}
export type Failure = ServerError | Error | string;

/** Called once, with an error or a result. */
export type Done<T = unknown> = (error?: Failure | null, result?: T | null) => void;

/** A user's record as the server sends it. Which fields are set depends on the viewer and the request. */
export interface User {
  _id: string;
  firstName?: string;
  lastName?: string;
  handle?: string;
  /** Whether the handle has been changed, which is possible only once. */
  handleLocked?: boolean;
  email?: string;
  /** Signs the user in on the server's web pages. Sent only with the user's own record, and only on request. */
  marketingLoginCode?: string;
  gender?: string;
  birthYear?: number;
  cityState?: string;
  bio?: string;
  description?: string;
  /** Ids of the users mentioned in `description`. */
  mentions?: string[];
  /** Hashtags in `description`. */
  hashtags?: string[];
  followersCount?: number;
  followingCount?: number;
  profileImageURL?: string;
  /** A publisher's logo. */
  logo?: string;
  coverImageURL?: string;
  originalCoverImageURL?: string;
  phoneNumber?: string;
  smsOptIn?: boolean;
  status?: string;
  timezoneOffset?: number;
  defaultCoinColor?: string;
  createDate?: string;
  interestProfile?: Record<string, unknown>;
  interests?: string[];
  userSelectedGenre?: Record<string, string[]>;
  userSelectedSubGenre?: Record<string, string[]>;
  mediaSource?: string;
  /** Id of the user who invited this user. */
  referrer?: string;
  emailOptIn?: boolean;
  suspended?: boolean;
  hidden?: boolean;
  isPrivate?: boolean;
  verified?: boolean;
  following?: string[];
  followers?: string[];
  followRequestsSent?: string[];
  followRequestsReceived?: string[];
  /** Ids of the users who signed up through this user's invitations. */
  referralSignups?: string[];
  ignoredSuggestedUsers?: string[];
  blockedUsers?: string[];
  /**
   * Whether the signed-in user follows this user or has asked to. Set only on this device, while a change is pending.
   */
  standing?: 'followed' | 'asked' | 'none';
  clubs?: string[];
  disabledClubNotifications?: string[];
  asks?: Ask[];
  notificationCounter?: number;
  messageCounter?: number;
  appSessionNumber?: number;
  notificationTokens?: { deviceId: string; deviceToken: string; platform: string; signedOut: boolean }[];
  settings?: { name: string; value: unknown }[];
  todaySettings?: { showQuiz?: boolean; excludedStreamingServices?: string[] };
  streamingServices?: string[];
  streamingDevices?: string[];
  /** Whether the user has linked a TV to the account. */
  tvConnected?: boolean;
  /** The `thirdPartyId`s of dismissed items by category. */
  contentPreferences?: { dismissedItems?: Record<string, string[]> };
  quizVariantForToday?: string;
  discoverEndCardVariant?: string;
  facebookId?: string;
  facebookToken?: string;
  googleId?: string;
  googleToken?: string;
  appleId?: string;
  appleToken?: string;
  userCreatedVia?: string;
  lists?: unknown[];
  items?: unknown[];
}

/** The user's latest review of an item. */
export interface Insight {
  id?: string;
  _id?: string;
  /** Id of the comment that contains the review. */
  commentId?: string;
  comment?: string | null;
  mentions?: string[];
  imageURLs?: string[];
  archived?: boolean;
  createDate?: string;
}

/** Opening hours: days from 0 (Sunday) to 6, times as "HHmm". */
export interface OpeningPeriod {
  open: { day: number; time: string };
  close?: { day: number; time: string };
}

/** An item as the server sends it: a title, place or web page, with the user's own data about it. */
export interface Item {
  _id?: string;
  id?: string;
  /** Unique only within the item's first category. */
  thirdPartyId?: string | number;
  thirdPartyProvider?: string;
  /** Id of the item itself. `_id` is the id of the user's record of it. */
  itemInfoId?: string;
  categories?: string[];
  /** Genres, or the authors of a book. */
  subcategories?: string[];
  tags?: string[];
  title?: string;
  description?: string;
  image?: string;
  imageBackdrop?: string;
  url?: string;
  address?: string;
  geoLocation?: { type?: string; coordinates?: number[] };
  displayLocation?: string;
  kvTrailerUrl?: string | null;
  contentRating?: string;
  opening_hours_periods?: OpeningPeriod[];
  bookmarked?: boolean;
  inProgress?: boolean;
  doneIt?: boolean;
  recommended?: boolean;
  disliked?: boolean;
  neutral?: boolean;
  archived?: boolean;
  rating?: number | null;
  latestInsight?: Insight | null;
  /** If the item is part of a list, contains only ids, except for deleted comments that have replies. */
  comments?: (string | Comment)[];
  suggestionBased?: boolean;
  fromRecSelection?: boolean;
  club?: string | Club | null;
  belongsToLists?: string[];
  likes?: string[];
  createDate?: string;
  lastUpdateDate?: string;
  actionDate?: string;
  doneItDate?: string | null;
  myStuffCreateDate?: string | null;
  myStuffLastUpdateDate?: string | null;
  releaseDate?: string;
  /** Only for books. */
  publishedDate?: string;
  firstAirDate?: string;
  lastAirDate?: string;
  inTheater?: boolean;
  totalRatings?: number;
  /** Whether the title exactly matches the search text. */
  exactMatch?: boolean;
  averageRating?: number;
  totalRecommendations?: number;
  recommendedBy?: User[];
  localNetworkRank?: number;
  sourceUser?: string | User;
  /** Names of streaming services. */
  watchAvailability?: string[];
  migratedFrom?: string;
  /** Whether the user has deleted their post about the item. Set only on this device. */
  _internalDeleted?: boolean;
}

export interface ListedItem extends Item {
  /** The list owner's tip on the item: text, a picture or both. */
  listTip?: Comment | null;
  /** For live lists: some of the users who rated the item. */
  userLikes?: User[];
  itemInfo?: Item;
}

export interface List {
  _id: string;
  id?: string;
  title?: string;
  /** The service that the list was imported from. */
  migratedFrom?: string;
  description?: string;
  /** URL of the original, if the list was collected from a publisher. */
  url?: string;
  imageURL?: string;
  /** Ids of the users mentioned in the description. */
  mentions?: string[];
  /** Hashtags in the title and description, without "#". */
  hashtags?: string[];
  categories?: string[];
  owner?: string | User;
  items?: Item[];
  itemsCount?: number;
  /** Whether the app created the list, such as "Want to Watch". */
  isSystemList?: boolean;
  /** Whether all users can rate the list's items. If so, the items are sorted by number of ratings. */
  live?: boolean;
  /** Number of users who rated items in a live list. */
  totalUniqueUser?: number;
  isPrivate?: boolean;
  club?: string | Club | null;
  /** For lists of titles that are new on a streaming service or about to leave it: the name of that service. */
  streamingService?: string;
  sponsored?: boolean;
  sponsoredCta?: { href?: string; text?: string };
  /** For live lists: the end of the rating period. */
  meta?: { liveListTiming?: { endDate?: string } };
  /** Whether someone has reposted the list, with or without a message of their own. */
  curated?: boolean;
  curator?: User;
  curateMessage?: string;
  archived?: boolean;
  parentId?: string;
  appCollaborators?: (string | User)[];
  excludedUsers?: (string | User)[];
  followers?: (string | User)[];
  likes?: string[];
  comments?: Comment[];
  /** When the user saved the list. Sent only when all of the user's lists are requested. */
  savedDate?: string;
  createDate?: string;
  lastUpdateDate?: string;
  updatedAt?: string;
}

export interface Comment {
  _id: string;
  id?: string;
  comment?: string;
  /** Ids of the mentioned users. */
  mentions?: string[];
  imageURLs?: string[];
  likes?: string[];
  replies?: Comment[];
  attachment?: Item | null;
  /** Whether the comment is a review of an item. */
  isInsight?: boolean;
  archived?: boolean;
  commentedOnObject?: string | { _id: string; rating?: number | null };
  /** Type of the record being commented on, such as "item" or "list", or "reply" for replies. */
  commentType?: string;
  /** For replies: the id of the comment that starts their thread. */
  parent?: string;
  /** For comments written on an item in a list: the id of that list. */
  listId?: string;
  /** The author's id, or the full record if requested. */
  commentSourceUser?: string | User;
  createDate?: string;
  lastUpdateDate?: string;
}

export interface AppConfig {
  /** Number of recommendations that unlock each category. */
  pick5Items?: Record<string, number>;
  referralRewardType?: string;
}
