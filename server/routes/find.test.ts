import type { Item, SuggestedUser, User } from '@/core/types';
import { ItemIndex } from '@/features/saves/filter/ItemIndex';
import { ITEM_FIELDS } from '@/records/items/itemFields';
import { mixCategories } from '../catalog/alternate';
import { catalog, genresOf } from '../catalog/catalog';
import { matchWish } from '../catalog/matchWish';
import type { CatalogItem } from '../data/types';
import { as, stopAll } from '../testClient';

afterEach(stopAll);

// The search in My Stuff waits for animation frames, which Node doesn't have.
Object.assign(globalThis, { requestAnimationFrame: setImmediate, cancelAnimationFrame: clearImmediate });

test.each([
  ['horror', ['Black cinema, now', 'Behind the camera']],
  ['#workplace_comedy', ['Joy comes first']],
  ['opera', undefined],
])('returns the lists for the theme "%s", if there are any', async (tag, titles) => {
  const { slots } = await (await as('ann')).post('/api/find/slots/by/tag/Screenplay', { tags: [tag] });
  expect(slots[0]?.stackedLists.map(({ title }: { title: string }) => title)).toEqual(titles);
});

test.each([
  ['#outer_space', 'outer_space', 'Interstellar'],
  ['Outer Space ', 'outer_space', 'Interstellar'],
  ['spoofs_and mockumentaries', 'spoofs_and_mockumentaries', 'Clue'], // what the tag on a title's page searches for
  ['#courtroom_drama', 'courtroom_drama', '12 Angry Men'], // followed by new users who choose "Courtroom Dramas"
  ['walks', 'walks', 'Central Park'],
  ['#TrueCrime', 'true_crime', 'In Cold Blood'],
  ['LGBTQ+', 'lgbtq', 'Moonlight'],
])('finds the right tag and its titles for "%s"', async (searchText, tag, title) => {
  const { hashtags, items } = await (await as('ann')).post('/api/find/Hashtags', { options: { searchText } });
  expect(hashtags.map(({ name }: { name: string }) => name)).toEqual([tag]);
  expect(items.map((item: CatalogItem) => item.title)).toContain(title);
});

test.each([
  ['电影', '周末看的电影'],
  ['dram', 'Slow dramas'],
])('finds “%s” in a list called “%s”', async (searchText, title) => {
  const ann = await as('ann');
  await ann.post('/api/lists', { list: { title, description: '', categories: ['Books'] }, items: [] });
  const { lists } = await ann.post('/api/find/Books', { options: { searchText } });
  expect(lists.map((list: { title: string }) => list.title)).toContain(title);
});

test.each([
  ['space', ['outer_space']],
  ['zombies', ['zombie']],
  ['fiction', ['fiction', 'dystopian_fiction', 'historical_fiction', 'science_fiction', 'young_adult_fiction']],
])('offers hashtags for the word "%s", those that start with it first', async (typed, names) => {
  const { results } = await (await as('ann')).get(`/api/hashtags/autocomplete/?q=${typed}`);
  expect(results.map(({ name }: { name: string }) => name)).toEqual(names);
});

test.each([
  ['comedy', ['comedy']],
  ['..', []],
])('starts the results for "%s" in a category with the hashtags that start with it: %j', async (searchText, names) => {
  const { hashtags } = await (await as('ann')).post('/api/find/Screenplay', { options: { searchText } });
  expect(hashtags.map(({ name }: { name: string }) => name)).toEqual(names);
});

