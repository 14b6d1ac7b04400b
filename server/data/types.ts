import type { Item, User } from '@/core/types';

/** A person's account as the service keeps it. Password, codes and tokens lie elsewhere. */
export interface UserRecord extends User {
  firstName: string;
  lastName: string;
  handle: string;
  email: string;
  createDate: string;
  following: string[];
  followers: string[];
  followRequestsSent: string[];
  followRequestsReceived: string[];
  blockedUsers: string[];
  clubs: string[];
  notificationCounter: number;
  messageCounter: number;
  settings: { name: string; value: unknown }[];
  deleted?: boolean;
  /** "VIP", "PUBLISHER" or "INFLUENCER"; nothing for everybody else. */
  status?: string;
  description?: string;
  cityState?: string;
  interests?: string[];
  phoneNumber?: string;
  ignoredSuggestedUsers?: string[];
  userSelectedGenre?: Record<string, string[]>;
  userSelectedSubGenre?: Record<string, string[]>;
  contentPreferences?: Preferences;
  streaks?: Record<string, { days: number; last: string }>;
  followedLists?: { id: string; date: string }[];
  hashtags?: string[];
  followedTags?: string[];
  doneSparks?: string[];
  disabledClubNotifications?: string[];
  [field: string]: unknown;
}

export interface Preferences {
  hiddenPosts: string[];
  mutedUsers: string[];
  mutedCategories: string[];
  mutedUsersByCategory: { category: string; user: string }[];
  dismissedItems: string[];
  excludedServices: string[];
}

/** Something to watch, read, listen to or visit, as everybody sees it. */
export interface CatalogueItem extends Item {
  _id: string;
  id: string;
  thirdPartyId: string | number;
  thirdPartyProvider: string;
  title: string;
  description: string;
  image: string;
  categories: string[];
  subcategories: string[];
  tags: string[];
  [field: string]: unknown;
}

/** What one user did with one item. Its title, picture and the like are joined to it when it is read. */
export interface ItemRecord extends Omit<Item, 'latestInsight'> {
  _id: string;
  userId: string;
  categories: string[];
  createDate: string;
  lastUpdateDate: string;
  likes: string[];
  belongsToLists: string[];
  latestInsight?: Insight | null;
  club?: string;
  [field: string]: unknown;
}

/** The user's newest review of an item, as the item carries it. */
export interface Insight {
  _id: string;
  commentId: string;
  comment: string;
  imageURLs: string[];
  archived: boolean;
  createDate: string;
}

export interface ListRecord {
  _id: string;
  title: string;
  description: string;
  categories: string[];
  owner: string;
  /** Item ids, of the catalogue or of users' own records. */
  items: string[];
  createDate: string;
  lastUpdateDate: string;
  likes: string[];
  followers: string[];
  isPrivate: boolean;
  isSystemList: boolean;
  archived?: boolean;
  imageURL?: string;
  club?: string;
  live?: boolean;
  appCollaborators: string[];
  excludedUsers: string[];
  hashtags: string[];
  mentions: unknown[];
  [field: string]: unknown;
}

export interface AskRecord {
  _id: string;
  askText: string;
  categories: string[];
  owner: string;
  open: boolean;
  createDate: string;
  lastUpdateDate: string;
  networkType: string;
  networkUsers: string[];
  mentions: unknown[];
  hashtags: string[];
  club?: string;
  [field: string]: unknown;
}

export interface SuggestionRecord {
  _id: string;
  parentAsk: string;
  item: string;
  suggestedBy: string;
  likes: string[];
  dislikes: string[];
  createDate: string;
}

export type Commented = 'item' | 'list' | 'ask' | 'suggestion' | 'post' | 'discussion' | 'reply' | 'listTip';

export interface CommentRecord {
  _id: string;
  comment: string;
  commentType: Commented;
  /** The id of what it is about. */
  on: string;
  author: string;
  createDate: string;
  lastUpdateDate: string;
  archived: boolean;
  isInsight: boolean;
  likes: string[];
  mentions: unknown[];
  imageURLs: string[];
  attachment?: unknown;
  listId?: string;
}

export interface ClubRecord {
  _id: string;
  name: string;
  description: string;
  category: string;
  owner: string;
  members: string[];
  isPrivate: boolean;
  createDate: string;
  archived?: boolean;
  backgroundImage?: string | null;
  gradientName?: string | null;
  hashtags: string[];
  invited: { user: string; by: string }[];
  shareName: string;
  disabledClubActivityFeed?: boolean;
  shareImageUrl?: string;
}

export interface DiscussionRecord {
  _id: string;
  text: string;
  owner: string;
  club?: string;
  category: string;
  attachment?: string;
  attachmentType?: string;
  mentions: unknown[];
  likes: string[];
  createDate: string;
  lastUpdateDate: string;
  archived: boolean;
}

export interface MessageRecord {
  _id: string;
  /** Whose inbox it lies in. */
  targetUser: string;
  sourceUser: string;
  action: string;
  /** What it is about, as "kind/id", or several of them by name. It is looked up when the message is read. */
  about: string | Record<string, string>;
  additionalContent?: string;
  createDate: string;
  lastUpdateDate: string;
  unread: boolean;
  acted?: boolean;
  muted?: boolean;
}

export interface SessionRecord {
  /** The hash of the token. */
  _id: string;
  userId: string;
  createDate: string;
}

export interface SecretRecord {
  /** The user's id. */
  _id: string;
  password?: string;
  resetCode?: { hash: string; sent: number; tries: number };
}

/** What people send that nobody answers here: feedback, reports, appeals, invitations. */
export interface NoteRecord {
  _id: string;
  kind: string;
  from: string;
  createDate: string;
  content: unknown;
}

export interface GameRecord {
  /** user, game and day. */
  _id: string;
  userId: string;
  game: string;
  date: string;
  status: 'VICTORY' | 'DEFEAT' | 'IN_PROGRESS';
  guesses: unknown[];
  timeRemainingMs?: number;
}

export interface ShareRecord {
  _id: string;
  title: string;
  owner: string;
  items: string[];
}
