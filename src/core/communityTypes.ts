import type { ShownItem } from './ShownItem';
import type { Comment, Item, List, User } from './types';

export interface Ask {
  _id: string;
  id?: string;
  askText?: string;
  categories?: string[];
  owner?: string | User;
  /** Whether the owner is neither the user nor someone they follow. Only for analytics. */
  community?: boolean;
  /** Whether the ask still accepts suggestions. */
  open?: boolean;
  /** "users" if the owner asked selected people, otherwise "korvanta". */
  networkType?: string;
  poll?: boolean;
  liveList?: object | null;
  club?: string | Club | null;
  sponsored?: boolean;
  /** Whether the server created the ask to start a conversation in a group. */
  seedy?: boolean;
  attachment?: Item | null;
  displayLocation?: string;
  /** URL of the original question, if the ask was collected from a publisher. */
  url?: string;
  /** Whether to explain how asks work, because the user is new. */
  shouldLoadTutorial?: boolean;
  /** Whether Vesk, the built-in assistant, also suggests titles. */
  veskItUp?: boolean;
  suggestionsCount?: number;
  /** Genres and subgenres that the server found in the text or, if it names none, in the suggestions. */
  intent?: { genres?: string[]; subgenres?: string[] };
  /** Contains only ids unless the full records were requested. */
  suggestions?: (string | Suggestion)[];
  comments?: Comment[];
  /** Ids of the mentioned users. */
  mentions?: string[];
  hashtags?: string[];
  createDate?: string;
  lastUpdateDate?: string;
}

export interface Suggestion {
  _id: string;
  parentAsk?: string | Ask;
  itemInfo?: Item | null;
  suggestedBy?: User;
  /** The users who voted for the suggestion, or only their ids. */
  likes?: (User | string)[];
  dislikes?: string[];
  comments?: Comment[];
  createdAt?: string;
}

/** A group. The server calls it a club. */
export interface Club {
  _id: string;
  id?: string;
  name?: string;
  title?: string;
  description?: string;
  category?: string;
  owner?: string | User;
  isPrivate?: boolean;
  members?: User[];
  memberCount?: number;
  backgroundImage?: string | null;
  gradientName?: string | null;
  /** Fallback for groups without an image or gradient. */
  defaultGradientColor?: string;
  hashtags?: string[];
  /** Identifies the group in invitation links. */
  shareName?: string;
  shareUrl?: string;
  disabledClubActivityFeed?: boolean;
  streamingService?: string;
  shareImageUrl?: string;
  archived?: boolean;
}

/** An item that a member has shared with a group. */
export interface GroupPost extends Omit<ShownItem, 'comments'> {
  _id: string;
  id?: string;
  owner?: string | User;
  sourceUser?: string | User;
  itemInfo?: Item | null;
  category?: string;
  club?: string | Club | null;
  comments?: Comment[];
  likes?: string[];
  sponsored?: boolean;
  lastUpdateDate?: string;
}

/** A live audio event in a group. */
export interface ClubEvent {
  _id: string;
  id?: string;
  name?: string;
  description?: string;
  club?: string | Club | null;
  owner?: string | User;
  startTime?: string;
  endTime?: string;
  live?: boolean;
  ended?: boolean;
  archived?: boolean;
  rsvps?: { user: User }[];
  rsvpCount?: number;
  featuredSpeakers?: (string | User)[];
  hosts?: (string | User)[];
  attachments?: Item[];
  liveChatItems?: Item[];
  /** "default" if the event's card shows the group's category, and "iteminfo" if it shows an item's image. */
  cardType?: string;
  eventImageUrl?: string | null;
}

/** An event as the form sends it, with ids instead of records. */
export interface EventData {
  /** Missing for a new event. */
  _id?: string;
  name: string;
  club: string;
  startTime: Date;
  endTime: Date;
  description: string;
  featuredSpeakers: string[];
  attachments: string[];
  attachmentType?: string;
  cardType?: string;
  eventImageUrl?: string | null;
  /** Id of the item whose image the card shows. */
  shareImageItemInfoId?: string | null;
}

/** A text post with an optional attachment. */
export interface Discussion {
  _id: string;
  id?: string;
  text?: string;
  owner?: string | User;
  club?: string | Club | null;
  category?: string;
  categories?: string[];
  attachment?: Item | null;
  attachmentType?: string;
  /** Ids of the mentioned users. */
  mentions?: string[];
  likes?: string[];
  comments?: Comment[];
  archived?: boolean;
  createDate?: string;
  lastUpdateDate?: string;
}