test('finds hashtags of genres, and those that users have written', async () => {
  const ann = await as('ann');
  const lists = { title: 'Slow trains #railday', description: '', categories: ['Books'], items: [] };
  await ann.post('/api/lists', { list: lists });
  const film = { thirdPartyId: catalog.in('Movies')[0]!.thirdPartyId, categories: ['Movies'] };
  const { item } = await ann.post('/api/items/create/v2', { item: { ...film, doneIt: true } });
  await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Bring tea. #railtea', isInsight: true } });
  const offered = async (q: string) =>
    (await ann.get(`/api/hashtags/autocomplete/?q=${q}`)).results.map(({ name }: { name: string }) => name);
  expect([await offered('horr'), await offered('%23rail')]).toEqual([['horror'], ['railday', 'railtea']]);
  expect(await offered('')).toContain('true_crime'); // the user has only typed "#"
  const { items } = await ann.post('/api/find/Hashtags', { options: { searchText: 'railtea' } });
  expect(items.map(({ title }: CatalogItem) => title)).toEqual([catalog.in('Movies')[0]!.title]);
  await ann.put(`/api/items/clear/latest-insight/${item._id}`);
  expect(await offered('%23rail')).toEqual(['railday']);
  expect((await ann.post('/api/find/Hashtags', { options: { searchText: 'railtea' } })).items).toEqual([]);
});

test('finds lists by the hashtags in their comments, and asks by those in their text, even after the ask has ended', async () => {
  const ann = await as('ann');
  const { list } = await ann.post('/api/lists', { list: { title: 'Slow trains', categories: ['Books'] }, items: [] });
  const { comment } = await ann.post(`/api/lists/${list._id}/comment`, { comment: { comment: 'Bring tea.' } });
  await ann.post(`/api/comments/${comment._id}/reply`, { comment: { comment: 'And #scones' } });
  const { ask } = await ann.post('/api/asks', { ask: { askText: 'What to read? #teatime', categories: ['Books'] } });
  await ann.put(`/api/asks/${ask._id}/close`);
  const find = (searchText: string) => ann.post('/api/find/Hashtags', { options: { searchText } });
  expect(await find('#scones')).toMatchObject({ lists: [{ _id: list._id }], asks: [], hashtags: [{ name: 'scones' }] });
  expect(await find('#teatime')).toMatchObject({
    lists: [],
    asks: [{ _id: ask._id }],
    hashtags: [{ name: 'teatime' }],
  });
});

test.each(['Screenplay', 'Books', 'Podcasts'])('suggests only hashtags that have results in %s', async (category) => {
  const ann = await as('ann');
  const find = (searchText: string) => ann.post(`/api/find/${category}`, { options: { searchText } });
  const [title] = catalog.in(category);
  const { item } = await ann.post('/api/items/create/v2', { item: { ...title, doneIt: true } });
  await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Bring tea. #romtea', isInsight: true } });
  const { hashtags } = await find('rom');
  const names: string[] = hashtags.map(({ name }: { name: string }) => name);
  const titles = await Promise.all(names.map(async (name) => (await find(`#${name}`)).items));
  expect(titles.filter(({ length }) => !length)).toEqual([]);
  expect(names).toContain('romtea');
  expect(titles[names.indexOf('romtea')]).toMatchObject([{ title: title!.title }]);
});

test('finds lists by a hashtag that is longer than the limit', async () => {
  const ann = await as('ann');
  const description = '#WindowSeatsOnVerySlowTrains';
  await ann.post('/api/lists', { list: { title: 'Slow trains', description, categories: ['Books'], items: [] } });
  const { lists } = await ann.post('/api/find/Hashtags', { options: { searchText: description } });
  expect(lists.map(({ title }: { title: string }) => title)).toEqual(['Slow trains']);
});

test.each([
  ['office', 'Office Ladies', 'The Office'],
  ['office&cat=podcasts', 'Office Ladies'],
  ['office&cat=screenplay', 'The Office'],
  ['goes wrong', 'A heist that goes wrong'],
  ['a heist that goes wrong'],
  ['goodfells', 'Goodfellas'],
])('suggests how to continue the search "%s"', async (query, ...suggested) => {
  const { result } = await (await as('ann')).get(`/api/gptplugin/suggest/more?q=${query}`);
  expect(result).toEqual(suggested);
});

test('leaves muted people out of the featured ones', async () => {
  const ann = await as('ann');
  const featured = async () => (await ann.get('/api/users/all/experts')).users.map(({ _id }: User) => _id);
  const [first, ...others] = await featured();
  await ann.put(`/api/preferences/mute/user/${first}`);
  expect(await featured()).toEqual(others);
});

