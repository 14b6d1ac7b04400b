import type { Item } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { visibleTo } from '../records/visible';
import { as, start, stopAll, type TestClient } from '../testClient';

afterEach(stopAll);

interface Card {
  type: string;
  thirdPartyId?: string;
  owner?: { _id: string };
}

const book = catalog.named('Books', 'Moby-Dick');
const { title, categories, thirdPartyId } = book;
const save = (client: TestClient, state: object) =>
  client.post('/api/items/create/v2', { item: { title, categories, thirdPartyId, ...state } });

test('keeps one record per title, including the fields that a later request omits', async () => {
  const ann = await as('ann');
  await save(ann, { rating: 4, doneIt: true });
  const { item } = await save(ann, { bookmarked: true, doneIt: false });
  expect(item).toMatchObject({
    title,
    image: `${ann.service.url}${book.image}`,
    tags: book.tags,
    bookmarked: true,
    doneIt: false,
    rating: 4,
  });

  const { items } = await ann.get(
    `/api/users/allitems/v2/${ann.id}?fields=_id,thirdPartyId,rating&after=${item.lastUpdateDate}&locale=en-US`,
  );
  expect(items).toEqual([{ _id: item._id, thirdPartyId, rating: 4 }]);
});

test.each([
  [{ recommended: true }, { recommended: true, doneIt: true, disliked: false, bookmarked: false }],
  [
    { disliked: true, recommended: undefined },
    { disliked: true, recommended: false },
  ],
  [
    { recommended: true, doneIt: false },
    { recommended: true, doneIt: false },
  ],
])('stores %j as %j', async (sent, expected) => {
  const ann = await as('ann');
  await save(ann, { recommended: true, doneIt: false, bookmarked: true });
  expect((await save(ann, sent)).item).toMatchObject(expected);
});

test("doesn't mark a title as finished when it is picked during onboarding", async () => {
  const ann = await as('ann');
  await save(ann, { bookmarked: true });
  const { item } = await save(ann, { recommended: true, fromRecSelection: true });
  expect(item).toMatchObject({ recommended: true, bookmarked: true, doneIt: false });
});

test('sets new dates when an item returns to My Stuff, but not when the removal is undone', async () => {
  const ann = await as('ann');
  const { item: first } = await save(ann, { doneIt: true, doneItDate: '2019-03-01T00:00:00.000Z' });
  const { doneItDate, myStuffCreateDate, myStuffLastUpdateDate } = first;
  const remove = () => save(ann, { doneIt: false, doneItDate: null, myStuffLastUpdateDate: null });
  await remove();
  const undone = await save(ann, { doneIt: true, doneItDate, myStuffCreateDate, myStuffLastUpdateDate });
  expect(undone.item).toMatchObject({ doneItDate, myStuffCreateDate, myStuffLastUpdateDate });
  await remove();
  const { item: again } = await save(ann, { doneIt: true });
  expect([again.doneItDate! > doneItDate!, again.myStuffCreateDate! > myStuffCreateDate!]).toEqual([true, true]);
});

test('sets a new date when a title is finished again', async () => {
  const ann = await as('ann');
  const doneItDate = '2019-03-01T00:00:00.000Z';
  await save(ann, { doneIt: true, doneItDate });
  expect((await save(ann, { doneIt: true, rating: 4 })).item.doneItDate).toBe(doneItDate);
  await save(ann, { doneIt: false, bookmarked: true });
  expect((await save(ann, { doneIt: true, bookmarked: false })).item.doneItDate! > doneItDate).toBe(true);
});

test('resets an item when its post is deleted', async () => {
  const ann = await as('ann');
  const { item } = await save(ann, { doneIt: true, recommended: true, rating: 5 });
  await ann.put(`/api/items/clear/rating-and-comment/${item._id}`);
  const nothing = { doneIt: false, recommended: false, rating: null, myStuffCreateDate: null };
  const { items } = await ann.get(`/api/users/allitems/v2/${ann.id}?after=${item.lastUpdateDate}`);
  expect(items).toEqual([expect.objectContaining({ _id: item._id, ...nothing })]);
  expect((await save(ann, { bookmarked: true })).item).toMatchObject({
    ...nothing,
    _id: item._id,
    myStuffCreateDate: expect.any(String),
  });
});

test("neither shows a title as a user's post nor counts it as saved if it is only in a private list", async () => {
  const ann = await as('ann');
  const saves = () => visibleTo(ann.service.world, null).savesOf(book);
  const before = saves();
  const ben = await as('ben', ann.service);
  const post = async () => (await ben.get(`/api/items/user/post/${categories[0]}/${thirdPartyId}/${ann.id}`)).item;
  await ann.post('/api/lists', { list: { title: 'For Ben', categories, isPrivate: true }, items: [book] });
  expect([await post(), saves()]).toEqual([null, before]);
  const { item } = await save(ann, { rating: 5, doneIt: true });
  expect(await post()).toMatchObject({ _id: item._id, rating: 5 });
  expect(saves()).toBe(before + 1);
  await ann.put(`/api/items/clear/rating-and-comment/${item._id}`);
  expect([await post(), saves()]).toEqual([null, before]);
});

