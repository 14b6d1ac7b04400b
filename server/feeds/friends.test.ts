import { catalog } from '../catalog/catalog';
import { as, stopAll, type TestClient } from '../testClient';

afterEach(stopAll);

interface Entry {
  _id: string;
  type: string;
  source?: { users?: object[]; sourceUser?: { handle: string }; likeOn?: { _id: string } };
}

async function scroll(client: TestClient) {
  const pages: Entry[][] = [];
  let next: Record<string, string> | undefined = { page: '1' };
  while (next && pages.length < 100) {
    const query: string = new URLSearchParams({ max: '10', ...next }).toString();
    const reply = await client.get(`/api/feed/v3/following/${client.id}?${query}`);
    pages.push(reply.feed);
    next = reply.next;
  }
  return pages;
}

test('returns a friends feed with every kind of entry, no duplicates, and a last page', async () => {
  const ann = await as('ann');
  const pages = await scroll(ann);
  const entries = pages.flat();
  expect(new Set(entries.map(({ _id }) => _id)).size).toBe(entries.length);
  const kinds = [
    'item',
    'bundle',
    'list',
    'ask',
    'suggestion',
    'discussion',
    'like',
    'comment',
    'highlightedSimilarUser',
    'featuredHost',
  ];
  expect([...new Set(entries.map(({ type }) => type))]).toEqual(expect.arrayContaining(kinds));
  expect(pages.length).toBeLessThan(100);

  // Hiding a post also hides what friends do with it, even if the post is the user's own.
  const isAbout = (id: string) => (entry: Entry) => entry.source?.likeOn?._id === id;
  const [hidden, like] = entries.filter(({ type }) => type === 'like') as [Entry, Entry];
  const hiddenId = hidden.source!.likeOn!._id;
  await ann.put(`/api/preferences/hide/post/${hiddenId}`);
  expect((await scroll(ann)).flat().filter(isAbout(hiddenId))).toEqual([]);

  const liker = ann.service.world.users.first(({ handle }) => handle === like.source?.sourceUser?.handle)!;
  await ann.get(`/api/users/block/${liker._id}/by/${ann.id}`);
  expect((await scroll(ann)).flat().map(({ _id }) => _id)).not.toContain(like._id);
});

test('shows a reply to a review in a group together with the review', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const club = ann.service.world.clubs.first(({ isPrivate, members }) => !isPrivate && members.includes(ben.id))!;
  const item = { ...catalog.named('Books', 'Dune'), club: club._id };
  const { post } = await ben.post('/api/clubs/create/post', { postData: { item, club: club._id, comment: 'Sand' } });
  const maya = await as('maya', ann.service);
  await maya.post(`/api/comments/${post.comments[0]._id}/reply`, { comment: { comment: 'And worms' } });
  const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
  const entry = feed.find(({ source }: { source?: { comment?: string } }) => source?.comment === 'And worms');
  // If the entry had a group, the app would expect a group post instead of an item.
  expect(entry.source).toMatchObject({ commentedOnObject: { commentedOnObject: { title: 'Dune' } } });
  expect(entry.source.club).toBeUndefined();

  // Those who follow the author already have the group's post in their feed.
  await ann.post(`/api/users/follow/${ben.id}`);
  const { feed: followed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
  const about = (followed as Entry[]).filter((one) => JSON.stringify(one).includes('And worms'));
  expect(about).toMatchObject([{ subType: 'post' }]);
});

