import { profiles } from '@/api/users/profiles';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { getRandomCoinColor } from '@/core/getRandomCoinColor';
import type { AppConfig, User } from '@/core/types';
import { ownStaleFilter } from '@/records/ownSettings';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { sharedCopies } from '@/session/sharedCopies';
import { storedSession } from '@/session/storedSession';
import { aboveSession } from './session/aboveSession';

const idOf = (fields: Partial<User> & { id?: string }) => fields._id ?? (session.signedIn ? undefined : fields.id);

/** Fields that users can clear. The server omits cleared fields, so a refresh must reset them. */
const CLEARABLE_FIELDS: Partial<User> = {
  description: undefined,
  gender: undefined,
  birthYear: undefined,
  phoneNumber: undefined,
  profileImageURL: undefined,
};

/** Counts changes to the user's record, so that a refresh can tell whether its response is outdated. */
let changeCount = 0;

function merge(fields?: Partial<User> | null, callback?: (user: User) => void) {
  const _id = idOf(fields ?? {}) ?? session.userId;
  if (session.signedIn ? _id !== session.userId : !session.token) return callback?.(session.user);
  const user: User = { ...session.user, ...fields, _id };
  if (!user.defaultCoinColor) {
    user.defaultCoinColor = getRandomCoinColor();
    processState.avatarCoinColors[_id] = user.defaultCoinColor;
  }
  session.setUser(user);
  EventEmitterManager.emit(null, Constants.EVENTS.USER_UPDATED, JSON.stringify(user));
  sessionState.saveCurrentUser();
  sharedCopies.write(Constants.USER_ID, _id);
  aboveSession.checkInterests();
  callback?.(user);
}

export const sessionState = {
  hasCurrentUser: () => session.signedIn,
  hasAuthToken: () => session.token !== null,
  getCurrentUser: () => storedSession.restoreUser(),

  /**
   * Merges fields into the user's record, stores it and emits the change. Ignores records of other users and those that
   * arrive after a sign-out.
   */
  setCurrentUser(fields?: Partial<User> | null, callback?: (user: User) => void) {
    changeCount++;
    merge(fields, callback);
  },

  /** Stores the user on the device, except for lists and items, which are stored separately. */
  saveCurrentUser() {
    if (!session.signedIn) return;
    const { lists: _lists, items: _items, ...user } = session.user;
    CacheManager.setItem(Constants.USER, user);
  },

  refreshCurrentUser(callback?: (user: User | null) => void) {
    sessionState.refreshCurrentUserFields(null, null, callback);
  },

  /** Reloads the user's record. Calls back with null if no user is signed in or the request fails. */
  refreshCurrentUserFields(fields: string | null, populate: string | null, callback?: (user: User | null) => void) {
    if (!session.signedIn) return callback?.(null);
    const take = ownStaleFilter();
    const changes = changeCount;
    profiles.getUserById(session.userId, fields, populate, (error, user) => {
      if (error || !user) callback?.(null);
      // Reload again, because the response may lack changes made in the meantime, such as a group that the user has
      // joined.
      else if (changes !== changeCount) sessionState.refreshCurrentUserFields(fields, populate, callback);
      else merge({ ...(fields ? null : CLEARABLE_FIELDS), ...take(user) }, callback);
    });
  },

  getSimplifiedCurrentUser(): User {
    if (!session.signedIn) return session.user;
    const { firstName, lastName, handle, profileImageURL, _id } = session.user;
    return { firstName, lastName, handle, profileImageURL, _id };
  },

  setAppConfig(config?: AppConfig | null, callback?: (config: AppConfig) => void) {
    session.appConfig = { ...session.appConfig, ...config };
    CacheManager.setItem(Constants.APP_CONFIG, session.appConfig);
    callback?.(session.appConfig);
  },
};
