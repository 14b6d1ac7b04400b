import { reportedContent } from '@/core/reportedContent';
import type { Item, List } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { as, stopAll } from '../testClient';

afterEach(stopAll);

async function open() {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const items = [{ thirdPartyId: '603', categories: ['Movies'], title: 'The Matrix' }];
  const { list } = await ann.post('/api/lists', { list: { title: 'Trains #night', categories: ['Movies'] }, items });
  return { ann, ben, list, path: `/api/lists/${list._id}` };
}

test("shows the owner's comment on an item to everyone", async () => {
  const { ann, ben, list, path } = await open();
  const [item] = list.items;
  const { comment } = await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Watch it first' } });
  expect(comment.isInsight).toBe(true); // the owner's first comment on an item is its review
  for (const client of [ann, ben]) expect((await client.get(path)).list.items[0].comments).toEqual([comment._id]);
  await ann.put(`/api/comments/archive/${comment._id}`);
  expect((await ben.get(path)).list.items[0].comments).toEqual([]);
});

test('omits lists that the app already has, until they change', async () => {
  const { ann, list, path } = await open();
  const load = (known = '') => ann.get(`/api/users/lists/all/Screenplay?limit=100&known=${known}`);
  const first = await load();
  const revisions = Object.values(first.revisions).join();
  const { title, description, mentions, isPrivate } = list;
  await ann.put(path, { list: { title, description, mentions, isPrivate } }); // the user has saved the form unchanged
  const again = await load(revisions);
  expect([again.lists, again.unchanged]).toEqual([[], first.lists.map(({ _id }: List) => _id)]);
  await ann.put(path, { list: { title: 'Night trains' } });
  expect((await load(revisions)).lists).toMatchObject([{ _id: list._id, title: 'Night trains' }]);
});

test('counts one view while a user keeps a list open', async () => {
  const ann = await as('ann');
  const { _id, views } = ann.service.world.lists.first(
    ({ owner, isPrivate, club }) => owner !== ann.id && !isPrivate && !club,
  )!;
  for (let times = 0; times < 3; times += 1) await ann.get(`/api/lists/${_id}`);
  expect((await ann.get(`/api/views/${_id}`)).views).toBe(Number(views ?? 0) + 1);
});

test('hides a private list even from the other members of its group', async () => {
  const { ann, ben } = await open();
  const { clubs } = ann.service.world;
  const club = clubs.first(({ members }) => [ann, ben].every(({ id }) => members.includes(id)))!._id;
  const { list } = await ann.post('/api/lists', { list: { title: 'Gifts', categories: ['Movies'], club }, items: [] });
  expect((await ben.get(`/api/lists/${list._id}`)).list.title).toBe('Gifts');
  await ann.put(`/api/lists/${list._id}`, { list: { isPrivate: true } });
  expect((await ben.get(`/api/lists/${list._id}`)).error?.message).toBe('This list does not exist, or it is private.');
});

test('notifies the users whom a private list mentions once it becomes public', async () => {
  const { ann, ben, path } = await open();
  const told = () =>
    ann.service.world.messages.where(({ action, targetUser }) => action === 'mention.ON_LIST' && targetUser === ben.id);
  const before = told().length;
  await ann.put(path, { list: { isPrivate: true, description: 'For @ben' } });
  expect(told()).toHaveLength(before);
  await ann.put(path, { list: { isPrivate: false } });
  expect(told()).toHaveLength(before + 1);
});

test('lets an excluded user back in with an invitation', async () => {
  const { ann, ben, list, path } = await open();
  await ann.put(`/api/lists/excludeUsers/${list._id}`, { excludedUsers: ben.id });
  expect((await ben.get(path)).error?.message).toBe('This list does not exist, or it is private.');
  await ann.put(`/api/lists/inviteUserToCustomList/${list._id}?userId=${ben.id}&invitedByUserId=${ann.id}`);
  expect((await ben.get(path)).list).toMatchObject({ appCollaborators: [{ _id: ben.id }], excludedUsers: [] });
});

test('reads the hashtags of a list from its title and description', async () => {
  const { ann, list, path } = await open();
  expect(list.hashtags).toEqual(['night']);
  const { list: edited } = await ann.put(path, { list: { description: 'Slow ones, #sleeper #rail' } });
  expect(edited.hashtags).toEqual(['night', 'sleeper', 'rail']);
});

test("keeps a list's items in the order in which they were added", async () => {
  const { ann, list, path } = await open();
  const others = ann.service.world.items.where(
    ({ userId, categories }) => userId === ann.id && categories[0] === 'Movies',
  );
  const ids = [list.items[0]._id, ...others.filter(({ _id }) => _id !== list.items[0]._id).map(({ _id }) => _id)].slice(
    0,
    3,
  );
  for (const id of ids) await ann.put(`/api/items/add/tolist/${id}/${list._id}`);
  expect((await ann.get(path)).list.items.map(({ _id }: { _id: string }) => _id)).toEqual(ids);
});

