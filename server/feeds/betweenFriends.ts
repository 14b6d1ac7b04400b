import type { UserRecord } from '../data/types';
import { suggestedPeople } from '../records/suggestedPeople';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';

const MOST = 8;

/** Public groups that the user isn't in, with who leads them. */
const hosts = (world: VisibleWorld, user: UserRecord) =>
  world.clubs
    .where(
      (club) => !club.isPrivate && !club.archived && !user.following.includes(club.owner) && club.owner !== user._id,
    )
    .slice(0, MOST)
    .map((club) => ({ user: card(world, club.owner), clubName: club.name }));

/** What stands among the friends' entries of a page: its place there, and what it shows. Without people there is no row of them. */
export function betweenFriends(world: VisibleWorld, user: UserRecord, page: number) {
  const people = suggestedPeople(world, user, 2 * MOST);
  const named = (title: string, subtitle: string, users: object[]) => ({ title, subtitle, users });
  const rows: [page: number, at: number, type: string, source?: { users: object[] }][] = [
    [1, 0, 'feedTitle'],
    [1, 4, 'highlightedSimilarUser', { users: people.slice(0, MOST) }],
    [2, 3, 'similarUsers', named('People with your taste', 'They like what you like', people.slice(MOST, MOST + 4))],
    [2, 8, 'contactContacts'],
    [3, 3, 'featuredHost', { users: hosts(world, user) }],
    ...(user.streamingServices?.length ? [] : [[3, 8, 'setStreamingService'] as [number, number, string]]),
    [4, 3, 'similarUsersByItems', named('More people to follow', 'They rated what you rated', people.slice(MOST + 4))],
    [5, 3, 'contactEmail'],
  ];
  return rows
    .filter(([on, , , source]) => on === page && (!source || source.users.length > 0))
    .map(([, at, type, source]) => ({ at, entry: { _id: `${type}-${page}`, type, ...(source && { source }) } }));
}
