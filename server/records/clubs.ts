import type { Club } from '@/core/types';
import { belongs } from '../catalog/categories';
import type { ClubRecord, UserRecord } from '../data/types';
import { Problem } from '../http/Problem';
import { chosen } from './titles';
import { card, cards } from './users';
import { isMember, type VisibleWorld } from './visible';

const CARD = [
  '_id',
  'name',
  'category',
  'isPrivate',
  'backgroundImage',
  'gradientName',
  'defaultGradientColor',
  'streamingService',
  'archived',
] as const satisfies (keyof ClubRecord & keyof Club)[];
const PAGE = ['description', 'hashtags', 'disabledClubActivityFeed'] as const satisfies (keyof ClubRecord &
  keyof Club)[];

/**
 * Returns the name that identifies the group in invitation links. For a private group, only members get it, because it
 * lets people join.
 */
const linkOf = (world: VisibleWorld, club: ClubRecord) => (world.mayEnter(club._id) ? club.shareName : undefined);

export function clubCard(world: VisibleWorld, id: string): Club | null {
  const club = world.clubs.get(id);
  return club ? { ...chosen(club, CARD), shareName: linkOf(world, club) } : null;
}

/**
 * Returns the number of members that the viewer sees in the group's list of members. Unless the viewer owns the group,
 * this leaves out members who have blocked the viewer or whom the viewer has blocked.
 */
function countMembers({ viewer, withoutBlockers }: VisibleWorld, { members, owner }: ClubRecord) {
  if (owner === viewer?._id) return members.length;
  return withoutBlockers(members).filter((id) => !viewer?.blockedUsers.includes(id)).length;
}

/**
 * Returns the group's data for the app. People who are invited to a private group but haven't joined don't see its
 * members.
 */
export function clubView(world: VisibleWorld, club: ClubRecord, withMembers = true): Club {
  return {
    ...chosen(club, [...CARD, ...PAGE]),
    shareName: linkOf(world, club),
    id: club._id,
    archived: Boolean(club.archived),
    owner: card(world, club.owner),
    memberCount: countMembers(world, club),
    members: withMembers && world.mayEnter(club._id) ? cards(world, club.members.slice(0, 6)) : undefined,
  };
}

/**
 * Returns the user's groups in a category. The one that they joined or created last comes first, because the app shows
 * only a few until the user presses See More.
 */
export function ownClubs(world: VisibleWorld, user: UserRecord, category?: string) {
  const place = ({ _id }: ClubRecord) => user.clubs.indexOf(_id);
  return world.clubs
    .where((club) => !club.archived && isMember(club, user._id) && belongs([club.category], category))
    .sort((one, other) => place(other) - place(one))
    .map((club) => clubView(world, club));
}

/** Whether a link to a private group is valid: it contains the group's secret name, and a member shared it. */
export const isLink = (club: ClubRecord, shareName: string, by: string) =>
  !!shareName && club.shareName === shareName && isMember(club, by);

/** Finds a group. Throws if it doesn't exist or the viewer can't see it. */
export function findClub(world: VisibleWorld, id: string, code?: number) {
  const club = world.clubs.get(id);
  if (!club) throw new Problem('This group does not exist, or you are not a member.', code);
  return club;
}

/** Finds a group. Throws if the viewer can't see its posts. */
export function enterClub(world: VisibleWorld, id: string) {
  const club = findClub(world, id);
  if (club.archived) throw new Problem('This group has been deleted.');
  if (!world.mayEnter(id)) throw new Problem('Only members can see this group.');
  return club;
}

/** Finds a group. Throws if the viewer can't post in it. */
export function memberClub(world: VisibleWorld, id: string) {
  const club = enterClub(world, id);
  if (!isMember(club, world.viewer?._id)) throw new Problem('Only members can post here.');
  return club;
}