export interface NewDiscussion {
  text: string;
  club?: string;
  mentions?: string[];
  /** Id of the attached item. */
  attachment?: string;
  /** A value of `AttachmentType`. */
  attachmentType?: string;
}

/** A list that the server suggests, based on the user's recommendations. */
export interface Spark {
  _id: string;
  title?: string;
  description?: string;
  /** What the items have in common. */
  tag?: string;
  categories: string[];
  items: Item[];
}

/** The name doesn't include "#". */
export interface Hashtag {
  _id: string;
  name?: string;
}

export interface SuggestedUser extends User {
  genres?: string[];
  /** Name of a group that the person owns. */
  clubName?: string;
  /** A category that both users like. */
  category?: string;
  /** Someone whom the signed-in user follows and who follows this person. */
  reasonUser?: User;
  totalReasonUsersCount?: number;
  recommendedCount?: number;
  /** Which reason to display: "interest" for `category`, "network" for `reasonUsers`. */
  type?: string;
  reasonUsers?: User[];
}

export interface RatedItem extends ShownItem {
  sourceUser?: User;
}

/** A like in a feed. `likeType` is "item", "post", "list" or "discussion". */
export interface FeedLike {
  likeType: string;
  likeOn: ShownItem | GroupPost | List | Discussion | null;
  sourceUser: User;
}

export interface FeedComment extends Omit<Comment, 'commentedOnObject' | 'commentSourceUser'> {
  commentSourceUser: User;
  commentedOnObject?: ShownItem | GroupPost | List | FeedComment | null;
  club?: string;
}

interface Entry<Type extends string, Source, SubType = undefined> {
  _id?: string;
  type: Type;
  subType?: SubType;
  source: Source;
  /** Same as `source`. The server sends the record under both names. */
  entry: Source;
}

interface Placed<Type extends string, Source = undefined> {
  _id?: string;
  type: Type;
  subType?: undefined;
  source?: Source;
  entry?: undefined;
}

/** Entries that aren't user activity, such as suggested people and ads. */
export type PlacedEntry =
  | Placed<'highlightedSimilarUser', { users: SuggestedUser[] }>
  | Placed<'similarUsers' | 'similarUsersByItems', { title: string; subtitle: string; users: SuggestedUser[] }>
  | Placed<'featuredHost', { users: { user: User; clubName: string }[] }>
  | Placed<`contact${'Contacts' | 'Email' | 'Facebook' | 'Phone'}`>
  | Placed<'feedTitle' | 'setStreamingService' | 'empty' | 'adView'>;

export type FeedEntry =
  | PlacedEntry
  | Entry<'item', GroupPost, 'post'>
  | Entry<'item', ShownItem>
  | Entry<'post', GroupPost>
  | Entry<'list', List>
  | Entry<'ask', Ask>
  | Entry<'discussion', Discussion>
  | Entry<'suggestion', Suggestion>
  | Entry<'like', FeedLike>
  | Entry<'comment', FeedComment>
  | Entry<'bundle', RatedItem[], 'item'>
  | Entry<'bundle', { _id: string; type: 'suggestion'; source: Suggestion }[], 'suggestion'>;

/** Cursors for the next page. Send them back unchanged. */
export type Cursors = { [Name in CursorName]?: string | null } & { page?: number };
type CursorName =
  | 'listsBefore'
  | 'itemsBefore'
  | 'postsBefore'
  | 'asksBefore'
  | 'openAsksBefore'
  | 'closedAsksBefore'
  | 'suggestionsBefore'
  | 'commentsBefore'
  | 'likesBefore'
  | 'communityListsBefore'
  | 'discussionsBefore';

export interface FeedPage {
  feed?: FeedEntry[];
  next?: Cursors | null;
  /** For a profile's feed: whether the profile is one of the app's own accounts. */
  isKVProfile?: boolean;
}

/** What a comment was posted on. Only one field is set, except that an item in a list may also come with its `list`. */
export interface Commented {
  item?: ShownItem;
  list?: List;
  suggestion?: Suggestion;
  ask?: Ask;
  discussion?: Discussion;
  post?: { _id: string; comments?: Comment[] };
}

/** A question that the user asked Vesk, the built-in assistant, outside the app. */
export interface VeskChat {
  transactionId: string;
  /** "WEB", "EMAIL" or "SMS". */
  transport?: string;
  prompt?: string;
  response?: string;
  createDate?: string;
  /** The items that a link in the answer refers to. */
  parsedBundle?: { title?: string; items: Item[] };
}
