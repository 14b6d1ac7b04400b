import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { cleanListData } from '@/core/lists/cleanListData';
import type { Comment, Done, Failure, List } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { KVItem } from '@/records/items/KVItem';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { tellTv } from '@/session/tv/tellTv';
import { unanswered } from '@/session/unanswered';
import { oneComment } from './answers';
import { request, type Answer } from './CoreService';
import { FileService } from './FileService';
import { route } from './route';

const FIELDS =
  'title,description,categories,url,isSystemList,parentId,isPrivate,imageURL,annotation,owner,items,appCollaborators,' +
  'otherCollaborators,excludedUsers,complainCount,notificationCounter,lastUpdateDate,createDate,followers,likes,' +
  'autoRecommendItems';
const POPULATE = 'appCollaborators,excludedUsers,items,belongsToList,owner,comments';
const MEMBERS = 'appCollaborators,excludedUsers';

type ListReply = Answer<{ list: List }>;
type ShareReply = Answer<{ richShare: object }>;
type Membership = 'listLikePath' | 'listUnlikePath' | 'listFollowList' | 'listUnfollowList';

const { SHARE_LIST } = Constants.MULTIPEER.TYPES;
const { EDIT_LIST_COMPLETE, TRIGGER_REFRESH_FOLLOWED_LISTS, TRIGGER_REFRESH_LIST } = Constants.EVENTS;

/** Hands on a list, once the records have it. */
function answerList(done?: Done<List>, take = lists.take): ListReply {
  const sameSession = session.watch();
  return ({ error, list }) => {
    if (!error && list && sameSession()) take(list);
    done?.(error, list);
  };
}

const promisedList = (call: (done: Done<List>) => void) =>
  new Promise<List | null | undefined>((resolve, reject) => {
    call((error, list) => (error ? reject(error) : resolve(list)));
  });

function join(key: Membership, listId?: string, done?: Done<List>, whenDone?: (list: List) => void) {
  if (!listId) return done?.(new Error('listId required'), null);
  const sameSession = session.watch();
  const answer = answerList((error, list) => {
    if (whenDone && sameSession()) {
      EventEmitterManager.emit(null, TRIGGER_REFRESH_FOLLOWED_LISTS);
      if (!error && list) whenDone(list);
    }
    done?.(error, list);
  });
  request.put(route(key, { listId }), { userId: session.userId }, answer);
}

/** Custom lists: reading, making, editing, following and sharing them. */
export const ListService = {
  getListById(
    listId: string,
    fields: string | null | undefined,
    populate: string | null | undefined,
    done: Done<List>,
  ) {
    const url = route('listByIdPath', { listId }, { fields: fields || FIELDS, populate: populate || POPULATE });
    const give: Done<List> = (error, list) => (error ? done(error, null) : done(null, list));
    const answer = answerList(give, lists.takeLater());
    request.get<{ list: List }>(url, ({ error, list }) => answer({ error, list: cleanListData(list) }));
  },

  /** The people who may add to a list, and those who were taken out. */
  getListPlayers(listId: string, done: Done<List>) {
    request.get(route('listByIdPath', { listId }, { fields: MEMBERS, populate: MEMBERS }), answerList(done));
  },

  getListViews(listId: string, done: Done<number>) {
    request.get<{ views: number }>(route('listViewsPath', { listId }), ({ error, views }) => done(error, views));
  },

  createList(body: object, done: Done<List>) {
    const sameSession = session.watch();
    const answer = answerList((error, list) => {
      if (!error && sameSession()) EventEmitterManager.emit(null, TRIGGER_REFRESH_LIST);
      done(error, list);
    });
    request.create(route('listsPath'), body, answer);
  },

  createListWithItems(list: Partial<List>, items: KVItem[], done: Done<List>) {
    ListService.createList({ list: { ...list, owner: session.userId }, items }, (error, created) => {
      if (error || !created) return done(error, null);
      tellTv(created, { type: SHARE_LIST, listId: created._id });
      done(null, created);
    });
  },

  createListWithItemsPromise: (list: Partial<List>, items: KVItem[]) =>
    promisedList((done) => ListService.createListWithItems(list, items, done)),

  updateList(listId: string, fields: Partial<List>, done?: Done<List>) {
    const sameSession = session.watch();
    const answer = answerList((error, list) => {
      if (sameSession()) {
        if (list) EventEmitterManager.emit(listId, EDIT_LIST_COMPLETE, list);
        EventEmitterManager.emit(null, TRIGGER_REFRESH_LIST);
      }
      done?.(error, list);
    });
    unanswered.lasting(() => request.put(route('listByIdPath', { listId }), { list: fields }, answer));
  },

  updateListPromise: (listId: string, fields: Partial<List>) =>
    promisedList((done) => ListService.updateList(listId, fields, done)),

  /** Answers when the list has its new picture. */
  savePhoto(listId: string, image: string, done: (error?: Failure | null, url?: string, reply?: object) => void) {
    FileService.saveImage(image, (error, imageURL, reply) => {
      if (error || !imageURL) return done(error, imageURL, reply);
      ListService.updateList(listId, { imageURL }, (failure) => done(failure, imageURL, reply));
    });
  },

  like: (listId?: string, done?: Done<List>) => join('listLikePath', listId, done),
  unlike: (listId?: string, done?: Done<List>) => join('listUnlikePath', listId, done),

  follow: (listId?: string, done?: Done<List>) =>
    join('listFollowList', listId, done, (list) => tellTv(list, { type: SHARE_LIST, listId: list._id })),
  unfollow: (listId?: string, done?: Done<List>) =>
    join('listUnfollowList', listId, done, (list) => tellTv(list, { type: SHARE_LIST })),

  followPromise: (listId?: string) => promisedList((done) => ListService.follow(listId, done)),
  unfollowPromise: (listId?: string) => promisedList((done) => ListService.unfollow(listId, done)),

  includeUsers(listId: string, userIds: string[], done: Done<List>) {
    const includedUsers = userIds.join(',');
    request.put(route('listIncludeUsersPath', { listId }), { includedUsers }, answerList(done));
  },

  excludeUsers(listId: string, userIds: string[], done: Done<List>) {
    const excludedUsers = userIds.join(',');
    request.put(route('listExcludeUsersPath', { listId }), { excludedUsers }, answerList(done));
  },

  inviteUserToCustomList(listId: string, userId: string, done: Done<List>) {
    const query = { userId, invitedByUserId: session.userId };
    request.put(route('listInviteUserToCustomPath', { listId }, query), {}, answerList(done));
  },

  sendToFollowers(listId: string, followerIds: string[], done: Done<List>) {
    request.post(route('listSendToFollowerPath', { listId }), { followerIds }, answerList(done));
  },

  commentOnList(listId: string, comment: KVComment, done: Done<Comment>) {
    request.create(route('listCommentPath', { listId }), { comment }, oneComment(done));
  },

  /** Pictures to share a list with. */
  getListShareAssetGeneric({ list, callback }: { list: List; callback?: ShareReply }) {
    const url = route('getShareListPath', { listId: list._id }, { title: 1, overlay: 1 });
    request.get<{ richShare: object }>(url, (reply) => callback?.(reply));
  },

  getListShareAsset({ list, template, callback }: { list: List; template: string; callback?: ShareReply }) {
    const url = route('getShareListPath', { listId: list._id }, { template });
    request.get<{ richShare: object }>(url, (reply) => callback?.(reply));
  },
};