test("doesn't claim that featured people are popular in their city", async () => {
  const { users } = await (await as('ann')).get('/api/users/all/experts');
  expect(users.some(({ recommendedCount }: SuggestedUser) => recommendedCount)).toBe(true);
  expect(users.filter(({ cityState }: User) => cityState)).toEqual([]);
});

test("leaves a muted expert out of searches for lists, a title's fans and the people with the same quiz result", async () => {
  const ann = await as('ann');
  const { users, lists, itemsByUser, notes } = ann.service.world;
  const expert = users.first(
    ({ _id, status }) =>
      status === 'VIP' && _id !== ann.id && !!lists.first(({ owner, items }) => owner === _id && items.length > 0),
  )!;
  const { title } = lists.first(({ owner, items }) => owner === expert._id && items.length > 0)!;
  const liked = itemsByUser.get(expert._id).find(({ recommended }) => recommended)!;
  const { result } = notes.first(({ kind, from }) => kind === 'quiz' && from === expert._id)!.content as {
    result: string;
  };
  const read = async () => {
    const found = await Promise.all([
      ann.post('/api/find/global', { options: { searchText: title } }).then((reply) => reply.lists),
      ann.get(`/api/items/vipsightings/${liked.categories[0]}/${liked.thirdPartyId}`),
      ann.get(`/api/feed/doppelgangers/based/users/${encodeURIComponent(result)}`),
    ]);
    return found.map((reply) => JSON.stringify(reply).includes(`"_id":"${expert._id}"`));
  };
  expect(await read()).toEqual([true, true, true]);
  await ann.put(`/api/preferences/mute/user/${expert._id}`);
  expect(await read()).toEqual([false, false, false]);
});

test('finds titles in a muted category', async () => {
  const ann = await as('ann');
  await ann.put('/api/preferences/mute/category/Podcasts');
  const { items } = await ann.post('/api/find/Podcasts', { options: { searchText: 'radiolab' } });
  expect(items[0]?.title).toBe('Radiolab');
});

test('finds lists and asks by some of their words, in any order', async () => {
  const ann = await as('ann');
  const find = (searchText: string) => ann.post('/api/find/Screenplay', { options: { searchText } });
  const { lists } = await find('films rainy');
  const { asks } = await find('heist friday');
  expect([lists[0]?.title, asks[0]?.askText]).toEqual(['Rainy Sunday films', expect.stringMatching(/^We need a crew/)]);
});

test("finds the user's own lists, friends' asks and all genres of asks among many newer posts by strangers", async () => {
  const ann = await as('ann');
  const cleo = await as('cleo', ann.service);
  const { lists, asks, users } = ann.service.world;
  const categories = ['Movies'];
  const { list } = await ann.post('/api/lists', { list: { title: 'Slow trains', categories }, items: [] });
  const { ask } = await cleo.post('/api/asks', { ask: { askText: 'Slow trains in a western?', categories } });
  const stranger = users.first(({ _id, followers }) => _id !== ann.id && !followers.includes(ann.id))!;
  const newer = { owner: stranger._id, createDate: '2090-01-01', lastUpdateDate: '2090-01-01' };
  const { items } = lists.first((one) => one.items.length > 0)!;
  for (let at = 0; at < 100; at += 1) {
    lists.add({ ...lists.get(list._id)!, ...newer, _id: `list ${at}`, items });
    asks.add({ ...asks.get(ask._id)!, ...newer, _id: `ask ${at}`, askText: 'Slow trains?' });
  }
  const found = await ann.post('/api/find/Screenplay', { options: { searchText: 'slow trains' } });
  expect([found.lists[0]._id, found.asks[0]._id]).toEqual([list._id, ask._id]);
  expect([found.lists.length, found.asks.length]).toEqual([60, 60]);
  expect((await ann.get('/api/asks/discover/all/genres/screenplay')).genres).toContain('Western');
});

test('finds discussions without a title by their hashtags, in private groups only for members', async () => {
  const ann = await as('ann');
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Tea', category: 'Books', isPrivate: true },
  });
  const about = { discussion: { text: 'Who brings the #scones?', club: club._id } };
  const { discussion } = await ann.post('/api/discussions/create', about);
  const found = async (one: typeof ann) =>
    (await one.post('/api/find/Hashtags', { options: { searchText: '#scones' } })).discussions;
  expect(await found(ann)).toMatchObject([{ _id: discussion._id }]);
  expect(await found(await as('ben', ann.service))).toEqual([]);
});

