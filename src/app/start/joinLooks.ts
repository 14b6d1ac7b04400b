import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { CommentService } from '@/api/CommentService';
import { DiscussionService } from '@/api/DiscussionService';
import { ItemService } from '@/api/ItemService';
import { ListService } from '@/api/ListService';
import type { Done } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { globalRootStore } from '@/features/stores/RootStore';
import { itemRecords } from '@/records/items/records';
import type { LookAgain } from '@/records/lookAgain';
import { ownSettings, ownWords } from '@/records/ownSettings';
import type { Table } from '@/records/Table';
import * as tables from '@/records/tables';
import { session } from '@/session/session';

/** For services that only hand on what they were asked for. */
function lookWith<R extends { _id?: string }>(table: Table<R>, get: (id: string, done: Done<R>) => void) {
  table.look = ({ _id }, done) => {
    const [take, sameSession] = [table.takeLater(), session.watch()];
    get(_id!, (error, found) => {
      if (!error && found && sameSession()) take(found);
      done(error);
    });
  };
}

const lookAtUser: LookAgain<object> = (_, done) =>
  AuthManager.refreshCurrentUser((user) => done(user ? null : 'No answer'));

/** Says for each kind of record how the service is asked for it, when nobody knows what has become of a change. */
export function joinLooks() {
  const { asks, clubs, comments, discussions, events, groupPosts, lists, people, posts, suggestions } = tables;
  people.look = lookAtUser;
  ownSettings.look = lookAtUser;
  ownWords.look = lookAtUser;
  itemRecords.look = (_, done) =>
    void globalRootStore.itemStore.fetchSessionItems().then((isAnswered) => done(isAnswered ? null : 'No answer'));
  asks.look = ({ _id: askId }, callback) => AskService.getByAskId({ askId, skipCache: true, callback });
  lists.look = ({ _id }, done) => ListService.getListById(_id, null, null, done);
  suggestions.look = ({ _id }, done) => AskService.getSuggestionById(_id, done);
  comments.look = ({ _id }, done) => CommentService.getComment(_id, done);
  lookWith(discussions, DiscussionService.getDiscussionById);
  lookWith(groupPosts, ClubsService.getPostDetail);
  lookWith(clubs, ClubsService.getById);
  lookWith(events, ClubsService.getEventDetail);
  lookWith(posts, (id, done) => ItemService.getItemById(id, null, null, done));
}