test('shows only the latest like and the latest comment on a post, or only the post itself if the user follows its author', async () => {
  const ann = await as('ann');
  const [ben, maya, greta] = [
    await as('ben', ann.service),
    await as('maya', ann.service),
    await as('greta', ann.service),
  ];
  const { item } = await ben.post('/api/items/create/v2', { item: { ...catalog.named('Books', 'Dune'), rating: 5 } });
  const comment = { comment: 'And the worms?' };
  /** Gives each like and comment a different date. */
  const passTime = () => new Promise((resolve) => setTimeout(resolve, 2));
  const first = await maya.post(`/api/comments/${item._id}`, { comment });
  await passTime();
  const answer = await greta.post(`/api/comments/${first.comment._id}/reply`, { comment });
  await passTime();
  const last = await maya.post(`/api/comments/${item._id}`, { comment });
  for (const friend of [maya, greta]) {
    await passTime();
    await friend.put(`/api/items/like/${item._id}`);
  }
  const read = async () => (await scroll(ann)).flat().filter((entry) => JSON.stringify(entry).includes(item._id));
  const latest = await read();
  expect(latest.map(({ type }) => type)).toEqual(['like', 'comment']);
  expect([latest[0]!.source!.sourceUser!.handle, latest[1]!._id]).toEqual(['greta', last.comment._id]);

  await greta.put(`/api/items/unlike/${item._id}`);
  await maya.put(`/api/comments/archive/${last.comment._id}`);
  const [like, reply, ...others] = await read();
  expect([like!.source!.sourceUser!.handle, reply!._id, others]).toEqual(['maya', answer.comment._id, []]);

  // A friend who has commented on the post and liked it appears only with the comment.
  await greta.put(`/api/items/like/${item._id}`);
  expect((await read()).map(({ _id }) => _id)).toEqual([answer.comment._id]);

  // Those who follow the author already have the post itself in their feed.
  await ben.post(`/api/comments/${item._id}`, { comment: { comment: 'Sand', isInsight: true } });
  await ann.post(`/api/users/follow/${ben.id}`);
  expect((await read()).map(({ type }) => type)).toEqual(['item']);
});

test('leaves out what friends did with a post that has since been deleted, or if the user has muted them for its category', async () => {
  const ann = await as('ann');
  const [ben, maya, greta] = [
    await as('ben', ann.service),
    await as('maya', ann.service),
    await as('greta', ann.service),
  ];
  const rate = () => ben.post('/api/items/create/v2', { item: { ...catalog.named('Books', 'Dune'), rating: 5 } });
  const { item } = await rate();
  await greta.put(`/api/items/like/${item._id}`);
  await maya.post(`/api/comments/${item._id}`, { comment: { comment: 'And the worms?' } });
  const about = async () => {
    const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
    return (feed as Entry[]).flatMap((entry) => (JSON.stringify(entry).includes(item._id) ? entry.type : []));
  };
  expect(await about()).toEqual(expect.arrayContaining(['comment', 'like']));
  for (const { id } of [maya, greta]) await ann.put(`/api/preferences/mute/userby/category/${id}/Books`);
  expect(await about()).toEqual([]);
  for (const { id } of [maya, greta]) await ann.put(`/api/preferences/unmute/userby/category/${id}/Books`);
  await ben.put(`/api/items/clear/rating-and-comment/${item._id}`);
  expect(await about()).toEqual([]);
  expect(JSON.stringify(await ben.get(`/api/feed/inbox/${ben.id}`))).not.toContain('item.LIKE_ITEM');
  expect((await rate()).item.likes).toEqual([]);
});

test('leaves out a title once its review has been deleted, unless the friend recommends it', async () => {
  const ann = await as('ann');
  const maya = await as('maya', ann.service);
  const own = ann.service.world.itemsByUser.get(maya.id).map(({ thirdPartyId }) => thirdPartyId);
  const [saved, liked] = catalog.in('Books').filter(({ thirdPartyId }) => !own.includes(thirdPartyId));
  const review = async (title: object, marks: object) => {
    const { item } = await maya.post('/api/items/create/v2', { item: { ...title, ...marks } });
    await maya.post(`/api/comments/${item._id}`, { comment: { comment: 'Sand', isInsight: true } });
    return item._id as string;
  };
  const ids = [await review(saved!, { bookmarked: true }), await review(liked!, { doneIt: true, recommended: true })];
  const shown = async () => {
    const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
    return ids.map((id) => (feed as Entry[]).some(({ _id }) => _id === id));
  };
  expect(await shown()).toEqual([true, true]);
  for (const id of ids) await maya.put(`/api/items/clear/latest-insight/${id}`);
  expect(await shown()).toEqual([false, true]);
});

test('combines ratings, so that they fill neither feed, and starts with the title that was rated last', async () => {
  const ann = await as('ann');
  const hugo = await as('hugo', ann.service);
  const own = ann.service.world.itemsByUser.get(hugo.id).map(({ thirdPartyId }) => thirdPartyId);
  const fresh = catalog.in('Movies').filter(({ thirdPartyId }) => !own.includes(thirdPartyId));
  for (const title of fresh.slice(0, 3))
    await hugo.post('/api/items/create/v2', { item: { ...title, rating: 4, recommended: true, doneIt: true } });
  const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
  const { source } = feed.find(({ type }: Entry) => type === 'bundle');
  expect(source.length).toBeGreaterThan(3);
  expect(source[0]).toMatchObject({ title: fresh[2]!.title });
  const { feed: community } = await ann.get('/api/clubs/my/community/feed/screenplay');
  const rated = (community.feed as Entry[]).filter(({ source: item }) => item?.sourceUser?.handle === 'hugo');
  expect(rated).toMatchObject([{ source: { title: fresh[2]!.title } }]);

  const club = ann.service.world.clubs.first(({ isPrivate, members }) => !isPrivate && members.includes(hugo.id))!;
  await hugo.post('/api/items/create/v2', { item: { ...fresh[0], club: club._id } });
  const { feed: after } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
  const again = after.find(({ type }: Entry) => type === 'bundle').source.map(({ title }: { title: string }) => title);
  expect(again).not.toContain(fresh[0]!.title); // it is in the post above
});