test("finds titles by the hashtags in a group's posts about them, until the group is deleted", async () => {
  const ann = await as('ann');
  const [read, discussed] = catalog.in('Books');
  const add = async ({ thirdPartyId, title }: CatalogItem) =>
    (await ann.post('/api/items/create/v2', { item: { thirdPartyId, title, categories: ['Books'] } })).item._id;
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Tea', category: 'Books', isPrivate: true },
  });
  const review = { comment: 'Bring #scones', isInsight: true, club: club._id };
  await ann.post(`/api/comments/${await add(read!)}`, { comment: review });
  const discussion = { text: 'More #scones?', club: club._id, attachment: await add(discussed!) };
  await ann.post('/api/discussions/create', { discussion });
  const found = async () =>
    (await ann.post('/api/find/Hashtags', { options: { searchText: 'scones' } })).items.map(
      ({ title }: CatalogItem) => title,
    );
  expect(await found()).toEqual([read!.title, discussed!.title]);
  await ann.call('DELETE', `/api/clubs/archive/${club._id}`);
  expect(await found()).toEqual([]);
  const { discussions } = ann.service.world;
  const { _id } = discussions.first(({ text }) => text === discussion.text)!;
  expect((await ann.get(`/api/discussions/${_id}`)).error).toBeDefined();
});

test('starts an empty search and a genre with titles that are new to the user', async () => {
  const ann = await as('ann');
  const find = async (): Promise<CatalogItem[]> =>
    (await ann.post('/api/find/Screenplay', { options: { filter: 'trending-new' } })).items.filter(
      ({ thirdPartyId }: CatalogItem) => thirdPartyId,
    );
  const [dismissed] = await find();
  await ann.put(`/api/preferences/dismiss/${dismissed!.categories[0]}/${dismissed!.thirdPartyId}`);
  const first = await find();
  expect(first.filter(({ _id }) => _id === dismissed!._id)).toEqual([]);
  for (const { thirdPartyId, title, categories } of first)
    await ann.post('/api/items/create/v2', { item: { thirdPartyId, title, categories, bookmarked: true } });
  const saved = new Set(first.map(({ _id }) => _id));
  const next = await find();
  expect(next).toHaveLength(first.length);
  expect(next.filter(({ _id }) => saved.has(_id))).toEqual([]);
  const filters = { categories: ['Movies', 'Shows'], genres: ['Drama'] };
  const { items } = await ann.post('/api/gptplugin/intentful/search', { filters });
  expect((items as CatalogItem[]).slice(0, 10).filter(({ _id }) => saved.has(_id))).toEqual([]);
});

test('starts the trending titles with those that people have saved lately', async () => {
  const ann = await as('ann');
  const { thirdPartyId, title, categories } = catalog.in('Podcasts').at(-1)!;
  for (const handle of ['ben', 'cleo', 'dov', 'esme', 'farid', 'greta', 'hugo']) {
    const friend = await as(handle, ann.service);
    await friend.post('/api/items/create/v2', { item: { thirdPartyId, title, categories, bookmarked: true } });
  }
  const { items } = await ann.post('/api/find/Podcasts', { options: { filter: 'trending-new' } });
  expect(items[0].title).toBe(title);
});

test('offers other trending tags each week', async () => {
  const ann = await as('ann');
  const read = async () =>
    (await ann.get('/api/hashtags/autocomplete/?q=%22%22')).results.map(({ name }: { name: string }) => name);
  const tags = await read();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 7 * 86_400_000);
  const next = await read();
  jest.restoreAllMocks();
  expect(next).not.toEqual(tags);
});

