import type { Item } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { titleKey } from '../data/World';
import { daysAgo } from '../seed/time';
import { as, start, stopAll } from '../testClient';

afterEach(stopAll);

test("counts the days of a streak in the user's time zone", async () => {
  const ann = await as('ann');
  const now = jest.spyOn(Date, 'now');
  const useAt = async (time: string, timezoneOffset: number) => {
    now.mockReturnValue(Date.parse(time));
    return (await ann.put('/api/users/streak/books', { timezoneOffset })).result;
  };
  expect(await useAt('2026-03-01T12:00Z', 300)).toEqual({ days: 1, last: '2026-03-01' });
  expect(await useAt('2026-03-02T03:00Z', 300)).toEqual({ days: 1, last: '2026-03-01' });
  expect(await useAt('2026-03-02T06:00Z', 300)).toEqual({ days: 2, last: '2026-03-02' });
  expect(await useAt('2026-03-05T06:00Z', 300)).toEqual({ days: 1, last: '2026-03-05' });
  now.mockRestore();
});

test("returns a user's likes by category, and the likes in one genre along with their owner", async () => {
  const ann = await as('ann');
  const { result } = await ann.get('/api/users/v2/liked/percentage/greta');
  const shares = Object.values(result.categories as Record<string, { percentage: number; items: object[] }>);
  expect(shares.reduce((sum, { percentage }) => sum + percentage, 0)).toBeCloseTo(1);
  expect(shares.flatMap(({ items }) => items)).toHaveLength(result.totalLikes);

  const { result: genre } = await ann.get('/api/web/genre/list/greta/books?g=Fiction');
  expect(genre.owner).toMatchObject({ handle: 'greta', firstName: 'Greta' });
  expect(genre.items.length).toBeGreaterThan(0);
  const { result: dramas } = await ann.get('/api/web/genre/list/ann/screenplay?g=Drama');
  const dates = dramas.items.map((item: Item) => item.lastUpdateDate);
  expect(dates).toEqual([...dates].sort().reverse());
});

test('names the same favorite genres in a recap as on the profile', async () => {
  const ben = await as('ben'); // likes only books
  const { tasteProfile } = await ben.get(`/api/users/taste/profile/genres/${ben.id}`);
  const { userData } = await ben.get(`/api/users/year/in/review/${ben.id}`);
  const genres = tasteProfile.Books.genres.map(({ genre }: { genre: string }) => genre);
  expect(userData).toMatchObject({ genresLiked: genres.length, favGenre: genres.slice(0, 3) });
});

test("counts a title among a month's likes only if the user liked it then, not if they only changed their rating", async () => {
  const cleo = await as('cleo');
  const { categories, thirdPartyId } = catalog.named('Movies', 'Alien');
  const rate = (rating: number) =>
    cleo.post('/api/items/create/v2', { item: { categories, thirdPartyId, rating, doneIt: true } });
  const countLikes = async () => (await cleo.get(`/api/users/replay/${cleo.id}`)).userData.totalLikes;
  const { item } = await rate(4);
  expect(await countLikes()).toBe(1);
  const longAgo = daysAgo(40);
  const dates = { likedDate: longAgo, doneItDate: longAgo, actionDate: longAgo };
  Object.assign(cleo.service.world.items.get(item._id)!, dates);
  await rate(5);
  expect(await countLikes()).toBe(0);
});

test("counts only people who have suggested something for someone else's ask as helpful", async () => {
  const ann = await as('ann');
  const countHelpers = async () => (await ann.get('/api/feed/korvanta/replay')).korvantaData.totalSuggestors;
  const before = await countHelpers();
  const cleo = await as('cleo', ann.service); // hasn't suggested anything yet
  const [item] = catalog.in('Movies');
  const askBy = async ({ post }: typeof ann) =>
    (await post('/api/asks', { ask: { askText: 'What next?', categories: ['Movies'] } })).ask._id as string;
  await cleo.post(`/api/asks/${await askBy(cleo)}/suggestions`, { item });
  expect(await countHelpers()).toBe(before);
  await cleo.post(`/api/asks/${await askBy(ann)}/suggestions`, { item });
  expect(await countHelpers()).toBe(before + 1);
});

