import type { Item } from '@/core/types';
import * as Live from './liveTypes';
import { Table } from './Table';
import * as T from './types';

/** Returns the key that identifies a title, such as "Movies/603". */
export const titleKey = ({ categories, thirdPartyId }: Pick<Item, 'categories' | 'thirdPartyId'>) =>
  `${categories?.[0]}/${thirdPartyId}`;

/** Whether the user has saved, started or finished the title. Being in one of their lists isn't enough. */
export const isSaved = ({ bookmarked, inProgress, doneIt }: T.ItemRecord) =>
  Boolean(bookmarked || inProgress || doneIt);

/**
 * Returns the key of an item's title and the month in which the user last acted on it, such as "Movies/603 2026-05".
 */
export const monthlyKey = (item: T.ItemRecord) =>
  `${titleKey(item)} ${(item.actionDate ?? item.lastUpdateDate).slice(0, 7)}`;

export const handlesOf = ({ handle, formerHandle }: T.UserRecord) =>
  [handle, ...(formerHandle ? [formerHandle] : [])].map((name) => name.toLowerCase());

/** All data that can change while the service is running, unlike the catalog. */
export class World {
  users = new Table(T.userRecord);
  secrets = new Table(T.secretRecord);
  sessions = new Table(T.sessionRecord);
  retiredHandles = new Table(T.retiredHandleRecord);
  items = new Table(T.itemRecord);
  lists = new Table(T.listRecord);
  asks = new Table(T.askRecord);
  suggestions = new Table(T.suggestionRecord);
  comments = new Table(T.commentRecord);
  clubs = new Table(T.clubRecord);
  posts = new Table(T.postRecord);
  discussions = new Table(T.discussionRecord);
  messages = new Table(T.messageRecord);
  notes = new Table(T.noteRecord);
  games = new Table(T.gameRecord);
  shares = new Table(T.shareRecord);
  pictures = new Table(T.pictureRecord);
  sharePictures = new Table(T.sharePictureRecord);
  events = new Table(Live.eventRecord);
  threads = new Table(Live.threadRecord);
  chats = new Table(Live.chatRecord);
  groups = new Table(Live.groupRecord);
  adverts = new Table(T.advertRecord);
  televisions = new Table(Live.tvRecord);
  answers = new Table(T.answerRecord);

  /** Stored responses, by the user who sent the request. */
  answersByUser = this.answers.by(({ _id }) => _id.split(' ')[0]);
  usersByHandle = this.users.by(handlesOf);
  usersByEmail = this.users.by(({ email }) => email.toLowerCase());
  usersByBlocked = this.users.by((user) => user.blockedUsers);
  /** The key is a month in which the user saved a list, such as "2026-05". */
  listSaversByMonth = this.users.by(({ followedLists = [] }) => [
    ...new Set(followedLists.map(({ date }) => date.slice(0, 7))),
  ]);
  privateUsers = this.users.by(({ isPrivate }) => (isPrivate ? 'private' : undefined));
  sessionsByUser = this.sessions.by((session) => session.userId);
  itemsByUser = this.items.by((item) => item.userId);
  /** The key is the title's `thirdPartyId`. Titles in different categories can have the same one. */
  itemsByTitle = this.items.by((item) => String(item.thirdPartyId));
  itemsByClub = this.items.by((item) => item.club);
  itemsByKey = this.items.by(titleKey);
  itemsByUserAndKey = this.items.by((item) => `${item.userId} ${titleKey(item)}`);
  savesByKey = this.items.by((item) => (isSaved(item) ? titleKey(item) : undefined));
  savesByMonth = this.items.by((item) => (isSaved(item) ? monthlyKey(item) : undefined));
  finishersByKey = this.items.by((item) => (item.doneIt ? titleKey(item) : undefined));
  fansByKey = this.items.by((item) => (item.recommended ? titleKey(item) : undefined));
  ratersByKey = this.items.by((item) => (item.rating ? titleKey(item) : undefined));
  listsByOwner = this.lists.by((list) => list.owner);
  listsByFollower = this.lists.by((list) => list.followers);
  listsByClub = this.lists.by((list) => list.club);
  listsByItem = this.lists.by((list) => list.items);
  /** The key is "live" for live lists, and otherwise the value of `curated`, such as "voices". */
  listsByKind = this.lists.by((list) => (list.live ? 'live' : (list.curated as string | undefined)));
  /** Leaves out conversation starters: the service posts them in groups, so their `owner` didn't write them. */
  asksByOwner = this.asks.by((ask) => (ask.seedy ? undefined : ask.owner));
  asksByClub = this.asks.by((ask) => ask.club);
  suggestionsByAsk = this.suggestions.by((one) => one.parentAsk);
  commentsByAuthor = this.comments.by((comment) => comment.author);
  commentsBySubject = this.comments.by((comment) => comment.on);
  privateClubs = this.clubs.by(({ isPrivate }) => (isPrivate ? 'private' : undefined));
  clubsByOwner = this.clubs.by((club) => club.owner);
  postsByClub = this.posts.by((post) => post.club);
  postsByItem = this.posts.by((post) => post.item);
  postsByOwner = this.posts.by((post) => post.owner);
  discussionsByOwner = this.discussions.by((one) => one.owner);
  discussionsByClub = this.discussions.by((one) => one.club);
  messagesByReader = this.messages.by((message) => message.targetUser);
  /**
   * The key consists of the sender's and the reader's id. With the sender's id alone, a lookup would return thousands
   * of messages for users who post in large groups.
   */
  messagesBySenderAndReader = this.messages.by(({ sourceUser, targetUser }) => `${sourceUser} ${targetUser}`);
  gamesByUser = this.games.by((game) => game.userId);
  threadsByMember = this.threads.by((thread) => thread.members);
  threadsByEvent = this.threads.by((thread) => thread.belongsTo);
  chatsByThread = this.chats.by((message) => message.chatThread);

  /** Items with a rating, review or recommendation. */
  newestItems = this.items.sorted(({ rating, latestInsight, recommended, doneIt, actionDate, lastUpdateDate }) =>
    rating || latestInsight || (recommended && doneIt) ? (actionDate ?? lastUpdateDate) : undefined,
  );
  newestLists = this.lists.sorted((list) => list.actionDate ?? list.lastUpdateDate);
  /** By number of followers, then by date. */
  mostSavedLists = this.lists.sorted((l) => `${String(l.followers.length).padStart(9, '0')} ${l.lastUpdateDate}`);
  newestAsks = this.asks.sorted((ask) => (ask.seedy ? undefined : ask.createDate));
  openAsks = this.asks.sorted((ask) => (ask.open && !ask.seedy ? ask.lastUpdateDate : undefined));
  newestSuggestions = this.suggestions.sorted((one) => one.createDate);
  /** Leaves out deleted comments, and reviews, which are displayed with their items. */
  newestComments = this.comments.sorted(({ archived, isInsight, createDate }) =>
    archived || isInsight ? undefined : createDate,
  );
  newestPosts = this.posts.sorted((post) => post.lastUpdateDate);
  newestDiscussions = this.discussions.sorted((one) => one.createDate);
  newestLikes = this.messages.sorted(({ action, createDate }) => (action.includes('.LIKE_') ? createDate : undefined));

  /** Generated titles. Empty unless the service was started with the `large` option. */
  invented: T.CatalogItem[] = [];

  tables(): [string, Table<{ _id: string }>][] {
    return Object.entries(this).filter((entry): entry is [string, Table<{ _id: string }>] => entry[1] instanceof Table);
  }
}
