import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { cleanListData } from '@/core/lists/cleanListData';
import type { Comment, Done, Failure, List } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { KVItem } from '@/records/items/KVItem';
import { lists } from '@/records/tables';
import { deferUpsertNested } from '@/records/upsertNested';
import { pendingWrites } from '@/session/pendingWrites';
import { session } from '@/session/session';
import { sendToTv } from '@/session/tv/sendToTv';
import { field, oneComment } from './callbacks';
import { request, type ReplyCallback } from './CoreService';
import { FileService } from './FileService';
import { route } from './route';
import type { RichShare } from './routes/elf';
import type { Endpoints } from './routes/sharedRoutes';

const FIELDS =
  'title,description,categories,url,isSystemList,parentId,isPrivate,imageURL,annotation,owner,items,appCollaborators,' +
  'otherCollaborators,excludedUsers,complainCount,notificationCounter,lastUpdateDate,createDate,followers,likes,' +
  'autoRecommendItems';
const POPULATE = 'appCollaborators,excludedUsers,items,belongsToList,owner,comments';
const MEMBERS = 'appCollaborators,excludedUsers';

type ListReply = ReplyCallback<{ list: List }>;
type ShareReply = ReplyCallback<{ richShare: RichShare }>;
type Membership = 'listLikePath' | 'listUnlikePath' | 'listFollowList' | 'listUnfollowList';

const { SHARE_LIST } = Constants.MULTIPEER.TYPES;
const { EDIT_LIST_COMPLETE, TRIGGER_REFRESH_FOLLOWED_LISTS, TRIGGER_REFRESH_LIST } = Constants.EVENTS;

function storedList(done?: Done<List>, upsert = lists.deferUpsert()): ListReply {
  return ({ error, list }) => {
    if (!error && list) upsert(list);
    done?.(error, list);
  };
}

const promisedList = (call: (done: Done<List>) => void) =>
  new Promise<List | null | undefined>((resolve, reject) => {
    call((error, list) => (error ? reject(error) : resolve(list)));
  });

function changeMembership(key: Membership, listId?: string, done?: Done<List>, whenDone?: (list: List) => void) {
  if (!listId) return done?.(new Error('listId required'), null);
  const callback = storedList((error, list) => {
    if (whenDone) {
      EventEmitterManager.emit(null, TRIGGER_REFRESH_FOLLOWED_LISTS);
      if (!error && list) whenDone(list);
    }
    done?.(error, list);
  });
  request.put(route(key, { listId }), { userId: session.userId }, callback);
}

export const ListService = {
  getListById(
    listId: string,
    fields: string | null | undefined,
    populate: string | null | undefined,
    done: Done<List>,
  ) {
    const url = route('listByIdPath', { listId }, { fields: fields || FIELDS, populate: populate || POPULATE });
    const give: Done<List> = (error, list) => (error ? done(error, null) : done(null, list));
    const [upsert, storeNested] = [lists.deferUpsert(), deferUpsertNested()];
    const callback = storedList(give, (list) => {
      storeNested(list);
      return upsert(list);
    });
    request.get(url, (reply) => callback(reply.error ? reply : { list: cleanListData(reply.list) }));
  },

  /** Loads the list's collaborators and excluded users. */
  getListPlayers(listId: string, done: Done<List>) {
    request.get(route('listByIdPath', { listId }, { fields: MEMBERS, populate: MEMBERS }), storedList(done));
  },

  getListViews(listId: string, done: Done<number>) {
    request.get(route('listViewsPath', { listId }), field('views', done));
  },

  createList(body: Endpoints['POST listsPath']['body'], done: Done<List>) {
    const callback = storedList((error, list) => {
      if (!error) EventEmitterManager.emit(null, TRIGGER_REFRESH_LIST);
      done(error, list);
    });
    request.create(route('listsPath'), body, callback);
  },

  createListWithItems(list: Partial<List>, items: KVItem[], done: Done<List>) {
    ListService.createList({ list: { ...list, owner: session.userId }, items }, (error, created) => {
      if (error || !created) return done(error, null);
      sendToTv(created, { type: SHARE_LIST, listId: created._id });
      done(null, created);
    });
  },

  createListWithItemsPromise: (list: Partial<List>, items: KVItem[]) =>
    promisedList((done) => ListService.createListWithItems(list, items, done)),

  updateList(listId: string, fields: Partial<List>, done?: Done<List>) {
    const callback = storedList((error, list) => {
      if (list) EventEmitterManager.emit(listId, EDIT_LIST_COMPLETE, list);
      EventEmitterManager.emit(null, TRIGGER_REFRESH_LIST);
      done?.(error, list);
    });
    const write = fields.archived ? 'archive' : 'put';
    pendingWrites.durably(() => request[write](route('listByIdPath', { listId }), { list: fields }, callback));
  },

  updateListPromise: (listId: string, fields: Partial<List>) =>
    promisedList((done) => ListService.updateList(listId, fields, done)),

  savePhoto(listId: string, image: string, done: (error?: Failure | null, url?: string, reply?: object) => void) {
    FileService.saveImage(image, (error, imageURL, reply) => {
      if (error || !imageURL) return done(error, imageURL, reply);
      ListService.updateList(listId, { imageURL }, (failure) => done(failure, imageURL, reply));
    });
  },

  like: (listId?: string, done?: Done<List>) => changeMembership('listLikePath', listId, done),
  unlike: (listId?: string, done?: Done<List>) => changeMembership('listUnlikePath', listId, done),

  follow: (listId?: string, done?: Done<List>) =>
    changeMembership('listFollowList', listId, done, (list) => sendToTv(list, { type: SHARE_LIST, listId: list._id })),
  unfollow: (listId?: string, done?: Done<List>) =>
    changeMembership('listUnfollowList', listId, done, (list) => sendToTv(list, { type: SHARE_LIST })),

  followPromise: (listId?: string) => promisedList((done) => ListService.follow(listId, done)),
  unfollowPromise: (listId?: string) => promisedList((done) => ListService.unfollow(listId, done)),

  includeUsers(listId: string, userIds: string[], done: Done<List>) {
    const includedUsers = userIds.join(',');
    request.put(route('listIncludeUsersPath', { listId }), { includedUsers }, storedList(done));
  },

  excludeUsers(listId: string, userIds: string[], done: Done<List>) {
    const excludedUsers = userIds.join(',');
    request.put(route('listExcludeUsersPath', { listId }), { excludedUsers }, storedList(done));
  },

  inviteUserToCustomList(listId: string, userId: string, done: Done<List>) {
    const query = { userId, invitedByUserId: session.userId };
    request.put(route('listInviteUserToCustomPath', { listId }, query), {}, storedList(done));
  },

  sendToFollowers(listId: string, followerIds: string[], done: Done<List>) {
    request.post(route('listSendToFollowerPath', { listId }), { followerIds }, storedList(done));
  },

  commentOnList(listId: string, comment: KVComment, done: Done<Comment>) {
    request.create(route('listCommentPath', { listId }), { comment }, oneComment(done));
  },

  getListShareAssetGeneric({ list, callback }: { list: List; callback?: ShareReply }) {
    const url = route('getShareListPath', { listId: list._id }, { title: 1, overlay: 1 });
    request.get(url, (reply) => callback?.(reply));
  },

  getListShareAsset({ list, template, callback }: { list: List; template: string; callback?: ShareReply }) {
    const url = route('getShareListPath', { listId: list._id }, { template });
    request.get(url, (reply) => callback?.(reply));
  },
};
