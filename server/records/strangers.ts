import { pick } from '../data/ids';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { isBlocked } from './users';

/** People whom the user could follow, those with the most shared taste first. */
export function strangers(world: World, user: UserRecord) {
  const own = new Set(user.interests);
  const shared = (other: UserRecord) =>
    (other.interests ?? []).filter((interest) => own.has(interest)).length + pick(other._id + user._id, 10) / 10;
  const asked = user.followRequestsSent ?? [];
  const known = new Set([user._id, ...user.following, ...asked, ...(user.ignoredSuggestedUsers ?? [])]);
  const fits = (other: UserRecord) =>
    !known.has(other._id) &&
    !other.deleted &&
    !other.suspended &&
    Boolean(other.interestProfile) &&
    !isBlocked(user, other);
  return world.users.where(fits).sort((a, b) => shared(b) - shared(a));
}
