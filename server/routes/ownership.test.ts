import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fillRoute } from '@/api/fillRoute';
import { catalog } from '../catalog/catalog';
import { as, start, stopAll } from '../testClient';

afterEach(stopAll);

test("doesn't let users read private data or make changes as another user by sending that user's id", async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const [item] = (await ann.get(`/api/users/allitems/v2/${ann.id}?fields=_id`)).items;
  const { lists } = await ann.get(`/api/feed/lists/${ann.id}?before=&ps=10`);

  const tries: [string, string, unknown?][] = [
    ['PUT', `/api/users/${ann.id}`, { user: { firstName: 'Mallory' } }],
    ['DELETE', `/api/users/delete/${ann.id}`],
    ['POST', `/api/users/update/email/${ann.id}`, { email: 'mallory@example.com' }],
    ['GET', `/api/users/allitems/v2/${ann.id}`],
    ['GET', `/api/feed/inbox/${ann.id}`],
    ['GET', `/api/users/block/${ben.id}/by/${ann.id}`],
    ['PUT', `/api/items/${item._id}`, { item: { rating: 1 } }],
    ['PUT', `/api/items/clear/rating/${item._id}`],
    ['PUT', `/api/lists/${lists[0]._id}`, { list: { title: 'Mine now' } }],
  ];
  for (const [method, path, body] of tries)
    expect([path, (await ben.call(method, path, body)).error?.code]).toEqual([path, 1000]);

  await ben.post(`/api/users/follow/${ben.service.world.users.first((user) => user.handle === 'dov')?._id}`, {
    followerId: ann.id,
  });
  expect(service.world.users.get(ben.id)?.following).toContain(
    service.world.users.first((user) => user.handle === 'dov')?._id,
  );

  const { user } = await ben.get(`/api/users/${ann.id}/?fields=email,settings&populate=null`);
  for (const field of ['email', 'settings', 'blockedUsers', 'birthYear']) expect(user).not.toHaveProperty(field);
});

test('changes nothing when a request is rejected', async () => {
  const ann = await as('ann');
  const { world } = ann.service;
  const now = () => JSON.stringify([world.items.all(), world.lists.all(), world.events.all(), world.users.get(ann.id)]);
  const film = catalog.in('Movies').find(({ thirdPartyId }) => !world.itemsByTitle.get(String(thirdPartyId)).length)!;
  const theirs = world.lists.first(({ owner }) => owner !== ann.id)!;
  const event = world.events.first(({ owner, archived }) => owner === ann.id && !archived)!;
  const refused: [string, string, unknown][] = [
    ['PUT', `/api/items/add/tolist/${film._id}/${theirs._id}`, {}],
    ['POST', '/api/lists', { list: { title: 'Two', categories: ['Movies'] }, items: [film, { categories: ['Misc'] }] }],
    ['PUT', `/api/clubs/events/edit/${event._id}`, { eventData: { name: 'New', startTime: 'Tomorrow' } }],
  ];
  const before = now();
  for (const [method, path, body] of refused) {
    expect((await ann.call(method, path, body)).error?.message).toMatch(/Only its owner|no title|no time/);
    expect([path, now() === before]).toEqual([path, true]);
  }
});

test('rejects requests without a token, and reports an ended session for an unknown token', async () => {
  const client = await as('nobody');
  expect((await client.get('/api/preferences')).error?.code).toBe(1000);
  client.token = 'forged';
  expect((await client.get('/api/preferences')).error?.code).toBe(4377);
  expect((await client.signIn('ann')).user.handle).toBe('ann'); // an invalid token doesn't prevent signing in
});

test.each(['..%2F..%2Fmark%2Fprivate', '%00', '__proto__', 'constructor', 'a?b=1', '%E2%82'])(
  'changes nothing for the crafted id %s',
  async (id) => {
    const ann = await as('ann');
    const response = await fetch(`${ann.service.url}/api/users/${id}`, {
      headers: { authorization: `Bearer ${ann.token}` },
    });
    expect(await response.text()).toMatch(/does not exist|could not be answered/);
    expect(ann.service.world.users.get(ann.id)?.isPrivate).toBe(false);
  },
);

test('lets only members and invited users into a private group', async () => {
  const service = await start();
  const [ann, dov] = [await as('ann', service), await as('dov', service)];
  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!;
  expect((await dov.get(`/api/clubs/${club._id}/feed?&locale=en`)).error).toBeDefined();
  expect((await dov.put(`/api/clubs/join/${club._id}`)).error).toBeDefined();
  await ann.post('/api/clubs/invite/followers', { clubId: club._id, followers: [dov.id] });
  await dov.put(`/api/clubs/join/${club._id}`);
  expect((await dov.get(`/api/clubs/${club._id}/feed?&locale=en`)).result.feed[0].type).toBe('discussion');
});

test.each(['mark/private', '../../x', 'a?b=c', '#', '%2e%2e/mark/private', 'ä b'])(
  'treats the id "%s" as a value, not as part of the path',
  async (id) => {
    const ann = await as('ann');
    const paths = [
      '/api/users/:id',
      '/api/lists/:id',
      '/api/items/:id',
      '/api/asks/:id',
      '/api/clubs/events/detail/:id',
    ];
    const answers = await Promise.all(paths.map((path) => ann.get(fillRoute(path, { id }))));
    const messages = answers.map(({ error }) => error?.message);
    expect(messages).toEqual([
      'This profile does not exist.',
      ...['list', 'item', 'ask'].map((one) => `This ${one} does not exist, or it is private.`),
      'This event was canceled, or it is private.',
    ]);
    expect(ann.service.world.users.get(ann.id)?.isPrivate).toBe(false);
  },
);

test('has accounts for the ids that are built into the app', async () => {
  const ann = await as('ann');
  const identities = readFileSync(join(__dirname, '../../src/core/constants/identities.ts'), 'utf8');
  const id = /KORVANTA: '(\w+)'/.exec(identities)?.[1];
  expect((await ann.get(`/api/users/${id}`)).user.handle).toBe('korvanta');
  const companion = ann.service.settings.VESK_ID;
  expect((await ann.get(`/api/users/${companion}?fields=phoneNumber`)).user.phoneNumber).toMatch(/^\+1/);
});

test('lets users unsave a list that has become private, without revealing its content', async () => {
  const service = await start();
  const ben = await as('ben', service);
  const list = service.world.lists.first(({ title }) => title === 'Rainy Sunday films')!;
  Object.assign(list, { isPrivate: true, followers: [ben.id] });
  expect((await ben.put(`/api/lists/unfollow/${list._id}`)).list).toEqual({ _id: list._id, followers: [] });
  expect(list.followers).toEqual([]);
  expect((await ben.put(`/api/lists/unfollow/${list._id}`)).error?.message).toBe(
    'This list does not exist, or it is private.',
  );
});
