import * as v from 'valibot';
import type { Item } from '@/core/types';
import { address, date, flag, id, ids, name, number, off, place, small, thing, words } from './shapes';

/* Shapes of the service's records. They validate requests and the stored file, and define the TypeScript types. */

export const preferences = v.object({
  hiddenPosts: ids,
  mutedUsers: ids,
  mutedCategories: ids,
  mutedUsersByCategory: v.optional(v.array(v.object({ category: name, user: id })), []),
  dismissedItems: ids,
  excludedServices: ids,
});
export type Preferences = v.InferOutput<typeof preferences>;

const genres = v.record(id, v.array(id));
const may = v.optional;
const token = words(10_000);
export const setting = v.object({ name, value: small(1000) });
export const interestProfile = v.record(name, small(5000));

/** A user's account. Passwords, reset codes and session tokens are stored separately. */
export const userRecord = v.object({
  _id: id,
  firstName: may(name, ''),
  lastName: may(name, ''),
  handle: words(60),
  email: may(words(254), ''),
  createDate: date,
  following: ids,
  followers: ids,
  followRequestsSent: ids,
  followRequestsReceived: ids,
  blockedUsers: ids,
  clubs: ids,
  notificationCounter: may(number, 0),
  messageCounter: may(number, 0),
  settings: may(v.array(setting), []),
  /**
   * Set while the account is being deleted. If the service stops in the meantime, the next start finishes the deletion.
   */
  deleted: may(flag),
  suspended: may(flag),
  /** Marks Vesk, the built-in assistant. It can't be found by email address or phone number. */
  hidden: may(flag),
  isPrivate: may(flag),
  verified: may(flag),
  /** "VIP", "PUBLISHER" or "INFLUENCER", or undefined. */
  status: may(name),
  description: may(words(2000)),
  bio: may(words(2000)),
  mentions: may(v.array(id)),
  cityState: may(name),
  gender: may(name),
  birthYear: may(number),
  phoneNumber: may(words(40)),
  smsOptIn: may(flag),
  timezoneOffset: may(number),
  profileImageURL: may(address),
  /** Only publishers have one. */
  logo: may(address),
  coverImageURL: may(address),
  originalCoverImageURL: may(address),
  defaultCoinColor: may(name),
  userCreatedVia: may(name),
  /** Ids of the user's accounts at sign-in providers, and the tokens that the providers issued. */
  facebookId: may(id),
  facebookToken: may(token),
  googleId: may(id),
  googleToken: may(token),
  appleId: may(id),
  appleToken: may(token),
  emailOptIn: may(flag),
  handleLocked: may(flag),
  /** The previous username. It still identifies the user, because shared links and mentions contain it. */
  formerHandle: may(name),
  appSessionNumber: may(number),
  notificationTokens: may(
    v.array(v.object({ deviceId: id, deviceToken: address, platform: name, signedOut: may(flag, false) })),
  ),
  streamingDevices: may(v.array(name)),
  streamingServices: may(v.array(id)),
  tvConnected: may(flag),
  mediaSource: may(words(500)),
  referrer: may(id),
  /** Users who signed up after this user invited them. */
  referralSignups: may(v.array(id)),
  quizVariantForToday: may(name),
  discoverEndCardVariant: may(name),
  todaySettings: may(v.object({ showQuiz: may(flag), excludedStreamingServices: may(v.array(id)) })),
  interests: may(v.array(name)),
  interestProfile: may(interestProfile),
  userSelectedGenre: may(genres),
  userSelectedSubGenre: may(genres),
  ignoredSuggestedUsers: may(v.array(id)),
  /** Users found in the address book: all, those found by email address, and those found by phone number. */
  contacts: may(v.array(id)),
  contactsByEmail: may(v.array(id)),
  contactsByPhone: may(v.array(id)),
  contentPreferences: may(preferences),
  streaks: may(v.record(name, v.object({ days: number, last: name }))),
  gamePreferences: may(v.record(name, flag)),
  followedLists: may(v.array(v.object({ id, date }))),
  seenCards: may(v.array(v.object({ id, date }))),
  hashtags: may(v.array(name)),
  followedTags: may(v.array(name)),
  doneSparks: may(v.array(id)),
  disabledClubNotifications: may(v.array(id)),
});
export type UserRecord = v.InferOutput<typeof userRecord>;

/** A title in the catalog, without any user's data. */
export interface CatalogItem extends Item {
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
  kvTrailerUrl?: string;
}

/** A copy of the user's latest review, stored in their item. */
export const insight = v.object({
  _id: id,
  commentId: id,
  comment: words(5000),
  mentions: ids,
  imageURLs: may(v.array(address), []),
  archived: off,
  createDate: date,
});
export type Insight = v.InferOutput<typeof insight>;

