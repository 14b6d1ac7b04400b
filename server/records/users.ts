import { searchable } from '@/core/text/matchText';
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
/** What a profile shows to everybody besides the card, also when it is private. */
const HEADER = [
  'coverImageURL',
  'originalCoverImageURL',
  'createDate',
  'hidden',
  'suspended',
  'mentions',
  'hashtags',
] as const satisfies (keyof User)[];
/** What it shows to those who may see what the person does. */
const ACTIVITY = ['followers', 'following', 'interests', 'interestProfile', 'bio'] as const satisfies (keyof User)[];

/** What of an account only the service reads. */
const INTERNAL = [
  'deleted',
  'contacts',
  'contactsByEmail',
  'userSelectedSubGenre',
  'streaks',
  'gamePreferences',
  'followedLists',
  'seenCards',
  'followedTags',
  'doneSparks',
] as const;

/** The account for its owner. */
export const ownUser = (user: UserRecord) => ({
  ...without(user, INTERNAL),
  contentPreferences: { dismissedItems: dismissedOf(user) },
});

/** A person as lists, cards and comments show one. */
export function card(world: VisibleWorld, id: string): User {
  const user = world.users.get(id);
  return user ? chosen(user, CARD) : { _id: id, firstName: 'Former', lastName: 'member', handle: '' };
}

export const cards = (world: VisibleWorld, ids: string[]) =>
  ids.filter((id) => world.users.has(id)).map((id) => card(world, id));

/** By id or by handle: profiles are opened with either. */
export function findUser(world: VisibleWorld, idOrHandle: string): UserRecord {
  const name = idOrHandle.toLowerCase();
  const user = world.users.get(idOrHandle) ?? world.usersByHandle.get(name)[0];
  if (!user) throw new Problem('This profile does not exist.', 1008);
  return user;
}

/** A profile: all that the app reads for its owner, what others may know for everybody else. */
export function profile(user: UserRecord, viewer: UserRecord): User {
  if (user === viewer) return ownUser(user);
  return {
    ...chosen(user, [...CARD, ...HEADER, ...(mayLook(viewer, user) ? ACTIVITY : [])]),
    followersCount: user.followers.length,
    followingCount: user.following.length,
    // The companion's telephone number is there to be used.
    ...(user.hidden && chosen(user, ['phoneNumber'])),
  };
}

export function checkLook(viewer: UserRecord, owner: UserRecord) {
  if (!mayLook(viewer, owner)) throw new Problem('This profile is private.');
}

/** People in whose names and handle words begin with what was typed. After a block neither finds the other. */
export function findPeople(world: VisibleWorld, viewer: UserRecord, typed = '') {
  const words = searchable(typed).split(' ').filter(Boolean);
  if (!words.length) return [];
  const fits = ({ handle, firstName, lastName }: UserRecord) => {
    const names = ` ${searchable(`${firstName} ${lastName} ${handle}`)}`;
    return words.every((word) => names.includes(` ${word}`));
  };
  return world.users.where((user) => !isBlocked(user, viewer) && fits(user)).map((user) => card(world, user._id));
}
