import type { PlacedEntry } from '@/core/types';
import { belongs } from '../catalog/categories';
import type { UserRecord } from '../data/types';
import { titleKey } from '../data/World';
import { itemsOf } from '../records/items';
import { strangers } from '../records/strangers';
import { sharedInterest, suggestedPerson } from '../records/suggestedPeople';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';

const MAX_PER_ROW = 8;
const PEOPLE_PER_CARD = 4;

const WEEK_MS = 7 * 86_400_000;
/** For this many weeks, each week has different people or titles, if there are enough. */
const WEEKS = 5;

/**
 * Returns up to `most` of the best people or titles. They change weekly, because users who haven't followed someone or
 * saved a title within a week probably won't.
 */
export function ofTheWeek<T>({ createDate }: UserRecord, bestFirst: T[], most: number) {
  const closest = bestFirst.slice(0, WEEKS * most);
  const start = (Math.floor((Date.now() - Date.parse(createDate)) / WEEK_MS) * most) % closest.length;
  return [...closest.slice(start), ...closest.slice(0, start)].slice(0, most);
}

/** Returns people whom the user could follow and who own a public group, each with the name of one such group. */
function hosts(world: VisibleWorld, user: UserRecord) {
  const clubs = world.clubs.where((club) => !club.isPrivate && !club.archived);
  const names = new Map(clubs.map((club) => [club.owner, club.name]));
  const found = strangers(world, user).flatMap(({ _id }) => {
    const clubName = names.get(_id);
    return clubName ? { user: card(world, _id), clubName } : [];
  });
  return ofTheWeek(user, found, MAX_PER_ROW);
}

/** Returns the people in the row "People who share your interests". */
const withSameInterest = (world: VisibleWorld, user: UserRecord) =>
  ofTheWeek(
    user,
    strangers(world, user).filter((other) => sharedInterest(user, other)),
    MAX_PER_ROW,
  );

/**
 * Returns people for a card who share at least one title with the user: depending on `mark`, both have recommended it,
 * or both have rated it. Leaves out people who are in `shown` or in the row of people with the same interests.
 */
function sharing(world: VisibleWorld, user: UserRecord, mark: 'recommended' | 'rating', shown: UserRecord[] = []) {
  const index = mark === 'rating' ? world.ratersByKey : world.fansByKey;
  const own = itemsOf(world, user._id).filter((item) => item[mark]);
  const others = new Set(own.flatMap((item) => index.get(titleKey(item)).map(({ userId }) => userId)));
  const elsewhere = new Set([...withSameInterest(world, user), ...shown]);
  const found = strangers(world, user).filter((other) => others.has(other._id) && !elsewhere.has(other));
  return ofTheWeek(user, found, PEOPLE_PER_CARD);
}

/**
 * Returns the headings, suggested people and invitations that appear between the posts on a page of the Friends feed,
 * each with its position. Leaves out rows of people that would be empty.
 */
export function betweenFriends(world: VisibleWorld, user: UserRecord, page: number) {
  const cardsOf = (people: UserRecord[]) => people.map((other) => suggestedPerson(world, user, other));
  const alike = { title: 'People with your taste', subtitle: 'They like what you like' };
  const more = { title: 'More people to follow', subtitle: 'They rated what you rated' };
  const alikeUsers = () => sharing(world, user, 'recommended');
  const moreUsers = () => sharing(world, user, 'rating', alikeUsers());
  // Each row is a function, because finding people is slow, and a page needs only its own rows.
  const rows: [page: number, at: number, make: () => PlacedEntry][] = [
    [1, 0, () => ({ type: 'feedTitle' })],
    [1, 4, () => ({ type: 'highlightedSimilarUser', source: { users: cardsOf(withSameInterest(world, user)) } })],
    [2, 3, () => ({ type: 'similarUsers', source: { ...alike, users: cardsOf(alikeUsers()) } })],
    [2, 8, () => ({ type: 'contactContacts' })],
    [3, 3, () => ({ type: 'featuredHost', source: { users: hosts(world, user) } })],
    [4, 3, () => ({ type: 'similarUsersByItems', source: { ...more, users: cardsOf(moreUsers()) } })],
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