test('leaves the questions of private groups out of the latest asks, but finds them', async () => {
  const ben = await as('ben');
  const { club } = await ben.post('/api/clubs/v2/create', {
    club: { name: 'Tea', category: 'Books', isPrivate: true },
  });
  await ben.post('/api/asks', { ask: { askText: 'Which quokka book?', categories: ['Books'], club: club._id } });
  const found = async (options: object) => {
    const { asks } = await ben.post('/api/find/Books', { options });
    return asks.some(({ askText }: { askText: string }) => askText === 'Which quokka book?');
  };
  expect([await found({ filter: 'trending-new' }), await found({ searchText: 'quokka' })]).toEqual([false, true]);
});

test('returns titles of all selected types, and all titles that match the typed text', async () => {
  const ann = await as('ann');
  const options = { filter: 'korvanta-v2', subcategories: ['Drama'], categoryToggles: ['Shows', 'Movies'] };
  const { items } = await ann.post('/api/find/Movies', { options });
  expect(new Set(items.map(({ categories }: CatalogItem) => categories[0]))).toEqual(new Set(['Shows', 'Movies']));
  const found = await ann.post('/api/find/Screenplay', { options: { filter: 'korvanta-v2', searchText: 'comedy' } });
  expect(found.items).toHaveLength(catalog.search('comedy', 'Screenplay').length);
});

const ownTitles = new ItemIndex(() => catalog.all());
const inMyStuff = async (text: string) => (await ownTitles.find(text, () => true))!.map(({ title }) => title);

/**
 * A fifth of all titles. Testing all of them would take too long, because the time grows with the square of their
 * number.
 */
const sample = catalog.all().filter((_, at) => at % 5 === 0);

test('finds every title by its full name, in the search and in My Stuff', async () => {
  const ann = await as('ann');
  const lost: string[] = [];
  const isPlace = new Set([...catalog.in('Places'), ...catalog.in('Restaurants')]);
  for (const item of sample) {
    const { title } = item;
    const found = isPlace.has(item)
      ? (await ann.get(`/api/places/autocomplete/${encodeURIComponent(title)}`)).result
      : (await ann.post('/api/gptplugin/intentful/search', { prompt: title, filters: {} })).items;
    const [first] = await inMyStuff(title);
    if (found[0]?.title !== title || first !== title) lost.push(title);
  }
  expect(lost).toEqual([]);
});

