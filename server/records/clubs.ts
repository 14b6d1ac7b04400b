import type { Club } from '@/core/types';
import type { ClubRecord } from '../data/types';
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
] as const satisfies (keyof ClubRecord & keyof Club)[];
/** What else the group's page shows, or an invitation. */
const PAGE = ['description', 'hashtags', 'disabledClubActivityFeed'] as const satisfies (keyof ClubRecord &
  keyof Club)[];

/** Whoever has the link to a private group may join, so only members are told its name in links. */
const linkOf = (world: VisibleWorld, club: ClubRecord) => (world.mayEnter(club._id) ? club.shareName : undefined);

/** A group as cards and chips show it. */
export function clubCard(world: VisibleWorld, id: string): Club | null {
  const club = world.clubs.get(id);
  return club ? { ...chosen(club, CARD), shareName: linkOf(world, club) } : null;
}

/** A group; to somebody who may join but hasn't, only what an invitation shows. */
export function clubView(world: VisibleWorld, club: ClubRecord, withMembers = true): Club {
  return {
    ...chosen(club, [...CARD, ...PAGE]),
    shareName: linkOf(world, club),
    id: club._id,
    archived: Boolean(club.archived),
    owner: card(world, club.owner),
    memberCount: club.members.length,
    members: withMembers && world.mayEnter(club._id) ? cards(world, club.members.slice(0, 6)) : undefined,
  };
}

/** Whether a link into a private group is genuine: it has the group's secret name and was shared by a member. */
export const isLink = (club: ClubRecord, shareName: string, by: string) =>
  !!shareName && club.shareName === shareName && isMember(club, by);

/** A private group is as unknown to strangers as one that doesn't exist. */
export function findClub(world: VisibleWorld, id: string, code?: number) {
  const club = world.clubs.get(id);
  if (!club) throw new Problem('This group does not exist, or you are not a member.', code);
  return club;
}

/** A group whose posts the viewer may read. */
export function enterClub(world: VisibleWorld, id: string) {
  const club = findClub(world, id);
  if (club.archived) throw new Problem('This group has been deleted.');
  if (!world.mayEnter(id)) throw new Problem('Only members can see this group.');
  return club;
}

/** A group in which the viewer may write. */
export function memberClub(world: VisibleWorld, id: string) {
  const club = enterClub(world, id);
  if (!isMember(club, world.viewer?._id)) throw new Problem('Only members can post here.');
  return club;
}
