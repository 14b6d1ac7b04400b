/** What the server and our own code report as a failure. */
export interface ServerError {
  code?: number | string;
  message?: string;
}
export type Failure = ServerError | Error | string;

/** How a call answers its caller, once: an error or a result. */
export type Done<T = unknown> = (error?: Failure | null, result?: T | null) => void;

/** A value as JSON can carry it. */
export type Json = string | number | boolean | null | Json[] | { [key: string]: Json };

/** A person, as the server sends it. Only the id is always there. */
export interface User {
  _id: string;
  firstName?: string;
  lastName?: string;
  handle?: string;
  email?: string;
  gender?: string;
  birthYear?: number;
  bio?: string;
  profileImageURL?: string;
  coverImageURL?: string;
  originalCoverImageURL?: string;
  phoneNumber?: string;
  status?: string;
  timezoneOffset?: number;
  defaultCoinColor?: string;
  createDate?: string;
  interestProfile?: Record<string, unknown>;
  emailOptIn?: boolean;
  suspended?: boolean;
  isPrivate?: boolean;
  verified?: boolean;
  following?: string[];
  followers?: string[];
  followRequestsSent?: string[];
  ignoredSuggestedUsers?: string[];
  followRequests?: string[];
  blockedUsers?: string[];
  clubs?: string[];
  asks?: object[];
  notificationCounter?: number;
  messageCounter?: number;
  appSessionNumber?: number;
  notificationTokens?: { deviceId: string; deviceToken: string; platform: string; signedOut: boolean }[];
  settings?: { name: string; value: unknown }[];
  streamingServices?: string[];
  contentPreferences?: object;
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

/** An item as the server sends it: something to watch, read, listen to or eat, and what its user did with it. */
export interface Item {
  _id?: string;
  id?: string;
  title?: string;
  description?: string;
  image?: string;
  categories?: string[];
  subcategories?: string[];
  thirdPartyId?: string | number;
  thirdPartyProvider?: string;
  bookmarked?: boolean;
  inProgress?: boolean;
  doneIt?: boolean;
  recommended?: boolean;
  disliked?: boolean;
  archived?: boolean;
  rating?: number | null;
  latestInsight?: string | null;
  belongsToLists?: string[];
  createDate?: string;
  lastUpdateDate?: string;
  actionDate?: string;
  doneItDate?: string;
  myStuffCreateDate?: string;
  myStuffLastUpdateDate?: string;
  releaseDate?: string;
  firstAirDate?: string;
  lastAirDate?: string;
  inTheater?: boolean;
  contentRating?: string;
  totalRatings?: number;
  averageRating?: number;
  watchAvailability?: unknown[];
  tags?: string[];
  migratedFrom?: string;
}

/** What the server configures in the app. Keys beyond these pass through. */
export interface AppConfig {
  /** Category to the number of recommendations that unlocks it. */
  pick5Items?: Record<string, number>;
  referralRewardType?: string;
  [key: string]: unknown;
}
