import { bestMatches, matcherFor, searchable } from '@/core/text/matchText';
import type { User } from '@/core/types';
import type { UserRecord } from '../data/types';
import { Problem } from '../http/Problem';
import { dismissedOf } from './preferences';
import { chosen, without } from './titles';
import { isBlocked, mayLook, type VisibleWorld } from './visible';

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
/** Fields of every profile, including private ones. */
const HEADER = [
  'coverImageURL',
  'originalCoverImageURL',
  'createDate',
  'hidden',
  'suspended',
  'mentions',
  'hashtags',
] as const satisfies (keyof User)[];
/** Fields for users who may see the person's activity. */
const ACTIVITY = ['followers', 'following', 'interests', 'interestProfile', 'bio'] as const satisfies (keyof User)[];

/** Fields that are left out when a user is sent to clients. */
const INTERNAL = [
  'deleted',
  'formerHandle',
  'contacts',
  'contactsByEmail',
  'contactsByPhone',
  'streaks',
  'gamePreferences',
  'followedLists',
  'seenCards',
  'followedTags',
  'doneSparks',
] as const;

export const ownUser = (user: UserRecord) => ({
  ...without(user, INTERNAL),
  contentPreferences: { dismissedItems: dismissedOf(user) },
});

/**
 * Returns the short form of a user that lists, cards and comments display. Deleted users, and those who have blocked
 * the viewer, become "Former member".
 */
export function card(world: VisibleWorld, id: string): User {
  const user = world.users.get(id);
  return user ? chosen(user, CARD) : { _id: id, firstName: 'Former', lastName: 'member', handle: '' };
}

export const cards = (world: VisibleWorld, ids: string[]) =>
  ids.filter((id) => world.users.has(id)).map((id) => card(world, id));

export function findUser(world: VisibleWorld, idOrHandle: string): UserRecord {
  const name = idOrHandle.toLowerCase();
  const user = world.users.get(idOrHandle) ?? world.usersByHandle.get(name)[0];
  if (!user) throw new Problem('This profile does not exist.', 1008);
  return user;
}

/** Returns a profile in full if it is the viewer's own, and otherwise only the fields that the viewer may see. */
export function profile(user: UserRecord, viewer: UserRecord): User {
  if (user === viewer) return ownUser(user);
  return {
    ...chosen(user, [...CARD, ...HEADER, ...(mayLook(viewer, user) ? ACTIVITY : [])]),
    followersCount: user.followers.length,
    followingCount: user.following.length,
    // The only hidden user is Vesk, the built-in assistant. Users can text it, so its number is public.
    ...(user.hidden && chosen(user, ['phoneNumber'])),
  };
}

export function checkLook(viewer: UserRecord, owner: UserRecord) {
  if (!mayLook(viewer, owner)) throw new Problem('This profile is private.');
}

/**
 * Finds people by the beginnings of their names and handles. Returns the person with exactly this handle first, then
 * people whom the viewer follows, then everyone else, because mentions suggest only the first ten. Within these groups,
 * matching last names count least: pressing Return after "@ma" should mention Maya, not Cleo Marchetti. If one user has
 * blocked another, neither finds the other.
 */
export function findPeople(world: VisibleWorld, viewer: UserRecord, typed = '') {
  const words = searchable(typed).split(' ').filter(Boolean);
  if (!words.length) return [];
  const fits = ({ handle, firstName, lastName }: UserRecord) => {
    const names = ` ${searchable(`${firstName} ${lastName} ${handle}`)}`;
    return words.every((word) => names.includes(` ${word}`));
  };
  const followed = new Set(viewer.following);
  const rankOf = ({ _id, handle, firstName }: UserRecord) => {
    if (searchable(handle) === words.join(' ')) return 0;
    const isCalledSo = [handle, firstName].some((name) => searchable(name).startsWith(words[0]!));
    return (followed.has(_id) ? 1 : 3) + (isCalledSo ? 0 : 1);
  };
  return world.users
    .where((user) => !isBlocked(user, viewer) && fits(user))
    .sort((one, other) => rankOf(one) - rankOf(other))
    .map((user) => card(world, user._id));
}

/** Like `findPeople`, but tolerates typos if nobody has that name: "Lindquist" finds Ann Lindqvist. */
export function searchPeople(world: VisibleWorld, viewer: UserRecord, typed = '') {
  const found = findPeople(world, viewer, typed);
  if (found.length) return found;
  const match = matcherFor(typed);
  const matches = world.users
    .where((user) => !isBlocked(user, viewer))
    .map((thing) => ({
      thing,
      match: match(searchable(`${thing.firstName} ${thing.lastName}`), searchable(thing.handle)),
    }));
  return bestMatches(matches).map((user) => card(world, user._id));
}