test.each<[string, (item: CatalogItem) => unknown]>([
  ['Something short and funny', (item) => genresOf(item).includes('Comedy')],
  ['Any good sci-fi?', (item) => genresOf(item).some((genre) => genre.startsWith('Sci'))],
  ['war films', ({ subcategories, tags }) => [...subcategories, ...tags].includes('War')],
  ['A film about WW2', ({ subcategories, tags }) => [...subcategories, ...tags].includes('War')],
  ['mafia movies', ({ tags }) => tags.includes('Dark Crime')],
  ['A cozy mystery', ({ tags }) => tags.includes('Whodunit')],
  ['A good French film', ({ categories, tags }) => categories[0] === 'Movies' && tags.includes('International')],
  [
    'movies from the 80’s',
    ({ categories, releaseDate }) => categories[0] === 'Movies' && releaseDate?.startsWith('198'),
  ],
  ['new movies', ({ categories, releaseDate }) => categories[0] === 'Movies' && releaseDate?.startsWith('2025')],
  ['Something to watch with the kids', ({ categories: [kind] }) => kind === 'Movies' || kind === 'Shows'],
  ['A show for kids', ({ categories, contentRating }) => categories[0] === 'Shows' && contentRating !== 'TV-MA'],
  ['children’s books', ({ categories, tags }) => categories[0] === 'Books' && /Children|Kids/.test(tags.join())],
  ['Date night movie, not too scary', ({ subcategories }) => subcategories.includes('Romance')],
  ['We are two couples, one hates horror', (item) => !genresOf(item).includes('Horror')],
  ['My son is 10, which film for him?', ({ contentRating }) => /^P?G$/.test(contentRating ?? '')],
  ['A film for when the kids are in bed', ({ contentRating }) => contentRating !== 'G'],
  ['A movie for a 6-year-old', ({ subcategories }) => subcategories.includes('Family')],
  ['A comedy for Saturday with a friend', (item) => genresOf(item)[0] === 'Comedy'],
  ['Something light after a long day', (item) => genresOf(item).includes('Comedy')],
  ['What should I read on the train?', ({ title }) => !title.includes('Train')],
  [
    'Sitcoms under 30 minutes',
    ({ categories, tags, subcategories }) =>
      categories[0] === 'Shows' && [...tags, ...subcategories].includes('Comedy'),
  ],
  ['comedies', (item) => genresOf(item).includes('Comedy')],
  ['musicals', (item) => genresOf(item).includes('Music')],
  ['Something by Ursula Le Guin', ({ subcategories }) => subcategories.includes('Ursula K. Le Guin')],
  ['Christopher Nolan movies', (item) => catalog.makers(item).includes('Christopher Nolan')],
  ['What is the best Streep movie?', (item) => catalog.people(item).includes('Meryl Streep')],
  ['A movie that isn’t too scary', (item) => !genresOf(item).includes('Horror')],
  ['Which old movie should I watch?', ({ releaseDate = '' }) => releaseDate < '1980'], // not titles that match the word "which"
  ['Thrillers without violence', ({ contentRating }) => !/^(R|NC-17|TV-MA)$/.test(contentRating ?? '')],
  ['Not another superhero film', ({ subcategories, tags }) => ![...subcategories, ...tags].includes('Superheroes')],
  ['Nothing scary or sad', ({ subcategories, tags }) => ![...subcategories, ...tags].includes('Tearjerkers')],
  ['I don’t like horror', (item) => !genresOf(item).includes('Horror')],
  ['Something other than horror', (item) => !genresOf(item).includes('Horror')],
  ['Films that are not for kids', ({ contentRating }) => contentRating === 'R'],
  ['Novels of history, but not war', ({ categories, tags }) => categories[0] === 'Books' && !tags.includes('War')],
  ['A novel of history without a war', ({ categories, tags }) => categories[0] === 'Books' && !tags.includes('War')],
  [
    'a horror film on Netflix',
    ({ subcategories, watchAvailability }) =>
      subcategories.includes('Horror') && watchAvailability?.includes('Netflix'),
  ],
])('starts with titles that match the whole request "%s"', (wish, fits) => {
  expect(
    matchWish(wish, catalog.all())
      .slice(0, 4)
      .filter((item) => !fits(item)),
  ).toEqual([]);
});

test.each([
  ['Books', 'A mystery with a twist'],
  ['Books', 'For a long train ride'],
  ['Books', 'sad poems for a rainy day'],
  ['Movies', 'war films'],
])('starts with %s when a user who has unlocked only books searches for "%s"', async (category, prompt) => {
  const { items } = await (await as('ben')).post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  const kinds = items.slice(0, 4).map(({ categories }: CatalogItem) => categories[0]);
  expect(kinds).toEqual(Array(4).fill(category));
});

test.each([
  ['Under half an hour', (minutes: number) => minutes < 30],
  ['For a long train ride', (minutes: number) => minutes > 60],
])('finds podcasts by the length of their episodes for "%s"', (prompt, fits) => {
  const lengths = matchWish(prompt, catalog.in('Podcasts')).map(
    ({ thirdPartyId }) => catalog.find('Podcasts', thirdPartyId)?.details.runtime,
  );
  expect(lengths.length).toBeGreaterThan(5);
  expect(lengths.every((minutes) => fits(Number(minutes)))).toBe(true);
});

test.each([
  ['films by Greta Gerwig', ['Lady Bird', 'Little Women', 'Barbie']],
  ['Gerwig movies', ['Lady Bird', 'Little Women', 'Barbie']],
  ['Streep movies', ['Fantastic Mr. Fox', 'Mamma Mia!', 'The Post', 'Kramer vs. Kramer', 'Julie & Julia']],
  ['books by christie', ['And Then There Were None', 'Murder on the Orient Express', 'The Murder of Roger Ackroyd']],
])('finds only titles by the person named in "%s"', async (prompt, titles) => {
  const { items } = await (await as('ann')).post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  expect(items.map(({ title }: CatalogItem) => title)).toEqual(titles);
});

