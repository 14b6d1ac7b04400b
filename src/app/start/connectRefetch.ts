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
import { ownSettings, ownProfileText } from '@/records/ownSettings';
import type { Refetch } from '@/records/refetch';
import type { Table } from '@/records/Table';
import * as tables from '@/records/tables';

/** Sets the table's `refetch` to a function that loads a record with `get` and stores it. */
function refetchWith<R extends { _id?: string }>(table: Table<R>, get: (id: string, done: Done<R>) => void) {
  table.refetch = ({ _id }, done) => {
    const upsert = table.deferUpsert();
    get(_id!, (error, found) => {
      if (!error && found) upsert(found);
      done(error);
    });
  };
}

const refetchUser: Refetch<object> = (_, done) =>
  AuthManager.refreshCurrentUser((user) => done(user ? null : 'No answer'));

/** Defines how each type of record is refetched after a change with an unknown outcome. */
export function connectRefetch() {
  const { asks, clubs, comments, discussions, events, groupPosts, lists, people, posts, suggestions } = tables;
  people.refetch = refetchUser;
  ownSettings.refetch = refetchUser;
  ownProfileText.refetch = refetchUser;
  itemRecords.refetch = (_, done) =>
    void globalRootStore.itemStore.fetchSessionItems().then((isAnswered) => done(isAnswered ? null : 'No answer'));
  asks.refetch = ({ _id: askId }, callback) => AskService.getByAskId({ askId, skipCache: true, callback });
  lists.refetch = ({ _id }, done) => ListService.getListById(_id, null, null, done);
  suggestions.refetch = ({ _id }, done) => AskService.getSuggestionById(_id, done);
  comments.refetch = ({ _id }, done) => CommentService.getComment(_id, done);
  refetchWith(discussions, (id, done) => DiscussionService.getDiscussionById(id, done));
  refetchWith(groupPosts, (id, done) => ClubsService.getPostDetail(id, done));
  refetchWith(clubs, (id, done) => ClubsService.getById(id, done));
  refetchWith(events, (id, done) => ClubsService.getEventDetail(id, done));
  refetchWith(posts, (id, done) => ItemService.getItemById(id, null, null, done));
}