test('shows members of a private group a post there once, not also as a rating', async () => {
  const ann = await as('ann');
  const hugo = await as('hugo', ann.service);
  const club = ann.service.world.clubs.first(({ isPrivate, owner }) => isPrivate && owner === ann.id)!;
  club.members = [...club.members, hugo.id];
  const marks = { doneIt: true, recommended: true, rating: 5, club: club._id };
  const { item } = await hugo.post('/api/items/create/v2', { item: { ...catalog.named('Books', 'Dune'), ...marks } });
  const { feed } = await ann.get(`/api/feed/personal/${hugo.id}?max=10`);
  const shown = (feed as (Entry & { source: object })[]).filter(
    ({ source }) => 'title' in source && source.title === item.title,
  );
  expect(shown).toMatchObject([{ subType: 'post' }]);
});

test('no longer shows a title that was rated only in a group once its post there was deleted', async () => {
  const ann = await as('ann');
  const hugo = await as('hugo', ann.service);
  const { world } = ann.service;
  const club = world.clubs.first(({ isPrivate, members }) => !isPrivate && members.includes(hugo.id))!._id;
  const marks = { doneIt: true, recommended: true, rating: 5 };
  const { item } = await hugo.post('/api/items/create/v2', {
    item: { ...catalog.named('Books', 'Dune'), ...marks, club },
  });
  const shown = async () => {
    const friends = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
    const profile = await hugo.get(`/api/feed/personal/${hugo.id}?max=10`);
    return [friends, profile].map((reply) => JSON.stringify(reply).includes(item._id));
  };
  expect(await shown()).toEqual([true, true]);
  await hugo.call('DELETE', `/api/clubs/posts/${world.posts.first((post) => post.item === item._id)!._id}`);
  expect(await shown()).toEqual([false, false]);
  expect(world.items.get(item._id)).toMatchObject({ doneIt: true, rating: 5 });
});

test('shows a list again after its owner has added an item, but not after they have removed one or edited the title', async () => {
  const ann = await as('ann');
  const maya = await as('maya', ann.service);
  const isOld = ({ _id }: { _id: string }) => !first.includes(_id);
  const top = async () => {
    const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
    return (feed as Entry[]).map(({ _id }) => _id);
  };
  const first = await top();
  const { lists } = maya.service.world;
  const list = lists.first((one) => one.owner === maya.id && !one.isPrivate && one.items.length > 1 && isOld(one))!;
  const [item] = list.items;
  await maya.put(`/api/items/remove/fromlist/${item}/${list._id}`);
  expect(list.items).not.toContain(item);
  await maya.put(`/api/lists/${list._id}`, { list: { title: 'Without the typo', items: list.items } });
  expect(list.title).toBe('Without the typo');
  expect(await top()).not.toContain(list._id);
  await maya.put(`/api/items/add/tolist/${item}/${list._id}`);
  expect(await top()).toContain(list._id);
});

