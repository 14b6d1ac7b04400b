import { UserManager } from '@/records/UserManager';

/** The group in which something was posted, and whether the user is in it. */
export function groupPostedTo(club?: string | { _id?: string; name?: string } | null) {
  if (!club) return {};
  const [id, name] = typeof club === 'string' ? [club, club] : [club._id, club.name];
  return { 'Is Group Member': UserManager.isClubMember(id ?? ''), 'Group Posted To': name };
}