test('shows a title to friends again after a new rating or review, but not after a like, a save, a removal or “Undo”', async () => {
  const ann = await as('ann');
  const dateAfter = async (state: object) => (await save(ann, state)).item.actionDate as string;
  const first = await dateAfter({ doneIt: true, rating: 4 });
  const saved = { bookmarked: true, inProgress: false, doneIt: false };
  const removed = { ...saved, bookmarked: false, myStuffLastUpdateDate: null };
  const undone = { ...removed, doneIt: true, myStuffLastUpdateDate: first };
  for (const same of [{}, { bookmarked: false, inProgress: false, doneIt: true }, saved, undone, removed, undone])
    expect(await dateAfter(same)).toBe(first);
  const ben = await as('ben', ann.service);
  const { item: liked } = await ben.put(`/api/items/like/${(await save(ann, {})).item._id}`);
  expect([liked.likes, liked.actionDate]).toEqual([[ben.id], first]);
  const second = await dateAfter({ doneIt: true, rating: 5 });
  expect(second > first).toBe(true);
  const { item } = await save(ann, {});
  await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Just enough whale', isInsight: true } });
  expect((await dateAfter({})) > second).toBe(true);
});

test('opens the page of a web link that a private profile has shared in a private group, but only for its members', async () => {
  const ann = await as('ann');
  const [dov, ben] = [await as('dov', ann.service), await as('ben', ann.service)];
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Family', category: 'Movies', isPrivate: true },
  });
  await ann.post('/api/clubs/invite/followers', { clubId: club._id, followers: [dov.id] });
  await dov.put(`/api/clubs/join/${club._id}`);
  await ann.get('/api/users/mark/private');
  const link = (id: string) => ({ categories: ['Misc'], thirdPartyId: id, title: 'Soup' });
  const list = { title: 'Recipes', categories: ['Misc'], club: club._id };
  await ann.post('/api/lists', { list, items: [link('in-list')] });
  await ann.post('/api/clubs/create/post', { postData: { club: club._id, itemInfo: link('posted') } });
  const titles = (reader: TestClient) =>
    Promise.all(
      ['in-list', 'posted'].map(async (id) => (await reader.get(`/api/items/fullitem/Misc/${id}`)).item?.title),
    );
  expect([await titles(dov), await titles(ben)]).toEqual([
    ['Soup', 'Soup'],
    [undefined, undefined],
  ]);
});

test("distinguishes custom items, and doesn't show in which private lists they are", async () => {
  const ann = await as('ann');
  const make = (name: string) =>
    ann.post('/api/items/create/v2', { item: { title: name, categories: ['Misc'], bookmarked: true } });
  const [first, second] = [await make('A bench by the river'), await make('Grandma’s soup')];
  expect(first.item.thirdPartyId).not.toBe(second.item.thirdPartyId);
  expect(second.item.title).toBe('Grandma’s soup');
  await ann.post('/api/lists', { list: { title: 'Winter', categories: ['Misc'] }, items: [second.item] });
  const listsWith = async ({ item }: typeof first) =>
    (await ann.get(`/api/items/featuredon/Misc/${item.thirdPartyId}`)).lists.map(
      ({ title: name }: typeof book) => name,
    );
  expect([await listsWith(first), await listsWith(second)]).toEqual([[], ['Winter']]);
  await ann.post('/api/lists', {
    list: { title: 'Gifts', categories: ['Misc'], isPrivate: true },
    items: [first.item],
  });
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Tea', category: 'Books', isPrivate: true },
  });
  await ann.post('/api/lists', {
    list: { title: 'Ours', categories: ['Misc'], club: club._id },
    items: [first.item],
  });
  expect(await listsWith(first)).toEqual([]);
});

test('updates the review in an item after it was edited or deleted', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { item } = await save(ann, { doneIt: true });
  const { comment } = await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Too much whale' } });
  const insight = async () => (await ben.get(`/api/items/${item._id}`)).item.latestInsight;
  expect(await insight()).toMatchObject({ commentId: comment._id, comment: 'Too much whale', archived: false });
  await ann.put('/api/comments', {
    commentId: comment._id,
    fullComment: { comment: 'Just enough, @ann', mentions: [ann.id] },
  });
  expect(await insight()).toMatchObject({ comment: 'Just enough, @ann', mentions: [ann.id] });
  await ann.put(`/api/items/clear/latest-insight/${item._id}`);
  expect(await insight()).toBeNull();
});

test("changes nothing when a device that doesn't know a title creates it again", async () => {
  const ann = await as('ann');
  const { item } = await save(ann, { doneIt: true, rating: 5 });
  expect((await save(ann, { suggestionBased: false, recommended: false, doneIt: false })).item).toEqual(item);
});

