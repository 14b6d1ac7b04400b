import type { SuggestedUser } from '@/core/types';
import { contains } from '../data/contains';
import { pick } from '../data/ids';
import type { UserRecord } from '../data/types';
import { itemsOf } from './items';
import { strangers } from './strangers';
import { card } from './users';
import { mayLook, type VisibleWorld } from './visible';

const MAX_GENRES = 3;

const genresOf = ({ interestProfile = {} }: Pick<UserRecord, 'interestProfile'>) =>
  Object.values(interestProfile).flatMap((genres) => (Array.isArray(genres) ? genres.map(String) : []));

/** Returns the person's followers whom the user follows. Empty if the user can't see the person's activity. */
export const followersAmongFriends = (user: UserRecord, other: UserRecord) =>
  mayLook(user, other) ? other.followers.filter((id) => contains(user.following, id)) : [];

/**
 * Returns an interest that both users share. Which one varies between people, so that suggestions cover all of the
 * user's interests. It is in lower case, as the app expects for its label. Private profiles don't reveal theirs.
 */
export function sharedInterest(user: UserRecord, other: UserRecord) {
  const shared = mayLook(user, other) ? (other.interests ?? []).filter((one) => user.interests?.includes(one)) : [];
  return shared[pick(`interest ${other._id}`, Math.max(1, shared.length))]?.toLowerCase();
}

function reasons(world: VisibleWorld, user: UserRecord, other: UserRecord) {
  const own = new Set(genresOf(user));
  const { interestProfile } = mayLook(user, other) ? other : {};
  const genres = [...new Set(genresOf({ interestProfile }))].filter((genre) => own.has(genre)).slice(0, MAX_GENRES);
  const club = world.clubsByOwner.get(other._id).find(({ isPrivate, archived }) => !isPrivate && !archived);
  const category = sharedInterest(user, other);
  const [friend, ...more] = followersAmongFriends(user, other);
  const found: Partial<SuggestedUser>[] = [];
  if (genres.length) found.push({ genres });
  if (club) found.push({ clubName: club.name });
  if (category) found.push({ category });
  if (friend) found.push({ reasonUser: card(world, friend), totalReasonUsersCount: more.length + 1 });
  return found;
}

/**
 * Returns a card for a suggested person, with one reason for following them. The kind of reason varies, so that a row
 * of people doesn't repeat the same text.
 */
export function suggestedPerson(world: VisibleWorld, user: UserRecord, other: UserRecord): SuggestedUser {
  const all = reasons(world, user, other);
  const recommendedCount = itemsOf(world, other._id).filter((item) => item.recommended).length;
  // Leave out the city. Without another reason, the app would say "Popular in Austin, TX", which may not be true.
  const { cityState: _, ...person } = card(world, other._id);
  return { ...person, recommendedCount, ...all[pick(`why ${other._id}`, Math.max(1, all.length))] };
}

export const suggestedPeople = (world: VisibleWorld, user: UserRecord, most: number) =>
  strangers(world, user)
    .slice(0, most)
    .map((other) => suggestedPerson(world, user, other));