test('shows titles as liked by similar people only if such people have liked them', async () => {
  const ann = await as('ann');
  const { feed } = await ann.get(`/api/feed/discovery/like/you/items/Screenplay/${ann.id}`);
  const fansOf = (title: Item) => ann.service.world.fansByKey.get(titleKey(title)).map(({ userId }) => userId);
  const own = ann.service.world.itemsByUser.get(ann.id, ({ recommended }) => Boolean(recommended));
  const similar = new Set(own.flatMap(fansOf));
  expect(feed.data.length).toBeGreaterThan(3);
  expect(feed.data.filter((title: Item) => !fansOf(title).some((id) => similar.has(id)))).toEqual([]);
});

test("doesn't show likes and reviews as recent just because their author has added the title to a list", async () => {
  const ann = await as('ann');
  const greta = await as('greta', ann.service);
  const club = ann.service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const idsOf = (records: { _id?: string; userId?: string }[]) => records.map(({ _id, userId }) => _id ?? userId);
  const { thirdPartyId } = catalog.named('Books', 'Wolf Hall');
  const read = async () => [
    idsOf((await ann.get(`/api/users/v2/liked/percentage/${greta.id}`)).result.categories.Books.items),
    idsOf((await ann.get(`/api/feed/recommended/${greta.id}`)).feed),
    idsOf((await ann.get(`/api/clubs/items/feed/${club}/Books`)).result),
    idsOf((await ann.get(`/api/users/likes/Books/${thirdPartyId}`)).users),
    idsOf((await ann.get(`/api/items/all/tips/Books/${thirdPartyId}`)).network),
  ];
  const before = await read();
  const { list } = await greta.post('/api/lists', { list: { title: 'Gifts', categories: ['Books'], isPrivate: true } });
  for (const id of before[0]!) await greta.put(`/api/items/add/tolist/${id}/${list._id}`);
  expect(await read()).toEqual(before);
});

test('compares tastes only for users named in the settings', async () => {
  const service = await start({ settings: { SCORE_VIEWER_HANDLES: 'ben, ann' } });
  const score = async (handle: string) =>
    (await (await as(handle, service)).get(`/api/users/korvanta/score/${handle}/greta`)).score;
  expect([await score('ann'), await score('dov')]).toEqual([expect.any(Number), undefined]);
});

test("returns the chosen genres under the app's category names", async () => {
  const ann = await as('ann');
  const choose = async (category: string, userSelectedGenre: string[]) =>
    (await ann.put(`/api/users/update/genre/${ann.id}/${category}`, { userSelectedGenre })).user.userSelectedGenre;
  await choose('books', ['Fantasy']);
  await choose('screenplay', ['Drama']);
  expect(await choose('books', ['Horror'])).toEqual({ Movies: ['Drama'], Shows: ['Drama'], Books: ['Horror'] });
});

test("links to the app's own page for a bundle in the companion's answers", async () => {
  const ann = await as('ann');
  const { ellistrations } = await ann.get('/api/users/v2/my/recent/vesk/queries?beforeDate=null&limit=20');
  const links = ellistrations.ellistrations.flatMap(({ response }: { response: string }) =>
    Array.from(response.matchAll(/https?:\S+/g), String),
  );
  expect(links).toEqual([`${ann.service.url}/bundles/three-films/`]);
});

test('names no topic of the reviews as both a pro and a con', async () => {
  const { summary } = await (await as('ann')).get('/api/gptplugin/generate/review/summary/Movies/703408');
  const { commonly_mentioned_pros: pros, commonly_mentioned_cons: cons } = summary;
  expect(pros).toContain('The plot');
  expect(cons).toEqual(['The writing']);
});