test('shows no earlier review once the user has deleted theirs', async () => {
  const ann = await as('ann');
  const { item } = await save(ann, { doneIt: true });
  for (const comment of ['Too much whale', 'Just enough whale'])
    await ann.post(`/api/comments/${item._id}`, { comment: { comment, isInsight: true } });
  await ann.put(`/api/items/clear/latest-insight/${item._id}`);
  const { comments } = await ann.get(`/api/comments/item/${item._id}`);
  expect(comments.map(({ archived }: { archived: boolean }) => archived)).toEqual([true, true]);
});

test('likes the item together with its review, in case the second request is lost', async () => {
  const ann = await as('ann');
  const { world } = ann.service;
  const review = world.comments.first(
    ({ isInsight, author, likes, on }) =>
      isInsight && author !== ann.id && !likes.includes(ann.id) && world.items.has(on),
  )!;
  const isLiked = () => world.items.get(review.on)!.likes.includes(ann.id);
  for (const [act, liked] of [
    ['like', true],
    ['unlike', false],
  ] as const) {
    await ann.put(`/api/comments/${review._id}/${act}`);
    expect(isLiked()).toBe(liked);
  }
});

test('adds a title to a list only once, and updates the lists of its item', async () => {
  const ann = await as('ann');
  const { item } = await save(ann, { bookmarked: true });
  const { list } = await ann.post('/api/lists', { list: { title: 'Sea', categories: ['Books'] }, items: [book] });
  await ann.put(`/api/items/add/tolist/${item._id}/${list._id}`);
  expect((await ann.get(`/api/lists/${list._id}`)).list.items.map((one: { title: string }) => one.title)).toEqual([
    title,
  ]);
  expect((await ann.put(`/api/items/remove/fromlist/${item._id}/${list._id}`)).item.belongsToLists).toEqual([]);
});

test('leaves dismissed titles and muted people out of the next Today cards', async () => {
  const ann = await as('ann', await start());
  const cards = async () =>
    (await ann.get(`/api/feed/today/v2/Books/${ann.id}?localTime=now&includeMiscCards=1`)).feed.data;
  const before = await cards();
  const [first] = before;
  const list = before.find((card: Card) => card.type === 'list');
  await ann.put(`/api/preferences/dismiss/Books/${first.thirdPartyId}`);
  await ann.put(`/api/preferences/mute/user/${list.owner._id}`);
  const after = await cards();
  expect(after.map((card: Card) => card.thirdPartyId)).not.toContain(first.thirdPartyId);
  expect(after.flatMap((card: Card) => card.owner?._id ?? [])).not.toContain(list.owner._id);
});

test("leaves out a person's reviews of movies, but not of books, if the user has muted their movies and shows", async () => {
  const ann = await as('ann');
  const esme = await as('esme', ann.service);
  const hasReview = async (title: string) =>
    JSON.stringify(await ann.get(`/api/items/all/tips/${title}`)).includes(esme.id);
  const reviews = () => Promise.all(['Movies/810657', 'Books/2e89a48d733a'].map(hasReview));
  expect(await reviews()).toEqual([true, true]);
  await ann.put(`/api/preferences/mute/userby/category/${esme.id}/TV%20%26%20Movies`);
  expect(await reviews()).toEqual([false, true]);
});

test('distinguishes a movie from a show with the same id', async () => {
  const ann = await as('ann');
  const show = catalog.named('Shows', 'The Bear');
  expect(catalog.named('Movies', 'Paddington 2').thirdPartyId).toBe(show.thirdPartyId);
  const { lists } = await ann.get(`/api/items/featuredon/Shows/${show.thirdPartyId}`);
  expect(lists.length).toBeGreaterThan(0);
  const titles = (list: { items: { title: string }[] }) => list.items.map(({ title }) => title);
  for (const list of lists) expect(titles(list)).toContain('The Bear');
});

test.each([
  ['director', ['The Legend of Bagger Vance']],
  ['actor', ['Butch Cassidy and the Sundance Kid', "All the President's Men", 'The Natural']],
])('returns only the titles that a person worked on as %s', async (role, titles) => {
  const film = catalog.find('Movies', catalog.named('Movies', 'The Natural').thirdPartyId);
  const { imdbId } = film!.details.imdbCastCrew!.actor![0]!;
  const { items } = await (await as('ann')).get(`/api/items/by/${role}/${imdbId}`);
  expect(items.map((item: { title: string }) => item.title)).toEqual(titles);
});

test('removes a deleted list from items that are only in lists, and sends them to devices again', async () => {
  const ann = await as('ann');
  const { thirdPartyId, categories } = catalog.in('Restaurants')[0]!;
  const { list } = await ann.post('/api/lists', {
    list: { title: 'Eat', categories },
    items: [{ thirdPartyId, categories }],
  });
  const listsOf = async (after: string) =>
    (await ann.get(`/api/users/allitems/v2/${ann.id}?after=${after}`)).items.find(
      (item: Item) => item.thirdPartyId === thirdPartyId,
    )?.belongsToLists;
  expect(await listsOf('2000-01-01')).toEqual([list._id]);
  const deletedAt = new Date().toISOString();
  await ann.put(`/api/lists/${list._id}`, { list: { archived: true } });
  expect(await listsOf(deletedAt)).toEqual([]);
});
