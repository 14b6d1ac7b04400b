import type { UserRecord } from '../data/types';
import { titleKey } from '../data/World';
import { itemsOf } from './items';
import { preferencesOf } from './preferences';
import { isBlocked, mayLook, type VisibleWorld } from './visible';

/**
 * Returns a number from 0 to 15 that depends on both users' ids. It breaks ties between people whose taste is equally
 * similar, so that not all users get the same suggestions.
 */
const mixed = (one: string, other: string) => Number.parseInt(one.slice(-1), 16) ^ Number.parseInt(other.slice(-1), 16);

const MAX_LIKES = 100;

/** Counts, for each person, how many of the user's latest likes they share. Includes the user. */
export function commonLikes(world: VisibleWorld, { _id }: UserRecord) {
  const counts = new Map<string, number>();
  const liked = itemsOf(world, _id).filter(({ recommended }) => recommended);
  for (const item of liked.slice(-MAX_LIKES))
    for (const { userId } of world.fansByKey.get(titleKey(item))) counts.set(userId, (counts.get(userId) ?? 0) + 1);
  return counts;
}

/**
 * Returns people whom the user could follow, those with the most similar taste first. Ignores the likes and interests
 * of private profiles.
 */
export function strangers(world: VisibleWorld, user: UserRecord) {
  const own = new Set(user.interests);
  const likes = commonLikes(world, user);
  const shared = (other: UserRecord) =>
    (mayLook(user, other) ? (other.interests ?? []) : []).filter((interest) => own.has(interest)).length +
    (likes.get(other._id) ?? 0) +
    mixed(other._id, user._id) / 16;
  const asked = user.followRequestsSent ?? [];
  const unwanted = [...(user.ignoredSuggestedUsers ?? []), ...preferencesOf(user).mutedUsers];
  const known = new Set([user._id, ...user.following, ...asked, ...unwanted]);
  const fits = (other: UserRecord) =>
    !known.has(other._id) && !other.suspended && Boolean(other.interestProfile) && !isBlocked(user, other);
  return world.users
    .where(fits)
    .map((other) => ({ other, at: shared(other) }))
    .sort((a, b) => b.at - a.at)
    .map(({ other }) => other);
}
