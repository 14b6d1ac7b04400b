import type { ItemCard, ProductCard } from '@/core/cardTypes';
import { TODAY } from '@/core/constants/today';
import type { Item, List, User } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { titleKey } from '../data/World';
import { as, start, stopAll } from '../testClient';
import { quizIdsOf } from './quizzes';

afterEach(stopAll);

interface Card {
  type: string;
  title?: string;
  reasonType?: string;
  categories: string[];
  sponsored?: boolean;
}

async function dayOf(handle: string) {
  const client = await as(handle, await start());
  const stacks = ['Screenplay', 'Books', 'Podcasts'].map((category) => {
    const misc = category === 'Books' ? 1 : 0;
    return client.get(`/api/feed/today/v2/${category}/${client.id}?includeMiscCards=${misc}`);
  });
  return (await Promise.all(stacks)).flatMap(({ feed }) => feed.data as Card[]);
}

test('returns cards of every kind, with categories that the Today tab knows', async () => {
  const cards = [...(await dayOf('ann')), ...(await dayOf('cleo'))];
  const kinds = new Set(cards.map(({ type }) => type));
  // The app creates these two itself.
  for (const kind of TODAY.NEW_TODAY_CARD_TYPES.filter((one) => !['dynamicCard', 'unlockCat'].includes(one)))
    expect(kinds).toContain(kind);
  const products = cards.filter(({ type }) => type === 'product').map(({ reasonType }) => reasonType);
  expect(products).toEqual(expect.arrayContaining(['pickMore', 'saveMore', 'completeGroup', 'contact', 'invite']));
  const filed = new Set(cards.flatMap(({ categories }) => categories));
  expect([...filed].sort()).toEqual(['Books', 'Movies', 'Podcasts', 'Shows']);
});

test("puts the app's own cards into a category that the user has unlocked, because the app hides all others", async () => {
  const products = (await dayOf('farid')).filter(({ type }) => type === 'product');
  expect(products.map(({ reasonType }) => reasonType)).toEqual(expect.arrayContaining(['contact', 'invite']));
  expect(products.filter(({ categories }) => categories[0] !== 'Movies')).toEqual([]);
});

test('shows no ads to established users, and three to a new one', async () => {
  const paid = async (handle: string) =>
    (await dayOf(handle)).filter(({ type, sponsored }) => sponsored || type === 'promoLinkCard').length;
  expect([await paid('ann'), await paid('ben')]).toEqual([0, 0]);
  expect(await paid('cleo')).toBe(3);
});

test("doesn't return a dismissed title again", async () => {
  const ann = await as('ann');
  const path = `/api/feed/today/v2/Books/${ann.id}?includeMiscCards=0`;
  const [first] = (await ann.get(path)).feed.data;
  await ann.put(`/api/preferences/dismiss/Books/${first.thirdPartyId}`);
  const ids = (await ann.get(path)).feed.data.map((card: { _id: string }) => card._id);
  expect(ids).not.toContain(first._id);
});

test("doesn't return a saved list again", async () => {
  const ann = await as('ann');
  const lists = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=1`);
    const cards = (feed.data as (Card & { _id: string })[]).filter(({ type }) => type === 'list');
    const byExperts = await ann.get('/api/feed/discovery/consolidated/vip/lists');
    return [...cards, ...(byExperts.feed.data as List[])].map(({ _id }) => _id);
  };
  const before = await lists();
  expect(before.length).toBeGreaterThan(5);
  for (const id of before) await ann.put(`/api/lists/follow/${id}`, { userId: ann.id });
  const after = await lists();
  expect(after.filter((id) => before.includes(id))).toEqual([]);
  // The user has saved all of the experts' lists of films, but not all of their lists of books.
  const { feed } = await ann.get('/api/feed/discovery/consolidated/vip/lists');
  expect(new Set((feed.data as List[]).flatMap(({ categories }) => categories))).toEqual(new Set(['Books']));
});

test("doesn't return an ask that the user has answered, a discussion they have joined, or favorites they have listed", async () => {
  const ann = await as('ann');
  const look = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=1`);
    const cards = feed.data as (Card & { _id: string; tag?: string })[];
    const idsOf = (type: string) => cards.filter((card) => card.type === type).map(({ _id }) => _id);
    const tag = cards.find(({ reasonType }) => reasonType === 'pickMore')?.tag;
    return { item: cards[0], asks: idsOf('ask'), discussions: idsOf('discussion'), tag };
  };
  const { item, asks, discussions, tag } = await look();
  expect([asks[0], discussions[0], tag]).toEqual([expect.any(String), expect.any(String), expect.any(String)]);
  await ann.post(`/api/asks/${asks[0]}/suggestions`, { item });
  await ann.post(`/api/comments/discussion/${discussions[0]}`, { comment: { comment: 'Yes' } });
  await ann.post('/api/lists', { list: { title: `My Favorite ${tag} books`, categories: ['Books'] } });
  const after = await look();
  expect(after.asks).not.toContain(asks[0]);
  expect(after.discussions).not.toContain(discussions[0]);
  expect(after.tag).not.toBe(tag);
});