test.each([
  ['shows like The Bear', 'The Bear'],
  ['shows like friends', 'Friends'],
  ['Shows similar to Severance', 'Severance'],
  ['something like avatar', 'Avatar: The Last Airbender'],
  ['shows like sopranos', 'The Sopranos'],
  ['shows like sucession', 'Succession'],
])('finds similar shows for "%s"', async (prompt, title) => {
  const { items } = await (await as('ann')).post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  const known = catalog.named('Shows', title);
  expect(items.map(({ _id }: CatalogItem) => _id)).toEqual(catalog.similar(known).map(({ _id }) => _id));
});

test.each([
  ['scary', 'Horror'], // not films with Scarlett Johansson
  ['spies', 'Spy Thrillers'], // not Spielberg's
  ['sad', 'Tearjerkers'],
  ['hilarious movies', 'Comedy'],
])('answers "%s" with titles of the genre %s, not with similar names', async (prompt, genre) => {
  const ann = await as('ann');
  const { items } = await ann.post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  const genres = (items as CatalogItem[]).slice(0, 4).map((item) => [...item.subcategories, ...item.tags]);
  expect(genres).toEqual(Array(4).fill(expect.arrayContaining([genre])));
  expect((await ann.get(`/api/gptplugin/suggest/more?q=${prompt}`)).result).toEqual([]);
});

test('starts with both movies and shows after a reader has unlocked them by liking only shows', async () => {
  const ben = await as('ben');
  await ben.post(`/api/users/flow/complete/${ben.id}`, { categories: ['Shows'] });
  const { items } = await ben.post('/api/gptplugin/intentful/search', { prompt: 'Something short and funny' });
  const kinds = new Set((items as CatalogItem[]).slice(0, 6).map(({ categories }) => categories[0]));
  expect([...kinds].sort()).toEqual(['Movies', 'Shows']);
});

test.each([
  ['shows like Inception', 'Shows'],
  ['films like Severance', 'Movies'],
  ['books like Game of Thrones', 'Books'],
  ['Something short and funny', 'Movies,Shows'],
  ['science fiction', 'Movies,Shows'],
])('answers "%s" with %s', async (prompt, kinds) => {
  const filters = kinds === 'Movies,Shows' ? { categories: ['Movies', 'Shows'] } : {};
  const { items } = await (await as('ann')).post('/api/gptplugin/intentful/search', { prompt, filters });
  const found = new Set((items as CatalogItem[]).slice(0, 6).map(({ categories }) => categories[0]));
  expect([...found].sort().join()).toBe(kinds);
});

test.each([
  ['dune movie', 'Dune'],
  ['no horror', 'The Shawshank Redemption'],
])('answers "%s" with %s, not with titles that only contain the words', async (prompt, title) => {
  const { items } = await (await as('ann')).post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  expect(items[0]).toMatchObject({ title, categories: ['Movies'] });
});

test.each([
  ['hitchhikers guide to the galaxy', "The Hitchhiker's Guide to the Galaxy"],
  ['hitchhiker’s', "The Hitchhiker's Guide to the Galaxy"],
  ['solitude', 'One Hundred Years of Solitude'],
  ['hichhiker guide', "The Hitchhiker's Guide to the Galaxy"],
  ['Moby Dick', 'Moby-Dick'],
  ['mobydick', 'Moby-Dick'],
  ['duen', 'Dune'],
  ['alen', 'Alien'],
  ['handmiad', "The Handmaid's Tale"],
  ['amelie', 'Amélie'],
  ['  frankenstien ', 'Frankenstein'],
  ['bronte', 'Jane Eyre'],
  ['documentaries', 'Free Solo'],
  ['romcoms', 'La La Land'],
  ['disney plus', 'Fantastic Mr. Fox'],
  ['xqzw', undefined],
  ['Dune 2', 'Dune: Part Two'],
  ['three body problem', '3 Body Problem'],
  ['bttf', 'Back to the Future'],
  ['creed 3', 'Creed III'],
  ['teh bear', 'The Bear'],
  ['no country for old man', 'No Country for Old Men'],
  ['bojack horseman season 3', 'BoJack Horseman'],
  ['JRR Tolkien', 'The Hobbit'],
  ['?!', undefined],
])('lists the best match for "%s" first: %s', async (typed, title) => {
  expect(catalog.search(typed)[0]?.title).toBe(title);
  expect((await inMyStuff(typed))[0]).toBe(title);
});