test('returns an old post to its place once its new item or review has been removed', async () => {
  const ann = await as('ann');
  const greta = await as('greta', ann.service);
  const { lists, itemsByUser } = ann.service.world;
  const read = async () => {
    const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=100`);
    return (feed as Entry[]).map(({ _id }) => _id);
  };
  const before = await read();
  const list = lists.first(({ owner, isPrivate }) => owner === greta.id && !isPrivate)!;
  const liked = itemsByUser.get(greta.id).find((item) => item.recommended && item.doneIt && !item.latestInsight)!._id;
  await greta.put(`/api/items/add/tolist/${catalog.named('Movies', 'Paddington 2')._id}/${list._id}`);
  const { comment } = await greta.post(`/api/comments/${liked}`, { comment: { comment: 'Oops', isInsight: true } });
  expect((await read()).slice(0, 4)).toEqual(expect.arrayContaining([list._id, liked]));
  await greta.put(`/api/items/remove/fromlist/${list.items.at(-1)}/${list._id}`);
  await greta.put(`/api/comments/archive/${comment._id}`);
  expect(await read()).toEqual(before);

  const { categories, thirdPartyId, rating, doneItDate, myStuffLastUpdateDate } = itemsByUser
    .get(greta.id)
    .find(({ _id }) => _id === liked)!;
  const rate = (marks: object) =>
    greta.post('/api/items/create/v2', { item: { categories, thirdPartyId, doneIt: true, ...marks } });
  await rate({ rating: 4 });
  expect(await read()).not.toEqual(before);
  await rate({ rating, doneItDate, myStuffLastUpdateDate: myStuffLastUpdateDate ?? null });
  expect(await read()).toEqual(before);
});

test("suggests each host once and nobody who has blocked the user, and doesn't ask a reader of books about streaming services", async () => {
  const ben = await as('ben');
  ben.service.world.users.get(ben.id)!.streamingServices = [];
  const [maya, greta] = [await as('maya', ben.service), await as('greta', ben.service)];
  await maya.post('/api/clubs/v2/create', { club: { name: 'Second shelf', category: 'Books' } });
  await greta.get(`/api/users/block/${ben.id}/by/${greta.id}`);
  const entries = (await scroll(ben)).flat();
  expect(entries.map(({ type }) => type)).not.toContain('setStreamingService');
  const { source } = entries.find(({ type }) => type === 'featuredHost') as {
    source: { users: { user: { _id: string } }[] };
  };
  const hosts = source.users.map(({ user }) => user._id);
  expect(hosts.filter((id) => id === maya.id)).toHaveLength(1);
  expect(hosts).not.toContain(greta.id);
});

test('suggests different people the next week', async () => {
  const ann = await as('ann');
  const read = async () => {
    const { feed } = await ann.get(`/api/feed/v3/following/${ann.id}?page=1&max=10`);
    const row = (feed as Entry[]).find(({ type }) => type === 'highlightedSimilarUser')!;
    return (row.source!.users as { _id: string }[]).map(({ _id }) => _id);
  };
  const user = ann.service.world.users.get(ann.id)!;
  // Make more people similar to the user than fit in the row.
  for (const other of ann.service.world.users.all()) other.interests = user.interests;
  for (const other of ann.service.world.users.all()) other.interestProfile ??= {};
  const now = await read();
  user.createDate = new Date(Date.parse(user.createDate) - 7 * 86_400_000).toISOString();
  expect((await read()).filter((id) => now.includes(id))).toEqual([]);
});

test('gives only true reasons for suggesting people', async () => {
  const ben = await as('ben');
  const { users, itemsByUser } = ben.service.world;
  const { users: similar } = await ben.get(`/api/users/similar/${ben.id}`);
  const named = (similar as { category?: string }[]).flatMap(({ category }) => category ?? []);
  expect(new Set(named)).toEqual(new Set(users.get(ben.id)!.interests!.map((one) => one.toLowerCase())));
  const { users: network } = await ben.get(`/api/users/network/friends/${ben.id}`);
  expect((network as { reasonUsers: object[] }[]).map(({ reasonUsers }) => reasonUsers.length)).not.toContain(0);

  const row = (await scroll(ben)).flat().find(({ type }) => type === 'highlightedSimilarUser');
  for (const { _id } of row!.source!.users as { _id: string }[]) expect(users.get(_id)!.interests).toContain('Books');

  const rated = (id: string) => itemsByUser.get(id).flatMap((item) => (item.rating ? String(item.thirdPartyId) : []));
  const farid = await as('farid', ben.service);
  const others = (await scroll(farid)).flat().filter(({ type }) => type === 'similarUsersByItems');
  expect(others).toHaveLength(1);
  for (const { _id } of others.flatMap(({ source }) => source!.users as { _id: string }[]))
    expect(rated(_id).some((title) => rated(farid.id).includes(title))).toBe(true);

  const interests = ['Movies', 'Books', 'Podcasts'];
  for (const user of users.all()) user.interests = interests;
  const { users: alike } = await ben.get(`/api/users/similar/${ben.id}`);
  expect(new Set((alike as { category?: string }[]).flatMap(({ category }) => category ?? []))).toEqual(
    new Set(['movies', 'books', 'podcasts']),
  );
});
