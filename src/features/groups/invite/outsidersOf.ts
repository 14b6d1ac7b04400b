import { ClubsService } from '@/api/ClubsService';
import { isMember } from '@/core/members';
import type { Club, Done, User } from '@/core/types';
import { session } from '@/session/session';

/** Those of some people who can still be invited. Public groups are too large to ask for everybody in them. */
export function outsidersOf(club: Club, people: User[], done: Done<User[]>) {
  const others = people.filter(({ _id }) => _id !== session.userId);
  if (!club.isPrivate || !others.length) return done(null, others);
  ClubsService.getAllClubMembers(club._id, (error, members = []) =>
    done(error, error ? undefined : others.filter(({ _id }) => !isMember(members, _id))),
  );
}