/** A user's data about a title, such as their rating. The title's own data is added when the record is read. */
export const itemRecord = v.object({
  _id: id,
  userId: id,
  categories: v.array(name),
  thirdPartyId: may(v.union([id, number])),
  thirdPartyProvider: may(name),
  createDate: date,
  lastUpdateDate: date,
  likes: ids,
  belongsToLists: ids,
  latestInsight: may(v.nullable(insight), null),
  rating: may(v.nullable(number), null),
  bookmarked: may(flag),
  inProgress: may(flag),
  doneIt: may(flag),
  recommended: may(flag),
  disliked: may(flag),
  suggestionBased: may(flag),
  fromRecSelection: may(flag),
  archived: may(flag),
  actionDate: may(date),
  /** The previous `actionDate`. Restored if the user undoes the latest action or deletes the latest review. */
  formerActionDate: may(date),
  /** When the user liked the title. Missing in older records. */
  likedDate: may(date),
  doneItDate: may(v.nullable(date)),
  myStuffCreateDate: may(v.nullable(date)),
  myStuffLastUpdateDate: may(v.nullable(date)),
  migratedFrom: may(name),
  /**
   * The group that the item was created for. Cleared when the user changes the title's state outside the group, for
   * example by saving it.
   */
  club: may(id),
  // Data of an item that isn't in the catalog.
  title: may(words(500)),
  description: may(words(5000)),
  image: may(address),
  url: may(address),
  geoLocation: may(place),
  displayLocation: may(words(500)),
  subcategories: may(v.array(name)),
  tags: may(v.array(name)),
  releaseDate: may(words(40)),
});
export type ItemRecord = v.InferOutput<typeof itemRecord>;

export const listRecord = v.object({
  _id: id,
  title: words(200),
  description: may(words(5000), ''),
  categories: v.array(name),
  owner: id,
  /** Ids of catalog titles or of users' item records. */
  items: ids,
  createDate: date,
  lastUpdateDate: date,
  /**
   * The list's date in feeds, if it differs from `lastUpdateDate`. Removing an item from the list or editing its text
   * changes `lastUpdateDate`, but must not move the list to the top of feeds.
   */
  actionDate: may(date),
  /**
   * The list's state before items were last added: its date in feeds, and its last item. If the added items are later
   * removed, the list gets its old date back.
   */
  beforeAddition: may(v.object({ date, lastItem: may(id) })),
  likes: ids,
  followers: ids,
  isPrivate: off,
  isSystemList: off,
  archived: may(flag),
  autoRecommendItems: may(flag),
  imageURL: may(address),
  url: may(address),
  annotation: may(words(2000)),
  migratedFrom: may(name),
  club: may(id),
  live: may(flag),
  meta: may(v.object({ liveListTiming: v.object({ endDate: date }) })),
  /** For lists by the app's makers or a publisher: "new", "leaving", "voices", "sponsored" or "picks". */
  curated: may(name),
  streamingService: may(name),
  sponsored: may(flag),
  sponsoredCta: may(v.object({ href: address, text: name })),
  views: may(number),
  appCollaborators: ids,
  excludedUsers: ids,
  hashtags: ids,
  mentions: ids,
});
export type ListRecord = v.InferOutput<typeof listRecord>;

export const askRecord = v.object({
  _id: id,
  askText: words(500),
  categories: v.array(name),
  owner: id,
  open: may(flag, true),
  createDate: date,
  lastUpdateDate: date,
  networkType: name,
  networkUsers: ids,
  mentions: ids,
  hashtags: ids,
  club: may(id),
  attachment: may(thing),
  displayLocation: may(words(500)),
  geoLocation: may(place),
  poll: may(flag),
  liveList: may(thing),
  veskItUp: may(flag),
  /** Posted by the service to start a conversation in the group. */
  seedy: may(flag),
  views: may(number),
});
export type AskRecord = v.InferOutput<typeof askRecord>;

export const suggestionRecord = v.object({
  _id: id,
  parentAsk: id,
  item: id,
  suggestedBy: id,
  likes: ids,
  dislikes: ids,
  createDate: date,
  /** Whether the suggestion was removed because nobody votes for it anymore. */
  archived: may(flag),
});
export type SuggestionRecord = v.InferOutput<typeof suggestionRecord>;

/** An item that a member has shared with a group. An item shared with two groups has two posts. */
export const postRecord = v.object({
  _id: id,
  /** The member's record of the item. */
  item: id,
  owner: id,
  club: id,
  review: may(id),
  likes: ids,
  createDate: date,
  lastUpdateDate: date,
  archived: off,
});
export type PostRecord = v.InferOutput<typeof postRecord>;

export const commented = v.picklist(['item', 'list', 'ask', 'suggestion', 'post', 'discussion', 'reply', 'listTip']);
export type Commented = v.InferOutput<typeof commented>;

