import { ClubsService } from '@/api/ClubsService';
import { isMember } from '@/core/members';
import type { Club, Done, User } from '@/core/types';
import { session } from '@/session/session';

/** Members load 20 at a time. Loading all members of a larger public group would take too long. */
const MAX_MEMBERS = 200;

/** Calls back with the people who aren't members yet. In very large public groups, members are included. */
export function withoutMembers(club: Club, people: User[], done: Done<User[]>) {
  const others = people.filter(({ _id }) => _id !== session.userId);
  const isTooLarge = !club.isPrivate && Number(club.memberCount) > MAX_MEMBERS;
  if (isTooLarge || !others.length) return done(null, others);
  ClubsService.getAllClubMembers(club._id, (error, members = []) =>
    done(error, error ? undefined : others.filter(({ _id }) => !isMember(members, _id))),
  );
}
