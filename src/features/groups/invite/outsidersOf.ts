import { ClubsService } from '@/api/ClubsService';
import { isMember } from '@/core/members';
import type { Club, Done, User } from '@/core/types';
import { session } from '@/session/session';

/** Members come twenty at a time: of a public group with more nobody waits for them all. */
const MOST = 200;

/** Those of some people who can still be invited. */
export function outsidersOf(club: Club, people: User[], done: Done<User[]>) {
  const others = people.filter(({ _id }) => _id !== session.userId);
  const isTooLarge = !club.isPrivate && Number(club.memberCount) > MOST;
  if (isTooLarge || !others.length) return done(null, others);
  ClubsService.getAllClubMembers(club._id, (error, members = []) =>
    done(error, error ? undefined : others.filter(({ _id }) => !isMember(members, _id))),
  );
}
