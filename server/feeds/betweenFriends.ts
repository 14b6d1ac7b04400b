import type { PlacedEntry, User } from '@/core/types';
import { belongs } from '../catalog/categories';
import type { UserRecord } from '../data/types';
import { titleKey } from '../data/World';
import { itemsOf } from '../records/items';
import { strangers } from '../records/strangers';
import { suggestedPeople } from '../records/suggestedPeople';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';

const MAX_PER_ROW = 8;

/** Returns people whom the user could follow and who own a public group, each with the name of one such group. */
function hosts(world: VisibleWorld, user: UserRecord) {
  const people = new Set(strangers(world, user).map(({ _id }) => _id));
  const clubs = world.clubs.where((club) => !club.isPrivate && !club.archived && people.has(club.owner));
  const names = new Map(clubs.map((club) => [club.owner, club.name]));
  return [...names].slice(0, MAX_PER_ROW).map(([owner, clubName]) => ({ user: card(world, owner), clubName }));
}

/**
 * Returns a filter for people who share at least one title with the user. Depending on `mark`, both must have
 * recommended the title, or both must have rated it.
 */
function sharing(world: VisibleWorld, user: UserRecord, mark: 'recommended' | 'rating') {
  const titlesOf = (id: string) => itemsOf(world, id).flatMap((item) => (item[mark] ? titleKey(item) : []));
  const own = new Set(titlesOf(user._id));
  return ({ _id }: User) => titlesOf(_id).some((title) => own.has(title));
}

/**
 * Returns the headings, suggested people and invitations that appear between the posts on a page of the Friends feed,
 * each with its position. Leaves out rows of people that would be empty.
 */
export function betweenFriends(world: VisibleWorld, user: UserRecord, page: number) {
  const people = (from: number, to: number) => suggestedPeople(world, user, to).slice(from);
  const alike = { title: 'People with your taste', subtitle: 'They like what you like' };
  const more = { title: 'More people to follow', subtitle: 'They rated what you rated' };
  const alikeUsers = () => people(MAX_PER_ROW, MAX_PER_ROW + 4).filter(sharing(world, user, 'recommended'));
  const moreUsers = () => people(MAX_PER_ROW + 4, 2 * MAX_PER_ROW).filter(sharing(world, user, 'rating'));
  // Each row is a function, because finding people is slow, and a page needs only its own rows.
  const rows: [page: number, at: number, make: () => PlacedEntry][] = [
    [1, 0, () => ({ type: 'feedTitle' })],
    [1, 4, () => ({ type: 'highlightedSimilarUser', source: { users: people(0, MAX_PER_ROW) } })],
    [2, 3, () => ({ type: 'similarUsers', source: { ...alike, users: alikeUsers() } })],
    [2, 8, () => ({ type: 'contactContacts' })],
    [3, 3, () => ({ type: 'featuredHost', source: { users: hosts(world, user) } })],
    [4, 3, () => ({ type: 'similarUsersByItems', source: { ...more, users: moreUsers() } })],
    [5, 3, () => ({ type: 'contactEmail' })],
  ];
  const streams = belongs(Object.keys(user.interestProfile ?? {}), 'Screenplay');
  if (streams && !user.streamingServices?.length) rows.push([3, 8, () => ({ type: 'setStreamingService' })]);
  return rows
    .filter(([on]) => on === page)
    .map(([, at, make]) => ({ at, entry: make() }))
    .filter(({ entry: { source } }) => !source || source.users.length > 0)
    .map(({ at, entry }) => ({ at, entry: { ...entry, _id: `${entry.type}-${page}` } }));
}