test('shows the comments on a title again when it returns to a sample list', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const list = ann.service.world.listsByOwner.get(ann.id, ({ isPrivate, club }) => !isPrivate && !club)[0]!;
  const id = list.items[0]!;
  const { comment } = await ben.post(`/api/comments/${id}`, { comment: { comment: 'Good choice', listId: list._id } });
  const { item } = await ann.put(`/api/items/remove/fromlist/${id}/${list._id}`);
  await ann.put(`/api/items/add/tolist/${item._id}/${list._id}`);
  expect((await ben.get(`/api/lists/${list._id}`)).list.items.at(-1).comments).toEqual([comment._id]);
});

test('accepts a list of 2,000 new titles and a link to 5,000, but not a longer list', async () => {
  const ann = await as('ann');
  const titles = (count: number) =>
    Array.from({ length: count }, (_, at) => ({
      title: `Film ${at}`,
      categories: ['Movies'],
      thirdPartyId: `new-${at}`,
    }));
  const create = (count: number) =>
    ann.post('/api/lists', { list: { title: 'All of them', categories: ['Movies'] }, items: titles(count) });
  const begun = performance.now();
  const { list } = await create(2000);
  expect([list.items.length, performance.now() - begun < 4000]).toEqual([2000, true]);

  const [film] = catalog.in('Movies');
  const more = { thirdPartyIds: ['new-1', film!.thirdPartyId], category: 'Movies' };
  const { error } = await ann.post(`/api/items/batch/add/tolist/${list._id}`, more);
  expect(error?.message).toBe('A list can have 2,000 items at most.');
  expect((await create(2001)).error?.message).toBe('This is too much at once: 2,000 at most.');
  const watched = titles(5000).map(({ thirdPartyId, title }) => ({ thirdPartyId, title, category: 'Movies' }));
  const { shareKey } = await ann.post('/api/sharelists/bundle/sharekey', { title: 'Watched', items: watched });
  expect((await ann.get(`/api/sharelists/bundle/${shareKey}`)).list.items).toHaveLength(5000);
  const ids = Array.from({ length: 150_000 }, (_, at) => `${at}`);
  const network = await ann.post(`/api/users/mynetwork/batch/${ann.id}`, { thirdPartyIds: ids, category: 'Movies' });
  expect(network.error?.message).toMatch(/too much/);
});

test("keeps the user's own states when a request contains another user's", async () => {
  const { ann, ben } = await open();
  const { thirdPartyId, categories, title } = catalog.named('Movies', 'Paddington 2');
  const film = { thirdPartyId, categories, title };
  const { item } = await ann.post('/api/items/create/v2', { item: { ...film, rating: 2, doneIt: true } });
  const before = { ...ann.service.world.items.get(item._id)! };
  // The app sends an item as it was displayed, with its owner's states.
  const shown = { ...film, rating: 5, recommended: true, doneIt: true, bookmarked: false };
  const { ask } = await ben.post('/api/asks', { ask: { askText: 'What next?', categories } });
  for (const client of [ann, ben]) {
    await client.post('/api/lists', { list: { title: 'For later', categories }, items: [shown] });
    await client.post(`/api/asks/${ask._id}/suggestions`, { item: shown });
  }
  const { rating, doneIt, recommended, actionDate } = before;
  expect(ann.service.world.items.get(item._id)).toMatchObject({ rating, doneIt, recommended, actionDate });
  const theirs = ben.service.world.items.first((one) => one.userId === ben.id && one.thirdPartyId === thirdPartyId);
  expect(theirs).toMatchObject({ rating: null, doneIt: false, recommended: false });
});

test('counts ratings in a live list, names the viewer first and treats high ratings as likes', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const live = ann.service.world.lists.first((list) => Boolean(list.live))!;
  const read = async (client: typeof ann) => {
    const { list } = await client.get(`/api/lists/${live._id}`);
    const { totalRecommendations: count, userLikes, ...item } = list.items.at(-1);
    return { count, first: userLikes[0]?._id, people: list.totalUniqueUser, item };
  };
  const { count, people, item } = await read(ann);
  const rate = async (rating: number) => {
    const { thirdPartyId, categories } = item;
    return (await ann.post('/api/items/create/v2', { item: { thirdPartyId, categories, doneIt: true, rating } })).item;
  };
  expect(await rate(5)).toMatchObject({ rating: 5, recommended: true });
  const own = await rate(3);
  expect(own).toMatchObject({ rating: 3, recommended: false });
  expect(await read(ann)).toMatchObject({ count: count + 1, first: ann.id });
  expect(await read(ben)).toMatchObject({ count: count + 1 });
  const { users } = await ben.get(`/api/users/likes/movies/${item.thirdPartyId}`);
  expect(users).toHaveLength(count + 1);

  await ann.put(`/api/items/clear/rating/${own._id}`);
  expect(await read(ann)).toMatchObject({ count, people });

  const made = await ann.post('/api/lists', { list: { title: 'Vote', categories: ['Movies'], live: true }, items: [] });
  expect(made.list.live).toBe(true);
});

