import type * as Live from './liveTypes';
import { Table } from './Table';
import type * as T from './types';

/** Everything that changes while the service runs. The catalogue does not. */
export class World {
  users = new Table<T.UserRecord>();
  secrets = new Table<T.SecretRecord>();
  sessions = new Table<T.SessionRecord>();
  items = new Table<T.ItemRecord>();
  lists = new Table<T.ListRecord>();
  asks = new Table<T.AskRecord>();
  suggestions = new Table<T.SuggestionRecord>();
  comments = new Table<T.CommentRecord>();
  clubs = new Table<T.ClubRecord>();
  discussions = new Table<T.DiscussionRecord>();
  messages = new Table<T.MessageRecord>();
  notes = new Table<T.NoteRecord>();
  games = new Table<T.GameRecord>();
  shares = new Table<T.ShareRecord>();
  events = new Table<Live.EventRecord>();
  threads = new Table<Live.ThreadRecord>();
  chats = new Table<Live.ChatRecord>();
  groups = new Table<Live.GroupRecord>();
  televisions = new Table<Live.TvRecord>();

  /** Titles that only a large world has, to measure the app with. */
  invented: T.CatalogueItem[] = [];

  tables(): [string, Table<{ _id: string }>][] {
    return Object.entries(this).filter((entry): entry is [string, Table<{ _id: string }>] => entry[1] instanceof Table);
  }
}
