import type { Ask, Club } from './communityTypes';

export type * from './communityTypes';

/** What the server and our own code report as a failure. */
export interface ServerError {
  code?: number | string;
  message?: string;
}
export type Failure = ServerError | Error | string;

/** How a call answers its caller, once: an error or a result. */
export type Done<T = unknown> = (error?: Failure | null, result?: T | null) => void;

/** A person, as the server sends it. Only the id is always there. */
export interface User {
  _id: string;
  firstName?: string;
  lastName?: string;
  handle?: string;
  /** It has been changed, which can be done once. */
  handleLocked?: boolean;
  email?: string;
  /** By it the service's web pages know who comes from the app. Only the user's own record has it. */
  marketingLoginCode?: string;
  gender?: string;
  birthYear?: number;
  cityState?: string;
  bio?: string;
  description?: string;
  /** Whom and what `description` names. */
  mentions?: string[];
  hashtags?: string[];
  /** Where the ids in `followers` and `following` don't come: a private profile keeps them to itself. */
  followersCount?: number;
  followingCount?: number;
  profileImageURL?: string;
  /** Of a publisher. */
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
  /** Genres by category, such as "Books". */
  userSelectedGenre?: Record<string, string[]>;
  mediaSource?: string;
  /** Who has invited them. */
  referrer?: string;
  emailOptIn?: boolean;
  suspended?: boolean;
  /** Shown to nobody as a person: an account that only publishes. */
  hidden?: boolean;
  isPrivate?: boolean;
  verified?: boolean;
  following?: string[];
  followers?: string[];
  followRequestsSent?: string[];
  followRequestsReceived?: string[];
  /** Who has come by the user's invitations. */
  referralSignups?: string[];
  ignoredSuggestedUsers?: string[];
  blockedUsers?: string[];
  /** On this device only, while a change of it is on its way: whether the signed-in user follows them or has asked to. */
  standing?: 'followed' | 'asked' | 'none';
  clubs?: string[];
  /** Groups of which the user wants no messages. */
  disabledClubNotifications?: string[];
  asks?: Ask[];
  notificationCounter?: number;
  messageCounter?: number;
  appSessionNumber?: number;
  notificationTokens?: { deviceId: string; deviceToken: string; platform: string; signedOut: boolean }[];
  settings?: { name: string; value: unknown }[];
  todaySettings?: { showQuiz?: boolean; excludedStreamingServices?: string[] };
  streamingServices?: string[];
  /** On what they watch television. */
  streamingDevices?: string[];
  /** A television is signed in to the account. */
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

/** What the user last wrote about an item. */
export interface Insight {
  id?: string;
  _id?: string;
  /** The id of its comment, as the server names it. */
  commentId?: string;
  comment?: string | null;
  mentions?: string[];
  imageURLs?: string[];
  archived?: boolean;
  createDate?: string;
}

/** When a place opens and closes: the day from Sunday 0 on, the time as "HHmm". */
interface OpeningPeriod {
  open: { day: number; time: string };
  close?: { day: number; time: string };
}

/** An item as the server sends it: something to watch, read, listen to or eat, and what its user did with it. */
export interface Item {
  _id?: string;
  id?: string;
  /** With the first category, names the item everywhere in the app. */
  thirdPartyId?: string | number;
  thirdPartyProvider?: string;
  /** The title's own id, whoever has a record of it. */
  itemInfoId?: string;
  categories?: string[];
  /** Genres; for books the authors. */
  subcategories?: string[];
  tags?: string[];
  title?: string;
  description?: string;
  image?: string;
  imageBackdrop?: string;
  url?: string;
  address?: string;
  geoLocation?: { type?: string; coordinates?: number[] };
  /** Where a place is, in words. */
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
  /** Ids in lists, whose items come without the records. */
  comments?: (string | Comment)[];
  suggestionBased?: boolean;
  fromRecSelection?: boolean;
  /** The group for which it was saved. */
  club?: string | Club | null;
  belongsToLists?: string[];
  /** Of somebody's record or post: the ids of those who like it. */
  likes?: string[];
  createDate?: string;
  lastUpdateDate?: string;
  actionDate?: string;
  doneItDate?: string | null;
  myStuffCreateDate?: string | null;
  myStuffLastUpdateDate?: string | null;
  releaseDate?: string;
  /** Of a book. */
  publishedDate?: string;
  firstAirDate?: string;
  lastAirDate?: string;
  inTheater?: boolean;
  totalRatings?: number;
  /** A search found its very name. */
  exactMatch?: boolean;
  averageRating?: number;
  totalRecommendations?: number;
  recommendedBy?: User[];
  localNetworkRank?: number;
  sourceUser?: string | User;
  /** Names of streaming services. */
  watchAvailability?: string[];
  migratedFrom?: string;
  /** On this device only: the user took the item out of their saves. */
  _internalDeleted?: boolean;
}

/** An item in a list. */
export interface ListedItem extends Item {
  /** What the list's owner says about it. */
  listTip?: Comment | null;
  /** In a live list: who has rated it. */
  userLikes?: User[];
  itemInfo?: Item;
}

/** A list of items that somebody made. */
export interface List {
  _id: string;
  /** The same as `_id`, in responses. */
  id?: string;
  title?: string;
  /** The service from which an import has brought it. */
  migratedFrom?: string;
  description?: string;
  /** Where a publisher's list comes from. */
  url?: string;
  imageURL?: string;
  /** The ids of the people whom the description names. */
  mentions?: string[];
  /** The tags in its title and description, without "#". */
  hashtags?: string[];
  categories?: string[];
  owner?: string | User;
  items?: Item[];
  itemsCount?: number;
  /** The app's own shelf, such as "Want to Watch", in the form of a list. */
  isSystemList?: boolean;
  /** Everybody rates its items, and those that most have rated come first. */
  live?: boolean;
  /** Of a live list: how many people have rated something. */
  totalUniqueUser?: number;
  isPrivate?: boolean;
  /** In which group it was made. */
  club?: string | Club | null;
  sponsored?: boolean;
  sponsoredCta?: { href?: string; text?: string };
  /** What of a live list only the service sets: until when it can be rated. */
  meta?: { liveListTiming?: { endDate?: string } };
  /** Somebody has passed it on, with a word of their own. */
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
  createDate?: string;
  lastUpdateDate?: string;
  updatedAt?: string;
}

/** What somebody wrote about something. */
export interface Comment {
  _id: string;
  /** The same as `_id`, in responses. */
  id?: string;
  comment?: string;
  /** The ids of the people whom it names. */
  mentions?: string[];
  imageURLs?: string[];
  likes?: string[];
  replies?: Comment[];
  /** A title that goes with the words. */
  attachment?: Item | null;
  /** It is its author's tip on an item. */
  isInsight?: boolean;
  archived?: boolean;
  commentedOnObject?: string | { _id: string; rating?: number | null };
  /** What it is on: "item", "list" and so on, or "reply". */
  commentType?: string;
  /** Of a reply: the comment that it answers. */
  parent?: string;
  /** Of a tip on an item of a list. */
  listId?: string;
  /** The author; their whole record where it was asked for. */
  commentSourceUser?: string | User;
  createDate?: string;
  lastUpdateDate?: string;
}

/** What the server configures in the app. */
export interface AppConfig {
  /** Category to the number of recommendations that unlocks it. */
  pick5Items?: Record<string, number>;
  referralRewardType?: string;
}