test('suggests neither completing a deleted group nor making a list of favorites that the user already has', async () => {
  const ann = await as('ann');
  const user = ann.service.world.users.get(ann.id)!;
  Object.assign(user, { userSelectedGenre: {}, userSelectedSubGenre: {}, interestProfile: { Books: [] } });
  const reasons = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=1`);
    return (feed.data as Card[]).map(({ reasonType }) => reasonType);
  };
  expect(await reasons()).toEqual(expect.arrayContaining(['pickMore', 'completeGroup']));
  await ann.post('/api/lists', { list: { title: 'My Favorite books', categories: ['Books'] } });
  const own = ann.service.world.clubs.where(({ isPrivate, owner }) => isPrivate && owner === ann.id);
  for (const { _id } of own) await ann.call('DELETE', `/api/clubs/archive/${_id}`);
  const after = await reasons();
  expect(after).not.toContain('pickMore');
  expect(after).not.toContain('completeGroup');
});

test("doesn't return a hidden list again, whatever kind of card it was on", async () => {
  const ann = await as('ann');
  const lists = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=1`);
    return (feed.data as (Card & { _id: string })[]).filter(({ type }) => ['list', 'livelist', 'spark'].includes(type));
  };
  const before = await lists();
  const kinds = before.map(({ reasonType }) => reasonType);
  expect(kinds).toEqual(expect.arrayContaining(['targetedListCard', 'liveListCard', 'streaming', 'autoList']));
  for (const { _id } of before) await ann.put(`/api/preferences/hide/post/${_id}`);
  const ids = (await lists()).map(({ _id }) => _id);
  expect(before.filter(({ _id }) => ids.includes(_id))).toEqual([]);
});

test('leaves muted categories and dismissed titles out of the rows of titles and the card with the most-saved ones', async () => {
  const ann = await as('ann');
  const look = async () => {
    const { feed } = await ann.get('/api/feed/discovery/consolidated/trending/items');
    const { result } = await ann.get('/api/feed/universal/cards');
    const stack = (await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=0`)).feed.data as (Card & List)[];
    return [feed.data, result, stack.find(({ type }) => type === 'savesList')!.items] as ItemCard[][];
  };
  const isPodcast = ({ categories }: ItemCard) => categories?.[0] === 'Podcasts';
  const before = await look();
  expect(before[0]!.some(isPodcast)).toBe(true);
  const dismissed = before.map((titles) => titles.find((title) => !isPodcast(title))!);
  for (const { categories, thirdPartyId } of dismissed)
    await ann.put(`/api/preferences/dismiss/${categories![0]}/${thirdPartyId}`);
  await ann.put('/api/preferences/mute/category/Podcasts');
  const ids = dismissed.map(({ _id }) => _id);
  expect((await look()).flat().filter((title) => isPodcast(title) || ids.includes(title._id))).toEqual([]);
});

test('counts only recent saves for the tab "Trending"', async () => {
  const ann = await as('ann');
  const read = async () =>
    (await ann.get('/api/feed/discovery/consolidated/trending/items')).feed.data as Required<Item>[];
  const [top] = await read();
  for (const item of ann.service.world.itemsByKey.get(titleKey(top!))) item.actionDate = '2020-01-01T00:00:00.000Z';
  expect((await read()).map(({ _id }) => _id)).not.toContain(top!._id);
});

test('picks other titles for the tab "Picked for you" than for the daily cards', async () => {
  const ann = await as('ann');
  const paths = ['Screenplay', 'Books', 'Podcasts'].map((category) => `today/v2/${category}`);
  const [picked, ...stacks] = await Promise.all(
    ['discovery/consolidated/picked/items', ...paths].map(async (path) => {
      const { feed } = await ann.get(`/api/feed/${path}/${ann.id}`);
      return (feed.data as ItemCard[]).map(({ _id }) => _id);
    }),
  );
  expect(picked).toHaveLength(18);
  expect(picked!.filter((id) => stacks.flat().includes(id)).length).toBeLessThan(2);
});

test("no longer quotes muted friends on cards or among a title's ratings, reviews and likes", async () => {
  const ann = await as('ann');
  const tips = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=0`);
    return (feed.data as ItemCard[]).filter(({ reasonType }) => reasonType === 'socialPersonalizedWithTip');
  };
  const [tip] = await tips();
  const friend = tip!.sourceUser as User;
  const title = `${tip!.categories![0]}/${tip!.thirdPartyId}`;
  const opinions = () =>
    Promise.all([
      ...['network/ratings', 'all/tips'].map((kind) => ann.get(`/api/items/${kind}/${title}`)),
      ann.get(`/api/users/mynetwork/${ann.id}?category=${tip!.categories![0]}&thirdPartyId=${tip!.thirdPartyId}`),
    ]);
  for (const found of await opinions()) expect(JSON.stringify(found)).toContain(friend._id);
  await ann.put(`/api/preferences/mute/user/${friend._id}`);
  expect(JSON.stringify([await tips(), await opinions()])).not.toContain(friend._id);
});

