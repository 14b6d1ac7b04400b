import type { FollowCard } from '@/api/routes/users';
import type { Club } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { isOfGenre } from '../catalog/genres';
import type { CatalogItem } from '../data/types';
import { start, stopAll, TestClient } from '../testClient';

afterEach(stopAll);

interface Card extends CatalogItem {
  type: string;
  reasonText: string;
  sponsored?: boolean;
  items?: unknown[];
}

const isTitle = ({ type }: Card) => type === 'item';

/**
 * Sets up an account as the app does: chooses genres and streaming services, then likes those of the first 20 offered
 * titles that pass `isPicked`.
 */
async function setUp(genres: string[], services: string[], isPicked = (_title: CatalogItem) => true) {
  const client = new TestClient(await start());
  const user = { firstName: 'Nora', lastName: 'Lind', email: 'nora@example.com', password: 'a good one' };
  const { authToken, user: made } = await client.post('/api/users', { user });
  Object.assign(client, { token: authToken, id: made._id });
  await client.put(`/api/users/update/genre/${client.id}/screenplay`, { userSelectedGenre: genres });
  await client.put('/api/users/update/streamingservices', { streamingServices: services });
  const offered = await client.post('/api/feed/onboarding/genre/based/items/Screenplay', { genre: genres });
  const first = (offered.feed as CatalogItem[]).slice(0, 20);
  const picked = first.filter(isPicked);
  expect(first.map(({ categories }) => categories[0])).toEqual(expect.arrayContaining(['Movies', 'Shows']));
  expect(genres.filter((genre) => first.filter((title) => isOfGenre(title, genre)).length < 6)).toEqual([]);
  const like = ({ categories, thirdPartyId }: CatalogItem) =>
    client.post('/api/items/create/v2', { item: { categories, thirdPartyId, recommended: true } });
  for (const title of picked) await like(title);
  await client.post(`/api/users/flow/complete/${client.id}`, { categories: ['Movies', 'Shows'] });
  const look = async () =>
    (await client.get(`/api/feed/today/v2/Screenplay/${client.id}?includeMiscCards=0`)).feed.data as Card[];
  return { client, picked, like, look };
}

const TASTES: [genres: string[], services: string[]][] = [
  [
    ['Science Fiction', 'Thriller', 'Fantasy'],
    ['Max', 'Disney+'],
  ],
  [
    ['Comedy', 'Romance', 'Drama'],
    ['Netflix', 'Hulu'],
  ],
  [
    ['Documentary', 'Music', 'Family Friendly'],
    ['Disney+', 'Netflix'],
  ],
];

test.each(TASTES)(
  'suggests matching titles to a new user who likes %j on %j, and says why',
  async (genres, services) => {
    const { picked, look } = await setUp(genres, services);
    const cards = (await look()).slice(0, 10);
    const titles = cards.filter(isTitle);
    const named = [...genres, ...picked.map(({ title }) => title)];
    const isExplained = ({ reasonText }: Card) =>
      reasonText.includes("It's on") && named.some((name) => reasonText.includes(`**${name}**`));

    expect(isExplained(cards[0]!)).toBe(true);
    expect(titles.filter(isExplained).length).toBeGreaterThanOrEqual(titles.length - 1);
    expect(titles.filter((title) => genres.some((genre) => isOfGenre(title, genre))).length).toBeGreaterThan(4);
    expect(titles.filter(({ watchAvailability }) => !services.some((one) => watchAvailability?.includes(one)))).toEqual(
      [],
    );
    expect(cards.slice(0, 5).filter(({ type, sponsored }) => sponsored || type === 'promoLinkCard')).toEqual([]);
    expect(cards.filter(({ items }) => items && items.length < 4)).toEqual([]);
    expect(new Set(cards.map(({ type }) => type)).size).toBeGreaterThan(2);
  },
);

test("takes the user's latest likes into account when the cards are loaded again", async () => {
  const { like, look } = await setUp(...TASTES[1]!);
  const cards = async () => (await look()).filter(isTitle).slice(0, 15);
  const isScary = ({ subcategories }: CatalogItem) => subcategories.includes('Horror');
  const [first, ...others] = await cards();
  expect(others.filter(isScary).length).toBeLessThan(2);
  for (const title of [first!, ...catalog.in('Movies').filter(isScary).slice(0, 12)]) await like(title);
  const next = await cards();
  expect(next.map(({ _id }) => _id)).not.toContain(first!._id);
  expect(next.filter(isScary).length).toBeGreaterThan(1);
});

