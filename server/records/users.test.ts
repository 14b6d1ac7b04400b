import type { User } from '@/core/types';
import { newUser } from '../accounts/newUser';
import { userId } from '../seed/people';
import { as, stopAll } from '../testClient';

afterEach(stopAll);

test("hides two people from each other's search and mentions after a block", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const handles = (people: { handle: string }[]) => people.map(({ handle }) => handle);
  const found = async (by: typeof ann, name: string) => [
    handles((await by.get(`/api/users/search?q=${name}`)).users),
    handles((await by.get(`/api/users/autocomplete/handles?q=${name}`)).users),
    handles((await by.post('/api/find/People', { options: { searchText: name } })).items),
  ];
  expect(await found(ann, 'ben')).toEqual([['ben'], ['ben'], ['ben']]);
  await ann.get(`/api/users/block/${userId('ben')}/by/${ann.id}`);
  expect(await found(ann, 'ben')).toEqual([[], [], []]);
  expect(await found(ben, 'ann')).toEqual([[], [], []]);
  // Ben's app may still show that he follows Ann.
  expect((await ben.post(`/api/users/unfollow/${ann.id}`)).error).toBeUndefined();
});

test.each(['bergstrom', 'Nils  Berg', '@nils', 'Bergström Nils', 'Niels Bergstrem'])(
  'finds Nils Bergström by "%s"',
  async (typed) => {
    const { users } = await (await as('ann')).get(`/api/users/search?q=${encodeURIComponent(typed)}`);
    expect(users.map(({ handle }: User) => handle)).toEqual(['nils']);
  },
);

test('lists the person with exactly the typed username first, then people whom the user follows, and first names before last names', async () => {
  const ann = await as('ann');
  const { world } = ann.service;
  const called = (handle: string, firstName = 'Kim', lastName = '') =>
    world.users.add(newUser({ handle, email: `${handle}@korvanta.example`, firstName, lastName }));
  const namesake = called('ada', 'Ada', 'Kimura');
  for (let at = 0; at < 20; at += 1) called(`other${at}`);
  const [friend, exact] = [called('zoe'), called('kim')];
  world.users.get(ann.id)!.following = [namesake._id, friend._id];
  const { users } = await ann.get('/api/users/autocomplete/handles?q=kim');
  expect(users.slice(0, 3).map(({ handle }: User) => handle)).toEqual(
    [exact, friend, namesake].map((one) => one.handle),
  );
});

test('shows posts by a private profile to followers only, but to all members in a private group', async () => {
  const oona = await as('oona');
  const hugo = await as('hugo', oona.service);
  const { world } = oona.service;
  const group = (name: string) => world.clubs.first((club) => club.name === name)!._id;
  const [open, closed] = [group('Heist Night'), group('Sunday Films')];
  Object.assign(world.users.get(oona.id)!, { isPrivate: true, followers: [] });
  world.users.get(hugo.id)!.following = [];
  const post = async (club: string) =>
    (await oona.post('/api/discussions/create', { discussion: { text: 'Who drives?', club } })).discussion._id;
  const posted = [await post(open), await post(closed)];
  const seen = async () => {
    const answers = await Promise.all(posted.map((id) => hugo.get(`/api/discussions/${id}`)));
    return answers.map(({ error }) => !error);
  };
  expect(await seen()).toEqual([false, true]);
  await hugo.post(`/api/users/follow/${oona.id}`);
  expect(await seen()).toEqual([false, true]);
  await oona.post(`/api/users/approve/follower/${oona.id}`, { followerId: hugo.id });
  expect(await seen()).toEqual([true, true]);
});

test('returns the ids of followers and asks only if they are requested, because the app polls the unread counts', async () => {
  const ann = await as('ann');
  const read = async (fields: string) => {
    const { user } = await ann.get(`/api/users/${ann.id}/?fields=${fields}&populate=null`);
    return ['following', 'followers', 'asks', 'notificationCounter'].filter((name) => name in user);
  };
  expect(await read('notificationCounter,_id')).toEqual(['notificationCounter']);
  expect(await read('followers,asks')).toEqual(['followers', 'asks', 'notificationCounter']);
});
