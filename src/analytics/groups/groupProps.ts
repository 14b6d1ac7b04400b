import { UserManager } from '@/records/UserManager';
import { ownProps } from './userProps';

/** A group, or its id if the response didn't include the record. */
export type TrackedClub =
  | string
  | { _id?: string; name?: string; isPrivate?: boolean; isUserGenerated?: boolean; category?: string }
  | null;

export function groupPostedTo(club?: TrackedClub) {
  if (!club) return {};
  const [id, name] = typeof club === 'string' ? [club, club] : [club._id, club.name];
  return { 'Is Group Member': UserManager.isClubMember(id ?? ''), 'Group Posted To': name };
}

export function clubProps(club?: TrackedClub) {
  if (!club) return {};
  const { _id, name, isPrivate, isUserGenerated } =
    typeof club === 'string' ? ({} as Exclude<TrackedClub, string | null>) : club;
  return {
    ...ownProps(),
    'Group Id': _id,
    'Group Title': name,
    'Is Private': isPrivate,
    'Is User Generated': isUserGenerated,
  };
}