export const commentRecord = v.object({
  _id: id,
  comment: words(5000),
  commentType: commented,
  /** The id of the comment's subject. */
  on: id,
  author: id,
  createDate: date,
  lastUpdateDate: date,
  archived: off,
  isInsight: off,
  likes: ids,
  mentions: ids,
  imageURLs: may(v.array(address), []),
  attachment: may(thing),
  listId: may(id),
});
export type CommentRecord = v.InferOutput<typeof commentRecord>;

export const clubRecord = v.object({
  _id: id,
  name,
  description: may(words(5000), ''),
  category: name,
  owner: id,
  members: ids,
  isPrivate: off,
  createDate: date,
  archived: may(flag),
  backgroundImage: may(v.nullable(address)),
  gradientName: may(v.nullable(name)),
  defaultGradientColor: may(name),
  streamingService: may(name),
  hashtags: ids,
  invited: may(v.array(v.object({ user: id, by: id })), []),
  /** Ids of former members who left on their own. They can join again. */
  left: ids,
  /**
   * Ids of former members whom the owner has removed. To return to a private group, they need a personal invitation,
   * not just a link.
   */
  removed: ids,
  shareName: may(name, ''),
  disabledClubActivityFeed: may(flag),
  shareImageUrl: may(address),
});
export type ClubRecord = v.InferOutput<typeof clubRecord>;

export const discussionRecord = v.object({
  _id: id,
  text: words(500),
  owner: id,
  club: may(id),
  category: name,
  attachment: may(id),
  attachmentType: may(name),
  mentions: ids,
  likes: ids,
  createDate: date,
  lastUpdateDate: date,
  archived: off,
});
export type DiscussionRecord = v.InferOutput<typeof discussionRecord>;

export const messageRecord = v.object({
  _id: id,
  targetUser: id,
  sourceUser: id,
  action: name,
  /**
   * The message's subject as "kind/id", or several, such as `{ ask: 'ask/…', comment: 'comment/…' }`. The subject
   * itself is looked up each time the app requests the message.
   */
  about: v.union([id, v.record(name, id)]),
  additionalContent: may(words(5000)),
  /** The related group, such as the one in which the user was mentioned. */
  club: may(id),
  /** Additional data for some kinds of messages, such as a book offer. */
  meta: may(thing),
  createDate: date,
  lastUpdateDate: date,
  unread: off,
  acted: may(flag),
  muted: may(flag),
});
export type MessageRecord = v.InferOutput<typeof messageRecord>;

export const sessionRecord = v.object({
  /** The hash of the token. */
  _id: id,
  /**
   * Empty if the account was deleted. The session is kept so that the user's devices can say why they were signed out.
   */
  userId: id,
  createDate: date,
  useDate: may(date),
});
export type SessionRecord = v.InferOutput<typeof sessionRecord>;

export const secretRecord = v.object({
  /** The user's id. */
  _id: id,
  password: may(words(500)),
  resetCode: may(v.object({ hash: id, sent: number, tries: number })),
});

export const retiredHandleRecord = v.object({
  /** The hash of a deleted user's username, which can't be used again. */
  _id: id,
});

/** The stored response to a write, for retries. */
export const answerRecord = v.object({
  /** The user's id and the write's idempotency key. For sign-ups, "sign-up" and a hash of the idempotency key. */
  _id: words(500),
  json: v.string(),
  /** Missing in records from earlier versions. */
  date: may(date),
});

/** Something that a user has sent, such as feedback, a report, a quiz result or an invitation. */
export const noteRecord = v.object({
  _id: id,
  kind: name,
  from: id,
  createDate: date,
  content: small(100_000),
});

export const gameRecord = v.object({
  /** The user's id, the game's name and the date. */
  _id: id,
  userId: id,
  game: name,
  date: name,
  status: v.picklist(['VICTORY', 'DEFEAT', 'IN_PROGRESS']),
  /**
   * Id of the title to guess. It is stored because new titles in the catalog change which title belongs to which day.
   */
  answer: may(id),
  guesses: may(v.array(words(500)), []),
  timeRemainingMs: may(number),
  /** Whether the player played the game after its day, from the archive. Such games don't count toward streaks. */
  isLate: may(flag),
});
export type GameRecord = v.InferOutput<typeof gameRecord>;

export const shareRecord = v.object({ _id: id, title: may(words(500), ''), owner: id, items: ids });

export const pictureRecord = v.object({
  /** The path of the picture. */
  _id: id,
  owner: id,
});

/** The picture for a title that a user has shared. There can be one with their review and one without. */
export const sharePictureRecord = v.object({ _id: id, image: address, review: may(id) });
export type SharePictureRecord = v.InferOutput<typeof sharePictureRecord>;

export const advertRecord = v.object({
  _id: id,
  /** The app's name for the ad slot. */
  unit: name,
  title: words(200),
  text: may(words(1000)),
  advertiser: may(name),
  price: may(name),
  picture: may(address),
  link: address,
});
