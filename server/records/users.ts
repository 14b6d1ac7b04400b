import type { User } from '@/core/types';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';

const CARD = [
  '_id',
  'firstName',
  'lastName',
  'handle',
  'profileImageURL',
  'status',
  'verified',
  'isPrivate',
  'defaultCoinColor',
  'description',
  'cityState',
  'logo',
] as const satisfies (keyof User)[];
const OWN_ONLY = new Set([
  'email',
  'phoneNumber',
  'smsOptIn',
  'birthYear',
  'gender',
  'notificationTokens',
  'settings',
  'contentPreferences',
  'facebookId',
  'facebookToken',
  'googleId',
  'googleToken',
  'appleId',
  'appleToken',
  'userCreatedVia',
  'emailOptIn',
  'blockedUsers',
  'followRequestsSent',
  'followRequestsReceived',
  'ignoredSuggestedUsers',
  'notificationCounter',
  'messageCounter',
  'referrer',
  'contacts',
  'contactsByEmail',
  'referralSignups',
  'mediaSource',
  // Whoever knows a private group and one of its members could pass for invited.
  'clubs',
  'disabledClubNotifications',
  'followedLists',
]);

/** A person as lists, cards and comments show one. */
export function card(world: World, id: string): User {
  const user = world.users.get(id);
  if (!user || user.deleted) return { _id: id, firstName: 'Former', lastName: 'member', handle: '' };
  const shown = CARD.filter((field) => user[field] !== undefined).map((field) => [field, user[field]]);
  return Object.fromEntries(shown) as User;
}

export const cards = (world: World, ids: string[]) =>
  ids.filter((id) => isThere(world, id)).map((id) => card(world, id));

export const isThere = (world: World, id: string) => Boolean(world.users.get(id) && !world.users.get(id)?.deleted);

/** By id or by handle: profiles are opened with either. */
export function findUser(world: World, idOrHandle: string): UserRecord {
  const name = idOrHandle.toLowerCase();
  const user = world.users.get(idOrHandle) ?? world.usersByHandle.get(name)[0];
  if (!user || user.deleted) throw new Problem('This profile does not exist.', 1008);
  return user;
}

/** The companion's telephone number is there to be used. */
const isShown = (user: UserRecord, field: string) =>
  !OWN_ONLY.has(field) || (field === 'phoneNumber' && user.hidden === true);

/** A profile: the whole record for its owner, what others may know for everybody else. */
export const profile = (user: UserRecord, viewer: UserRecord | null) =>
  user === viewer ? { ...user } : Object.fromEntries(Object.entries(user).filter(([field]) => isShown(user, field)));

export const isBlocked = (one: UserRecord, other: UserRecord) =>
  one.blockedUsers.includes(other._id) || other.blockedUsers.includes(one._id);

/** Whether `viewer` may see what `owner` does: not after a block, and on a private profile only as a follower. */
export const mayLook = (viewer: UserRecord, owner: UserRecord) =>
  viewer === owner || (!isBlocked(viewer, owner) && (!owner.isPrivate || owner.followers.includes(viewer._id)));

export function checkLook(viewer: UserRecord, owner: UserRecord) {
  if (!mayLook(viewer, owner)) throw new Problem('This profile is private.');
}

/** People whose handle or name begins with the text. After a block neither finds the other. */
export function findPeople(world: World, viewer: UserRecord, typed = '') {
  const wanted = typed.replace(/^@/, '').trim().toLowerCase();
  if (!wanted) return [];
  const fits = ({ handle, firstName, lastName }: UserRecord) =>
    [handle, firstName, lastName, `${firstName} ${lastName}`].some((name) => name.toLowerCase().startsWith(wanted));
  return world.users
    .where((user) => !user.deleted && !isBlocked(user, viewer) && fits(user))
    .map((user) => card(world, user._id));
}
