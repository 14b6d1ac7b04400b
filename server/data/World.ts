import * as Live from './liveTypes';
import { Table } from './Table';
import * as T from './types';

/** Everything that changes while the service runs. The catalogue does not. */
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

  usersByHandle = this.users.by(({ handle }) => handle.toLowerCase());
  usersByEmail = this.users.by(({ email }) => email.toLowerCase());
  usersByBlocked = this.users.by((user) => user.blockedUsers);
  sessionsByUser = this.sessions.by((session) => session.userId);
  itemsByUser = this.items.by((item) => item.userId);
  /** By the provider's id, which titles of several categories can share. */
  itemsByTitle = this.items.by((item) => String(item.thirdPartyId));
  listsByOwner = this.lists.by((list) => list.owner);
  listsByFollower = this.lists.by((list) => list.followers);
  asksByOwner = this.asks.by((ask) => ask.owner);
  suggestionsByAsk = this.suggestions.by((one) => one.parentAsk);
  commentsByAuthor = this.comments.by((comment) => comment.author);
  /** By what they are about. */
  commentsBySubject = this.comments.by((comment) => comment.on);
  clubsByOwner = this.clubs.by((club) => club.owner);
  postsByClub = this.posts.by((post) => post.club);
  postsByItem = this.posts.by((post) => post.item);
  messagesByReader = this.messages.by((message) => message.targetUser);
  messagesBySender = this.messages.by((message) => message.sourceUser);
  gamesByUser = this.games.by((game) => game.userId);
  threadsByMember = this.threads.by((thread) => thread.members);
  threadsByEvent = this.threads.by((thread) => thread.belongsTo);
  chatsByThread = this.chats.by((message) => message.chatThread);

  /** Titles that only a large world has, to measure the app with. */
  invented: T.CatalogueItem[] = [];

  tables(): [string, Table<{ _id: string }>][] {
    return Object.entries(this).filter((entry): entry is [string, Table<{ _id: string }>] => entry[1] instanceof Table);
  }
}