test.each([
  ['1984', 'Nineteen Eighty-Four'],
  ['knives out 3', 'Wake Up Dead Man'],
  ['friends tv show', 'Friends'],
  ['it movie', 'It'],
  ['studio', 'The Studio'], // not the films of Studio Ghibli
  ['julie and julia', 'Julie & Julia'],
  ['the bear new season', 'The Bear'],
  ['james bond movies', 'Casino Royale'],
  ['podcasts by jason bateman', 'SmartLess'],
  ['movies with leonardo di caprio', 'Inception'],
  ['thriller', 'Anatomy of a Fall'], // not “Pulp Fiction”, whose main genre is another one
])('begins the answer to "%s" with %s', async (prompt, title) => {
  const { items } = await (await as('ann')).post('/api/gptplugin/intentful/search', { prompt, filters: {} });
  expect(items[0]?.title).toBe(title);
});

test.each(['Netflix', 'Amazon Prime Video'])(
  'finds titles by the name of the streaming service %s',
  async (searchText) => {
    const { items } = await (await as('ann')).post('/api/find/Screenplay', { options: { searchText } });
    const [service] = searchText.split(' ');
    const expected = catalog.in('Screenplay').filter(({ watchAvailability }) => watchAvailability?.includes(service!));
    expect(items.map(({ _id }: CatalogItem) => _id)).toEqual(mixCategories(expected).map(({ _id }) => _id));
  },
);

test('finds places by their city, in the search and in My Stuff', async () => {
  const { items } = await (await as('ann')).post('/api/find/Places', { options: { searchText: 'museum new york' } });
  expect(items.map(({ title }: CatalogItem) => title)).toEqual(['The Metropolitan Museum of Art']);
  expect(await inMyStuff('museum new york')).toEqual(['The Metropolitan Museum of Art']);
});

test('returns the city of a saved place, because the app displays it', async () => {
  const ann = await as('ann');
  const { thirdPartyId, categories } = catalog.in('Restaurants')[0]!;
  await ann.post('/api/items/create/v2', { item: { thirdPartyId, categories, doneIt: true } });
  const { items } = await ann.get(`/api/users/allitems/v2/${ann.id}?fields=${ITEM_FIELDS.join()}`);
  const saved = items.find((item: Item) => item.thirdPartyId === thirdPartyId);
  expect(saved.address).toBe('New York');
});

test('tells titles with the same name apart by their year or kind', () => {
  const categories = ['dune 2021', 'Dune (1965)', 'Dune book'].map((typed) =>
    catalog.search(typed).map((item) => item.categories),
  );
  expect(categories).toEqual([[['Movies']], [['Books']], [['Books']]]);
});

test('tolerates typos only if nothing else matches', () => {
  const titles = (typed: string) => new Set(catalog.search(typed).map(({ title }) => title));
  expect(titles('dune')).toEqual(new Set(['Dune', 'Dune: Part Two']));
  expect(titles('dnue')).toContain('Dune');
});

test.each([
  ['an empty search', 'POST', '/api/find/Screenplay', { options: { filter: 'trending-new' } }],
  ['a genre of movies', 'POST', '/api/gptplugin/intentful/search', { filters: { genres: ['Science Fiction'] } }],
  ['a genre of shows', 'POST', '/api/gptplugin/intentful/search', { filters: { genres: ['Sci-Fi & Fantasy'] } }],
])('returns both movies and shows at the top for %s', async (_, method, path, body) => {
  const filters = 'filters' in body ? { ...body.filters, categories: ['Movies', 'Shows'] } : undefined;
  const { items } = await (await as('ann')).call(method, path, { ...body, filters });
  const titles = (items as Partial<CatalogItem>[]).filter(({ title }) => title).slice(0, 6);
  const kinds = titles.map(({ categories }) => categories?.[0]);
  expect(kinds.sort().join()).toBe('Movies,Movies,Movies,Shows,Shows,Shows');
});
