import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, Failure, User } from '@/core/types';
import { running } from '@/session/process';
import { session } from '@/session/session';
import { unanswered } from '@/session/unanswered';
import { request, type Answer } from '../CoreService';
import { FileService } from '../FileService';
import { route, withQuery } from '../route';
import { keepUser, answerUser, answerUsers } from './answers';

const ALWAYS = 'defaultCoinColor,flowType,suspended,notificationCounter,messageCounter,';
const USUAL =
  'createDate,firstName,lastName,email,status,profileImageURL,coverImageURL,originalCoverImageURL,handle,interests,' +
  'interestProfile,description,followers,following,cityState,asks,isPrivate,followRequestsReceived,' +
  'followRequestsSent,ignoredSuggestedUsers,badges,badgeMetrics,' +
  `${Constants.LISTS.DEFAULT_ALL},streamingServices,referralSignups,todaySettings,quizVariantForToday,` +
  'userSelectedGenre,clubs,emailOptIn';
/** What nobody else is told. Other devices of the user may have changed it. */
const OWN =
  'birthYear,gender,phoneNumber,mentions,handleLocked,blockedUsers,settings,disabledClubNotifications,' +
  'streamingDevices,tvConnected';

/** Every read of the own record brings the unread counts along, and tells of a suspension. */
function takeCounts({ suspended, notificationCounter, messageCounter }: User) {
  if (suspended) EventEmitterManager.emit(null, Constants.EVENTS.SHOW_USER_SUSPENDED_MODAL);
  running.notificationCounter = notificationCounter ?? 0;
  running.messageCounter = messageCounter ?? 0;
  running.badgeNumber = Number(running.notificationCounter) + Number(running.messageCounter);
  EventEmitterManager.emit(null, Constants.BADGE_CHANGE_EVENT, running.badgeNumber);
}

type Changes = { [Name in keyof User]?: User[Name] | null };

function changeMessage(url: string, done: Done<object>) {
  unanswered.lasting(() => request.post<{ message: object }>(url, {}, ({ error, message }) => done(error, message)));
}

/** Reading people's records and writing the own one. */
export const profiles = {
  /** Saves profile fields; only those that change are given, and null for what is taken back. */
  updateUser(fields: Changes, done?: Done<User>) {
    const gone = Object.keys(fields).filter((name) => fields[name as keyof User] === null);
    request.put(route('updateUserPath', { userId: session.userId }), { user: fields }, keepUser(done, gone));
  },

  savePhoto(uri: string, done: Done<User>) {
    FileService.saveImage(uri, (error, url) =>
      error ? done(error) : profiles.updateUser({ profileImageURL: url }, done),
    );
  },

  saveCoverPhoto(uri: string, done: Done<User>) {
    FileService.saveImage(uri, (error, url) =>
      error ? done(error) : profiles.updateUser({ coverImageURL: url, originalCoverImageURL: url }, done),
    );
  },

  deleteUser(done: Done<unknown>) {
    const url = route('deleteUserPath', { userId: session.userId });
    request.delete<{ result: unknown }>(url, ({ error, result }) => done(error, result));
  },

  /** Answers false for a handle that is taken or not allowed. */
  isHandleAvailable(handle: string, done: (available: object | false) => void) {
    request.get(route('handleAvailabilityPath', { handleName: handle }), (reply) => done(reply.error ? false : reply));
  },

  /** `populate` names a field whose ids the server replaces by records. */
  getUserById(userId?: string | null, fields?: string | null, populate?: string | null, done?: Done<User>) {
    if (!userId) return done?.(missingId, null);
    const usual = userId === session.userId ? `${USUAL},${OWN}` : USUAL;
    const query = { fields: ALWAYS + (fields || usual), populate: populate ?? 'null' };
    request.get<{ user: User }>(withQuery(`${route('getUserByIdPath', { userId })}/`, query), ({ error, user }) => {
      if (user && user._id === session.userId) takeCounts(user);
      done?.(error, user);
    });
  },

  getBasicUserById(userId: string | null | undefined, done: Done<User>) {
    if (!userId) return done(missingId, null);
    request.get(route('getBasicUserByIdPath', { userId }), answerUser(done));
  },

  /** Takes a list of ids, or one text of ids joined by ",". */
  getMultipleUsers(userIds: string | string[], done: Done<User[]>) {
    request.post(route('getMultipleUserPath'), { userIds }, answerUsers(done));
  },

  getAllUsers(done: Done<User[]>) {
    request.get<{ users: User[] }>(route('allUsersPath'), ({ error, users }) => done(error, users));
  },

  search(text: string, done: Done<User[]>) {
    request.get(route('userSearchPath', {}, { q: text }), answerUsers(done));
  },

  /** The number for texting the companion, or null. */
  fetchVeskPhoneNumber(): Promise<string | null> {
    return new Promise((resolve) => {
      profiles.getUserById(Constants.VESK_ID, 'phoneNumber', null, (error, user) =>
        resolve((!error && user?.phoneNumber) || null),
      );
    });
  },

  clearNotifications(done?: Answer) {
    request.get(route('clearNotificationsPath'), (reply) => done?.(reply));
  },

  clearMessageCounter(done?: Answer) {
    request.get(route('clearMessageCounterPath'), (reply) => done?.(reply));
  },

  sayThanks(messageId: string, done: Done<object>) {
    changeMessage(route('sayThanksPath', { messageId }), done);
  },

  muteNotification(messageId: string, done: Done<object>) {
    changeMessage(route('mutePath', { messageId }), done);
  },

  unmuteNotification(messageId: string, done: Done<object>) {
    changeMessage(route('unmutePath', { messageId }), done);
  },
};

const missingId = { error: 'missing userId' } as Failure;
