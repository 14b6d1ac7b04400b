import { ClubsService } from '@/api/ClubsService';
import { isMember } from '@/core/members';
import type { Club, Done, User } from '@/core/types';
import { session } from '@/session/session';

/** The members of larger public groups aren't loaded, because that would take too many requests. */
const MAX_MEMBERS = 200;

/**
 * Removes the user and the group's members from `people`. For public groups with more than `MAX_MEMBERS`, removes only
 * the user.
 */
export function withoutMembers(club: Club, people: User[], done: Done<User[]>) {
  const others = people.filter(({ _id }) => _id !== session.userId);
  const isTooLarge = !club.isPrivate && Number(club.memberCount) > MAX_MEMBERS;
  if (isTooLarge || !others.length) return done(null, others);
  ClubsService.getAllClubMembers(club._id, (error, members = []) =>
    done(error, error ? undefined : others.filter(({ _id }) => !isMember(members, _id))),
  );
}