test.each<[string, object]>([
  ['a bad review or a question', { recommended: false }],
  ['only a photo', { latestInsight: { comment: '' } }],
])('quotes a friend as a reason to watch something, but not with %s', async (_name, change) => {
  const ann = await as('ann');
  const tip = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=0`);
    return (feed.data as ItemCard[]).find(({ reasonType }) => reasonType === 'socialPersonalizedWithTip');
  };
  const first = (await tip())!;
  for (const item of ann.service.world.itemsByTitle.get(String(first.thirdPartyId))) Object.assign(item, change);
  expect((await tip())?.title).not.toBe(first.title);
});

test('no longer suggests a muted user', async () => {
  const ann = await as('ann');
  const suggested = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=1`);
    return (feed.data as ProductCard[]).find(({ reasonType }) => reasonType === 'contact')?.user?._id;
  };
  const first = await suggested();
  await ann.put(`/api/preferences/mute/user/${first}`);
  expect([first, undefined]).not.toContain(await suggested());
});

test('returns quizzes until they are turned off, even for an account without this setting', async () => {
  const ann = await as('ann');
  const user = ann.service.world.users.get(ann.id)!;
  const hasQuiz = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=0`);
    return (feed.data as Card[]).some(({ type }) => type === 'quiz');
  };
  user.todaySettings = undefined;
  expect(await hasQuiz()).toBe(true);
  await ann.put('/api/users/exclude/streaming/services', { services: ['Netflix'] });
  expect(await hasQuiz()).toBe(true);
  await ann.put('/api/users/update/quiz/preference', { showQuiz: false });
  expect(await hasQuiz()).toBe(false);
});

test('returns no lists for a streaming service that is turned off', async () => {
  const ann = await as('ann');
  const kinds = ['/api/feed/discovery/streaming/lists?', '/api/feed/discovery/leaving/streaming/lists?'];
  const services = async () => {
    const bands = await Promise.all(kinds.map((path) => ann.get(path)));
    const named = bands.flatMap(({ feed }) => feed.data.map(({ list }: { list: List }) => list.streamingService));
    return ['Max', 'Amazon', 'Paramount Plus', 'Netflix'].filter((name) => named.includes(name));
  };
  expect(await services()).toEqual(['Max', 'Amazon', 'Paramount Plus', 'Netflix']);
  await ann.put('/api/users/exclude/streaming/services', { services: ['HBO', 'Prime', 'Paramount+'] });
  expect(await services()).toEqual(['Netflix']);
});

test("returns the lists for the user's own streaming services first", async () => {
  const ann = await as('ann');
  await ann.put('/api/users/update/streamingservices', { streamingServices: ['Amazon'] });
  const { feed } = await ann.get('/api/feed/discovery/streaming/lists?');
  expect(feed.data[0].list.streamingService).toBe('Amazon');
});

test('lists users under the result that they got when they last took a quiz', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const [quizId] = quizIdsOf('Books');
  const usersWith = async (title: string) =>
    (await ann.get(`/api/feed/doppelgangers/based/users/${title}`)).users.map(
      ({ handle }: { handle: string }) => handle,
    );
  for (const title of ['First', 'Second'])
    await ben.put(`/api/users/attribute/doppelganger/${quizId}`, { doppelganger: { title, totalSelected: 2 } });
  expect([await usersWith('First'), await usersWith('Second')]).toEqual([[], ['ben']]);
});

test('suggests titles after a quiz that are similar to those picked', async () => {
  const liam = await as('liam');
  for (const item of liam.service.world.itemsByUser.get(liam.id)) Object.assign(item, { doneIt: false });
  const { categories, thirdPartyId } = catalog.named('Movies', 'Toy Story');
  await liam.post('/api/items/create/v2', { item: { categories, thirdPartyId, doneIt: true } });
  const { items } = await liam.get(`/api/feed/quiz/based/recs/${quizIdsOf('Screenplay')[0]}`);
  const similar = catalog.similar(catalog.named('Movies', 'Toy Story'), 4).map(({ title }) => title);
  expect(similar).toContain(items[0].title);
});

test('has one quiz a day, and never the same one on two days in a row', async () => {
  const ann = await as('ann');
  const now = jest.spyOn(Date, 'now');
  const titles: string[] = [];
  for (const day of ['2026-12-15', '2026-12-16', '2026-12-17', '2026-12-18']) {
    now.mockReturnValue(Date.parse(`${day}T12:00Z`));
    for (const category of ['Screenplay', 'Books', 'Podcasts']) {
      const { feed } = await ann.get(`/api/feed/today/v2/${category}/${ann.id}?includeMiscCards=1`);
      titles.push(...(feed.data as Card[]).flatMap(({ type, title }) => (type === 'quiz' ? String(title) : [])));
    }
  }
  now.mockRestore();
  expect(titles).toHaveLength(4);
  expect(titles.filter((title, at) => title === titles[at - 1])).toEqual([]);
});

test('rarely repeats a title within a week, and shows each post or promotion on at most three days, even to a user who dislikes everything', async () => {
  const liam = await as('liam');
  for (const item of liam.service.world.itemsByUser.get(liam.id)) Object.assign(item, { disliked: true });
  const path = `/api/feed/today/v2/Screenplay/${liam.id}?includeMiscCards=1`;
  const now = jest.spyOn(Date, 'now');
  const week: string[] = [];
  const posts: string[] = [];
  for (let day = 15; day <= 21; day++) {
    now.mockReturnValue(Date.parse(`2026-12-${day}T12:00Z`));
    const cards = (await liam.get(path)).feed.data as ItemCard[];
    for (const { type, categories, thirdPartyId, _id } of cards) {
      await liam.put('/api/users/v2/seen/it', { categories, type, id: String(thirdPartyId ?? _id) });
      if (type === 'item') week.push(_id!);
      if (['ask', 'discussion', 'livelist', 'product'].includes(type)) posts.push(_id!);
    }
  }
  now.mockRestore();
  expect(week.length).toBeGreaterThan(100);
  expect(week.length - new Set(week).size).toBeLessThan(10);
  expect(Math.max(...posts.map((id) => posts.filter((one) => one === id).length))).toBe(3);
});

test('counts users who have finished the titles in a quiz, not those who have only picked them as favorites', async () => {
  const ann = await as('ann');
  const cleo = await as('cleo', ann.service); // hasn't finished anything yet
  const [quizId] = quizIdsOf('Screenplay');
  const look = async () => (await ann.get(`/api/app/quizzes/${quizId}`)).quiz.items[0] as Item;
  const { categories, thirdPartyId, totalRecommendations: count = 0 } = await look();
  const mark = (marks: object) =>
    cleo.post('/api/items/create/v2', { item: { categories, thirdPartyId, recommended: true, ...marks } });
  await mark({ fromRecSelection: true });
  expect((await look()).totalRecommendations).toBe(count);
  await mark({ doneIt: true });
  expect((await look()).totalRecommendations).toBe(count + 1);
});

test("doesn't repeat a quiz that was taken, or a suggested person, on the next day", async () => {
  const ben = await as('ben'); // has unlocked only one category
  const look = async () => {
    const { feed } = await ben.get(`/api/feed/today/v2/Books/${ben.id}?includeMiscCards=1`);
    const cards = feed.data as (Card & { _id: string; user?: User })[];
    const quiz = cards.find(({ type }) => type === 'quiz');
    return [quiz?._id, cards.find(({ reasonType }) => reasonType === 'contact')?.user?._id];
  };
  const [quiz, person] = await look();
  await ben.put(`/api/users/attribute/doppelganger/${quiz}`, {
    doppelganger: { title: 'Page Turner', totalSelected: 1 },
  });
  expect(await look()).toEqual([quiz, person]); // the card links to the results
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 24 * 3_600_000);
  const [nextQuiz, nextPerson] = await look();
  now.mockRestore();
  expect([!!nextQuiz, nextQuiz === quiz, nextPerson === person]).toEqual([true, false, false]);

  for (const { thirdPartyId, categories } of catalog.in('Books').slice(0, 40))
    await ben.post('/api/items/create/v2', { item: { thirdPartyId, categories, recommended: true } });
  expect((await look())[0]).toBe(quiz); // although other quizzes now suit ben's taste, too
});

test('shows the first items of a long list, the last one and the total number on a card', async () => {
  const ann = await as('ann');
  const { lists, items } = ann.service.world;
  const own = items.where(({ userId }) => userId === ann.id).map(({ _id }) => _id);
  const now = new Date().toISOString();
  const list = lists.first(
    ({ owner, curated, categories }) => owner === ann.id && !curated && categories[0] === 'Movies',
  )!;
  Object.assign(list, { items: own, lastUpdateDate: now, isPrivate: false, followers: [] });
  const ben = await as('ben', ann.service);
  const { data } = (await ben.get(`/api/feed/today/v2/Screenplay/${ben.id}`)).feed;
  const card = data.find(({ _id }: { _id: string }) => _id === list._id);
  expect([own.length > 30, card.items.length, card.itemsCount]).toEqual([true, 20, own.length]);
  expect(card.items.at(-1)._id).toBe(own.at(-1));
  expect((await ben.get(`/api/lists/${list._id}`)).list.items).toHaveLength(own.length);
});

test("starts a new day at midnight in the user's time zone", async () => {
  const ann = await as('ann');
  await ann.post('/api/beats', { eventType: 'heartbeat.session.active', payload: { timezoneOffset: -540 } });
  const now = jest.spyOn(Date, 'now');
  const at = async (time: string) => {
    now.mockReturnValue(Date.parse(time));
    const { feed } = await ann.get(`/api/feed/today/v2/Books/${ann.id}?includeMiscCards=0`);
    return feed.data.map((card: { _id: string }) => card._id).join();
  };
  const [evening, night, morning] = [
    await at('2026-12-15T14:30Z'),
    await at('2026-12-15T15:30Z'),
    await at('2026-12-16T01:00Z'),
  ];
  now.mockRestore();
  expect([night === evening, morning === night]).toEqual([false, true]);
});

test("doesn't return asks that the app would display as closed because of their age", async () => {
  const service = await start();
  const ann = await as('ann', service);
  const asks = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=0`);
    return (feed.data as Card[]).filter(({ type }) => type === 'ask').length;
  };
  expect(await asks()).toBeGreaterThan(0);
  const createDate = new Date(Date.now() - 8 * 86_400_000).toISOString();
  for (const ask of service.world.asks.all()) ask.createDate = createDate;
  expect(await asks()).toBe(0);
});

test("doesn't return live lists that have ended", async () => {
  const ann = await as('ann');
  const look = async () => {
    const { feed } = await ann.get(`/api/feed/today/v2/Screenplay/${ann.id}?includeMiscCards=0`);
    return (feed.data as Card[]).filter(({ type }) => type === 'livelist').length;
  };
  expect(await look()).toBe(1);
  const meta = { liveListTiming: { endDate: new Date().toISOString() } };
  for (const list of ann.service.world.lists.where(({ live }) => !!live)) Object.assign(list, { meta });
  expect(await look()).toBe(0);
});