test('returns the date on which a user saved a list, so that all their devices display their lists in the same order', async () => {
  const { ben, list, path } = await open();
  const before = new Date().toISOString();
  await ben.put(path.replace('/lists/', '/lists/follow/'));
  const { lists } = await ben.get('/api/users/lists/all/Movies?limit=100');
  expect(lists.find(({ _id }: List) => _id === list._id).savedDate >= before).toBe(true);
});

test('shows an empty list on the profile and in the search only to its owner', async () => {
  const { ann, ben, list, path } = await open();
  await ann.put(path, { list: { items: [] } });
  const seenBy = async (client: typeof ann) => {
    const { lists } = await client.get(`/api/feed/lists/${ann.id}?ps=50`);
    const found = await client.post('/api/find/Screenplay', { options: { searchText: 'Trains' } });
    return [lists, found.lists].map((some: List[]) => some.some(({ _id }) => _id === list._id));
  };
  expect([await seenBy(ann), await seenBy(ben)]).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('keeps a saved list when its group is deleted', async () => {
  const ann = await as('ann');
  const [ben, greta] = [await as('ben', ann.service), await as('greta', ann.service)];
  const { club } = await ann.post('/api/clubs/v2/create', { club: { name: 'Trains', category: 'Books' } });
  const sent = { title: 'Night trains', categories: ['Books'], club: club._id };
  const { list } = await ann.post('/api/lists', { list: sent, items: [] });
  const path = `/api/lists/${list._id}`;
  await ben.put(`/api/lists/follow/${list._id}`);
  await ann.call('DELETE', `/api/clubs/archive/${club._id}`);
  expect((await ben.get(path)).list.title).toBe('Night trains');
  expect((await greta.get(path)).error?.message).toBe('This list does not exist, or it is private.');
});

test('returns the sample lists that contain a saved title, so that the user can remove it from them', async () => {
  const ann = await as('ann');
  const { lists } = await ann.get(`/api/feed/lists/${ann.id}?ps=50`);
  for (const { _id, items } of lists as List[]) {
    const [{ categories, thirdPartyId }] = items as [Item];
    const { item } = await ann.post('/api/items/create/v2', { item: { categories, thirdPartyId, bookmarked: true } });
    expect(item.belongsToLists).toContain(_id);
  }
  expect(lists.length).toBeGreaterThan(5);
});

test('accepts a report about a long list only if its content is shortened', async () => {
  const ann = await as('ann');
  const { _id } = ann.service.world.lists.first(({ items }) => items.length === 40)!;
  const { list } = await ann.get(`/api/lists/${_id}`);
  const report = (originalContent: string) => ann.post('/api/content/reports', { report: { originalContent } });
  expect((await report(JSON.stringify(list))).error).toBeDefined();
  const content = reportedContent(list as object);
  expect((await report(content)).error).toBeUndefined();
  expect(JSON.parse(content)).toMatchObject({ _id, title: list.title, owner: { firstName: 'Liam' } });
});

test("shows the user's private lists neither in Community nor among the popular lists, which also omit those of private groups", async () => {
  const ann = await as('ann');
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'Tea', category: 'Podcasts', isPrivate: true },
  });
  const [title] = catalog.in('Podcasts');
  const create = async (options: object) => {
    const list = { title: 'Slow trains', categories: ['Podcasts'], ...options };
    return (await ann.post('/api/lists', { list, items: [title] })).list._id;
  };
  const open = await create({});
  const hidden = [await create({ isPrivate: true }), await create({ club: club._id })];
  const { feed } = await ann.get('/api/feed/discovery/trending/lists/podcasts');
  const shown = feed.data.map(({ _id }: List) => _id);
  expect([open, ...hidden].map((id) => shown.includes(id))).toEqual([true, false, false]);

  const { feed: community } = await ann.get('/api/clubs/my/community/feed/podcasts');
  const posted = community.feed.map(({ _id }: List) => _id);
  expect([open, ...hidden].map((id) => posted.includes(id))).toEqual([true, false, true]);
});

test('starts the popular lists with those that people have saved lately', async () => {
  const ann = await as('ann');
  const jonah = await as('jonah', ann.service);
  const list = { title: 'Slow trains', categories: ['Podcasts'] };
  const made = await jonah.post('/api/lists', { list, items: [catalog.in('Podcasts')[0]] });
  for (const handle of ['ben', 'cleo', 'esme']) {
    const friend = await as(handle, ann.service);
    await friend.put(`/api/lists/follow/${made.list._id}`);
  }
  const { feed } = await ann.get('/api/feed/discovery/trending/lists/podcasts');
  expect(feed.data[0].title).toBe('Slow trains');
});
