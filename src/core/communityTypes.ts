import type { ShownItem } from './ShownItem';
import type { Comment, Item, List, User } from './types';

/** A question for recommendations. */
export interface Ask {
  _id: string;
  /** The same as `_id`, in responses. */
  id?: string;
  askText?: string;
  categories?: string[];
  owner?: string | User;
  /** False once its owner has closed it. */
  open?: boolean;
  /** "users" if only chosen people were asked, else "korvanta". */
  networkType?: string;
  poll?: boolean;
  /** What the owner of a poll has put up for choice. */
  liveList?: object | null;
  club?: string | Club | null;
  sponsored?: boolean;
  /** The service placed it in the group, to get people talking. */
  seedy?: boolean;
  attachment?: Item | null;
  /** Near which place, in words. */
  displayLocation?: string;
  /** Of a publisher's ask: where it comes from. */
  url?: string;
  /** A new user is shown what asks are for. */
  shouldLoadTutorial?: boolean;
  /** The companion is asked too. */
  veskItUp?: boolean;
  /** Some feeds give it without the suggestions. */
  suggestionsCount?: number;
  /** What the server made of the question. */
  intent?: { genres?: string[]; subgenres?: string[] };
  /** Ids where the records were not asked for. */
  suggestions?: (string | Suggestion)[];
  comments?: Comment[];
  /** The ids of the people whom the question names. */
  mentions?: string[];
  hashtags?: string[];
  createDate?: string;
  lastUpdateDate?: string;
}

/** An item that somebody suggests in answer to an ask. */
export interface Suggestion {
  _id: string;
  parentAsk?: string | Ask;
  itemInfo?: Item | null;
  suggestedBy?: User;
  /** Who has voted for it. Some replies give ids only. */
  likes?: (User | string)[];
  dislikes?: string[];
  comments?: Comment[];
  createdAt?: string;
}

/** A group of users, public or private. The server calls it a club. */
export interface Club {
  _id: string;
  /** The same as `_id`, in responses. */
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
  /** Where it has neither a picture nor a gradient. */
  defaultGradientColor?: string;
  hashtags?: string[];
  /** The group's name in invitations, and a link made for it. */
  shareName?: string;
  shareUrl?: string;
  disabledClubActivityFeed?: boolean;
  /** Its members watch what this service shows. */
  streamingService?: string;
  /** The picture with which it is shared. */
  shareImageUrl?: string;
  archived?: boolean;
}

/** A member's review of an item, in a group. It also has the fields of the item. */
export interface GroupPost extends Omit<ShownItem, 'comments'> {
  _id: string;
  /** The same as `_id`, in responses. */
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

/** A live audio event of a group. */
export interface ClubEvent {
  _id: string;
  /** The same as `_id`, in responses. */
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
  /** Who wants to come. */
  rsvps?: { user: User }[];
  rsvpCount?: number;
  featuredSpeakers?: (string | User)[];
  hosts?: (string | User)[];
  attachments?: Item[];
  /** What was shared in its chat. */
  liveChatItems?: Item[];
  /** What its card shows: the picture of the group's category ("default"), of a person or of an item. */
  cardType?: string;
  eventImageUrl?: string | null;
}

/** An event as its form sends it: people, items and the group by their ids. */
export interface EventData {
  /** Of an event that is changed. */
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
  /** The item whose picture is on the card. */
  shareImageItemInfoId?: string | null;
}

/** A post in free words. */
export interface Discussion {
  _id: string;
  /** The same as `_id`, in responses. */
  id?: string;
  text?: string;
  owner?: string | User;
  club?: string | Club | null;
  category?: string;
  categories?: string[];
  attachment?: Item | null;
  attachmentType?: string;
  /** The ids of the people whom it names. */
  mentions?: string[];
  likes?: string[];
  comments?: Comment[];
  archived?: boolean;
  createDate?: string;
  lastUpdateDate?: string;
}

/** A post in free words as it is sent. */
export interface NewDiscussion {
  text: string;
  /** The id of the group. */
  club?: string;
  mentions?: string[];
  /** The id of an item, and its type as in `AttachmentType`. */
  attachment?: string;
  attachmentType?: string;
}

/** A list that the server proposes, made from what the user recommends. */
export interface Spark {
  _id: string;
  title?: string;
  description?: string;
  /** What its items have in common. */
  tag?: string;
  categories: string[];
  items: Item[];
}

/** A tag without its "#". */
export interface Hashtag {
  _id: string;
  name?: string;
}

/** Somebody to follow, with what speaks for them. */
export interface SuggestedUser extends User {
  genres?: string[];
  /** A group that they lead. */
  clubName?: string;
  /** What both like. */
  category?: string;
  /** Somebody whom the user follows and who follows them, among so many. */
  reasonUser?: User;
  totalReasonUsersCount?: number;
  recommendedCount?: number;
  /** The reason in lists of people: "interest" (`category`) or "network" (`reasonUsers`). */
  type?: string;
  /** Whom the user follows and who follow the person. */
  reasonUsers?: User[];
}

/** An item with the person who rated it. */
export interface RatedItem extends ShownItem {
  sourceUser?: User;
}

/** A like in a feed: "item", "post", "list" or "discussion", and the record itself. */
export interface FeedLike {
  likeType: string;
  likeOn: ShownItem | GroupPost | List | Discussion | null;
  sourceUser: User;
}

/** A comment in a feed, with the record that it is on. */
export interface FeedComment extends Omit<Comment, 'commentedOnObject' | 'commentSourceUser'> {
  commentSourceUser: User;
  commentedOnObject?: ShownItem | GroupPost | List | FeedComment | null;
  /** The id of the group in which it stands. */
  club?: string;
}

interface Entry<Type extends string, Source, SubType = undefined> {
  _id?: string;
  type: Type;
  subType?: SubType;
  source: Source;
  /** The same as `source`. Other servers send only one of them, depending on the feed. */
  entry: Source;
}

interface Placed<Type extends string, Source = undefined> {
  _id?: string;
  type: Type;
  subType?: undefined;
  source?: Source;
  entry?: undefined;
}

/** What the service places between what people did. */
export type PlacedEntry =
  | Placed<'highlightedSimilarUser', { users: SuggestedUser[] }>
  | Placed<'similarUsers' | 'similarUsersByItems', { title: string; subtitle: string; users: SuggestedUser[] }>
  | Placed<'featuredHost', { users: { user: User; clubName: string }[] }>
  | Placed<`contact${'Contacts' | 'Email' | 'Facebook' | 'Phone'}`>
  | Placed<'feedTitle' | 'setStreamingService' | 'empty' | 'adView'>;

/** Something that somebody did, in a feed. */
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

/** Leads to the next page of a feed. Its values go back to the server as they came. */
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
  /** Of a profile: it is one of the app's own accounts. */
  isKVProfile?: boolean;
}

/** What a comment can be on: one of these, under its own name. */
export interface Commented {
  item?: ShownItem;
  list?: List;
  suggestion?: Suggestion;
  ask?: Ask;
  discussion?: Discussion;
  post?: { _id: string; comments?: Comment[] };
}

/** A question that the user has put to the companion outside the app, and its answer. */
export interface VeskChat {
  transactionId: string;
  /** "WEB", "EMAIL", "SMS". */
  transport?: string;
  prompt?: string;
  response?: string;
  createDate?: string;
  /** The items to which a link in the answer leads. */
  parsedBundle?: { title?: string; items: Item[] };
}
