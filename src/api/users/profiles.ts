import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { InboxMessage } from '@/core/InboxMessage';
import { newestOnly } from '@/core/newestOnly';
import type { Done, Failure, User } from '@/core/types';
import { pendingWrites } from '@/session/pendingWrites';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { batchesOf } from '../batches';
import { field } from '../callbacks';
import { request, type ReplyCallback } from '../CoreService';
import type { Url } from '../endpoints';
import { FileService } from '../FileService';
import { appendTo, route, withQuery } from '../route';
import { storeOwnUser, userField, storedUsers } from './callbacks';

const REQUIRED_FIELDS = 'defaultCoinColor,flowType,suspended,notificationCounter,messageCounter,';
const DEFAULT_FIELDS =
  'createDate,firstName,lastName,email,status,profileImageURL,coverImageURL,originalCoverImageURL,handle,interests,' +
  'interestProfile,description,followers,following,cityState,asks,isPrivate,followRequestsReceived,' +
  'followRequestsSent,ignoredSuggestedUsers,badges,badgeMetrics,' +
  `${Constants.LISTS.DEFAULT_ALL},streamingServices,referralSignups,todaySettings,quizVariantForToday,` +
  'userSelectedGenre,clubs,emailOptIn';
/** Additional fields to load for the user's own record. */
const PRIVATE_FIELDS =
  'birthYear,gender,phoneNumber,smsOptIn,mentions,handleLocked,blockedUsers,settings,disabledClubNotifications,' +
  'streamingDevices,tvConnected,userSelectedSubGenre';

/**
 * Updates the unread counts, which come with every read of the user's own record, and tells the user if their account
 * is suspended.
 */
function updateUnreadCounts({ suspended, notificationCounter, messageCounter }: User) {
  if (suspended) EventEmitterManager.emit(null, Constants.EVENTS.SHOW_USER_SUSPENDED_MODAL);
  processState.notificationCounter = notificationCounter ?? 0;
  processState.messageCounter = messageCounter ?? 0;
  processState.badgeNumber = Number(processState.notificationCounter) + Number(processState.messageCounter);
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, processState.badgeNumber);
}

type Changes = { [Name in keyof User]?: User[Name] | null };

function changeMessage(url: Url<{ POST: { response: { message: InboxMessage } } }>, done: Done<InboxMessage>) {
  pendingWrites.durably(() => request.post(url, {}, field('message', done)));
}

const newestPhoto = newestOnly();

export const profiles = {
  /** Updates profile fields. Pass only what has changed, and null to clear a field. */
  updateUser(fields: Changes, done?: Done<User>) {
    const gone = Object.keys(fields).filter((name) => fields[name as keyof User] === null);
    const store = storeOwnUser(done, Object.keys(fields), gone);
    request.put(route('updateUserPath', { userId: session.userId }), { user: fields }, store);
  },

  /** Uploads a photo and shows it on the profile, unless the user has chosen another one in the meantime. */
  savePhoto(uri: string, done: Done<User>) {
    const store = newestPhoto<Parameters<Done<string>>>((error, url) =>
      error ? done(error) : profiles.updateUser({ profileImageURL: url }, done),
    );
    FileService.saveImage(uri, store);
  },

  saveCoverPhoto(uri: string, done: Done<User>) {
    FileService.saveImage(uri, (error, url) =>
      error ? done(error) : profiles.updateUser({ coverImageURL: url, originalCoverImageURL: url }, done),
    );
  },

  deleteUser(done: Done<unknown>) {
    request.delete(route('deleteUserPath', { userId: session.userId }), field('result', done));
  },

  /** Calls back with false if the handle is taken or invalid, or if the request fails. */
  isHandleAvailable(handle: string, done: (available: object | false, error?: Failure | null) => void) {
    const url = route('handleAvailabilityPath', { handleName: handle });
    request.get(url, (reply) => done(reply.error ? false : reply, reply.error));
  },

  /** `populate` names a field in which the server replaces ids with records. */
  getUserById(userId?: string | null, fields?: string | null, populate?: string | null, done?: Done<User>) {
    if (!userId) return done?.(missingId, null);
    const usual = userId === session.userId ? `${DEFAULT_FIELDS},${PRIVATE_FIELDS}` : DEFAULT_FIELDS;
    const query = { fields: REQUIRED_FIELDS + (fields || usual), populate: populate ?? 'null' };
    const url = withQuery(appendTo(route('getUserByIdPath', { userId }), '/'), query);
    const { inboxReads } = processState;
    request.get(url, ({ error, user: found }) => {
      const user = found as User | undefined; // with `populate`, callers expect records instead of ids
      if (user && user._id === session.userId) {
        // An older response still counts the notifications that the user has read since.
        const { notificationCounter } = inboxReads === processState.inboxReads ? user : processState;
        updateUnreadCounts({ ...user, notificationCounter });
      }
      done?.(error, user);
    });
  },

  fetchUnreadCounts: () => profiles.getUserById(session.userId, '_id'),

  getBasicUserById(userId: string | null | undefined, done: Done<User>) {
    if (!userId) return done(missingId, null);
    request.get(route('getBasicUserByIdPath', { userId }), userField(done));
  },

  getMultipleUsers(userIds: string | string[], done: Done<User[]>) {
    const load = ([ids = [], ...rest]: string[][], before: User[]) => {
      const add: Done<User[]> = (error, users) => {
        const found = [...before, ...(users ?? [])];
        if (error || !rest.length) done(error, found);
        else load(rest, found);
      };
      request.post(route('getMultipleUserPath'), { userIds: ids }, storedUsers(add));
    };
    load(batchesOf(typeof userIds === 'string' ? userIds.split(',') : userIds), []);
  },

  getAllUsers(done: Done<User[]>) {
    request.get(route('allUsersPath'), field('users', done));
  },

  search(text: string, done: Done<User[]>) {
    request.get(route('userSearchPath', {}, { q: text }), storedUsers(done));
  },

  fetchVeskPhoneNumber(): Promise<string | null> {
    return new Promise((resolve) => {
      profiles.getUserById(Constants.VESK_ID, 'phoneNumber', null, (error, user) =>
        resolve((!error && user?.phoneNumber) || null),
      );
    });
  },

  clearNotifications(done?: ReplyCallback) {
    request.get(route('clearNotificationsPath'), (reply) => done?.(reply));
  },

  clearMessageCounter(done?: ReplyCallback) {
    request.get(route('clearMessageCounterPath'), (reply) => done?.(reply));
  },

  sayThanks(messageId: string, done: Done<InboxMessage>) {
    changeMessage(route('sayThanksPath', { messageId }), done);
  },

  muteNotification(messageId: string, done: Done<InboxMessage>) {
    changeMessage(route('mutePath', { messageId }), done);
  },

  unmuteNotification(messageId: string, done: Done<InboxMessage>) {
    changeMessage(route('unmutePath', { messageId }), done);
  },
};

const missingId = { error: 'missing userId' } as Failure;