test('suggests titles with a hashtag that the user follows', async () => {
  const { client, look } = await setUp(...TASTES[1]!);
  const isAnime = (title: CatalogItem) => isTitle(title as Card) && isOfGenre(title, 'Anime');
  const countAnime = async () => (await look()).slice(0, 10).filter(isAnime).length;
  expect(await countAnime()).toBe(0);
  await client.post('/api/hashtags/follow/anime');
  expect(await countAnime()).toBeGreaterThan(0);
});

test('covers all genres that a new user has chosen, and adds one book and one podcast', async () => {
  const genres = ['Family Friendly', 'Reality', 'Documentary'];
  const { client, like, look } = await setUp(genres, ['Netflix', 'Disney+']);
  for (const book of catalog
    .in('Books')
    .filter((title) => isOfGenre(title, "Children's Books"))
    .slice(0, 10))
    await like(book);
  await client.post(`/api/users/flow/complete/${client.id}`, { categories: ['Books', 'Podcasts'] });
  const titles = (await look()).slice(0, 10).filter(isTitle);
  const guests = titles.filter(({ categories }) => ['Books', 'Podcasts'].includes(categories[0]!));
  expect(guests.map(({ categories }) => categories[0])).toEqual(['Books', 'Podcasts']);
  expect(isOfGenre(guests[0]!, "Children's Books")).toBe(true);
  expect(genres.filter((genre) => !titles.some((title) => isOfGenre(title, genre)))).toEqual([]);
  for (const { categories, _id } of guests) {
    const { feed } = await client.get(`/api/feed/today/v2/${categories[0]}/${client.id}?includeMiscCards=0`);
    expect((feed.data as Card[]).map((card) => card._id)).not.toContain(_id);
  }
});

test('replaces cards that were seen on another day, but keeps those that were seen the same evening', async () => {
  const { client, look } = await setUp(...TASTES[2]!);
  const ids = async () => (await look()).slice(0, 10).map(({ _id }) => _id);
  const first = (await look()).slice(0, 10);
  for (const { categories, type, ...card } of first)
    await client.put('/api/users/v2/seen/it', { categories, type, id: card.thirdPartyId ?? card._id });
  expect(await ids()).toEqual(first.map(({ _id }) => _id));
  const user = client.service.world.users.get(client.id)!;
  const yesterday = new Date(Date.now() - 24 * 3_600_000).toISOString();
  user.seenCards = user.seenCards!.map(({ id }) => ({ id, date: yesterday }));
  const next = await ids();
  expect(first.filter(({ _id }) => next.includes(_id)).length).toBeLessThan(4);
});

test('suggests titles from the chosen subgenre, and leaves out the rest of its genre', async () => {
  const isFood = ({ tags }: CatalogItem) => tags.includes('Food');
  const isWanted = (title: CatalogItem) => isFood(title) || isOfGenre(title, 'Family Friendly');
  const { look } = await setUp(['Family Friendly', 'Reality', 'Food'], ['Disney+', 'Netflix'], isWanted);
  const titles = (await look()).slice(0, 10).filter(isTitle);
  expect(titles.some(isFood)).toBe(true);
  expect(titles.filter((title) => !isWanted(title))).toEqual([]);
});

test('suggests a group about a genre that the user chose, but puts it last once they have left it', async () => {
  const { client } = await setUp(['Documentary'], []);
  const { result } = await client.get('/api/users/network/recommend');
  expect(result.find(({ club }: FollowCard) => club)).toMatchObject({ club: { name: 'Docs on Friday' } });
  const groups = async () => (await client.get('/api/clubs/discover/new/clubs/Screenplay')).clubs as Club[];
  const [first] = await groups();
  for (const path of ['join', 'leave']) await client.put(`/api/clubs/${path}/${first!._id}`);
  expect([first!.name, (await groups()).at(-1)!.name]).toEqual(['Docs on Friday', 'Docs on Friday']);
});

test('picks only books that have something in common with those that a new user likes, even after the best matches', async () => {
  const { client, like } = await setUp(['Drama'], [], () => false);
  const liked = catalog.in('Books').filter((title) => isOfGenre(title, 'Poetry'));
  for (const book of liked.slice(0, 10)) await like(book);
  await client.post(`/api/users/flow/complete/${client.id}`, { categories: ['Books'] });
  const { feed } = await client.get(`/api/feed/discovery/consolidated/picked/items/${client.id}`);
  const books = (feed.data as CatalogItem[]).filter(({ categories }) => categories[0] === 'Books');
  const tags = new Set(liked.slice(0, 10).flatMap((book) => book.tags));
  expect(books.length).toBeGreaterThan(3);
  expect(books.filter((book) => !book.tags.some((tag) => tags.has(tag))).map(({ title }) => title)).toEqual([]);
});
