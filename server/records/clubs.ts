import type { ClubRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { card, cards } from './users';

/** A group as cards and chips show it. */
export function clubCard(world: World, id: string) {
  const club = world.clubs.get(id);
  return club
    ? {
        _id: club._id,
        name: club.name,
        category: club.category,
        isPrivate: club.isPrivate,
        backgroundImage: club.backgroundImage,
        gradientName: club.gradientName,
        defaultGradientColor: club.defaultGradientColor,
        streamingService: club.streamingService,
      }
    : null;
}

export const isMember = (club: ClubRecord, userId: string) => club.members.includes(userId);

export function mayEnter(world: World, id: string, viewer: UserRecord) {
  const club = world.clubs.get(id);
  return Boolean(club && !club.archived && (!club.isPrivate || isMember(club, viewer._id)));
}

/** Whether somebody is outside a private group. What stands there is out of their reach, even what they wrote themselves. */
export function isOutside(world: World, id: string | undefined, viewer: UserRecord) {
  const club = world.clubs.get(id ?? '');
  return Boolean(club?.isPrivate && !isMember(club, viewer._id));
}

/** A group; to somebody who may not enter it, only what an invitation shows. */
export function clubView(world: World, club: ClubRecord, viewer: UserRecord, withMembers = true) {
  const { members, invited: _, left: __, removed: ___, ...rest } = club;
  const inside = mayEnter(world, club._id, viewer);
  return {
    ...rest,
    id: club._id,
    archived: Boolean(club.archived),
    owner: card(world, club.owner),
    memberCount: members.length,
    ...(inside && withMembers && { members: cards(world, members.slice(0, 6)) }),
  };
}

export function findClub(world: World, id: string) {
  const club = world.clubs.get(id);
  if (!club) throw new Problem('This group does not exist.');
  return club;
}

export function enterClub(world: World, id: string, viewer: UserRecord) {
  const club = findClub(world, id);
  if (!mayEnter(world, id, viewer)) throw new Problem('Only members can see this group.');
  return club;
}
