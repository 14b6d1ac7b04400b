import type { List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';

const { listStore: store, itemStore } = globalRootStore;
const REFUSED = { error: { code: 1000, message: 'Not now.' } };
const list = (fields: Partial<List> = {}): List => ({
  _id: 'l1',
  title: 'Rainy days',
  categories: ['Books'],
  ...fields,
});
const held = () => store.lists.map(({ _id }) => _id);

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  store.reset();
  itemStore.reset();
});

type Save = 'followList' | 'unfollowList';

/** What the server says to each request, and what stands in the store after the taps and in the end. */
test.each<[string, starts: boolean, Save[], replies: object[], atOnce: boolean, atLast: boolean]>([
  ['a save', false, ['followList'], [{ list: list() }], true, true],
  ['a refused save', false, ['followList'], [REFUSED], true, false],
  ['a refused unsave', true, ['unfollowList'], [REFUSED], false, true],
  ['save, unsave', false, ['followList', 'unfollowList'], [{ list: list() }, { list: list() }], false, false],
  ['save, refused unsave', false, ['followList', 'unfollowList'], [{ list: list() }, REFUSED], false, true],
  ['refused save, unsave', false, ['followList', 'unfollowList'], [REFUSED, REFUSED], false, false],
])('%s: the store shows it at once and ends with what the server has', async (_, starts, taps, replies, now, last) => {
  if (starts) store._hold(list());
  const asked = fakeServer(...replies);
  const answers = taps.map((tap) => store[tap](list()));
  expect(held()).toEqual(now ? ['l1'] : []);
  const results = await Promise.all(answers);
  expect(held()).toEqual(last ? ['l1'] : []);
  expect(results.map(Boolean)).toEqual(replies.map((reply) => reply !== REFUSED));
  expect(asked.map(({ path }) => path)).toEqual(taps.map((tap) => `/api/lists/${tap.slice(0, -4)}/l1`));
});

test('an item is taken out by the id of its record in the list, and comes back when the server refuses', async () => {
  const dune = { thirdPartyId: 7, categories: ['Books'], title: 'Dune' };
  const record = store._hold(list({ items: [{ ...dune, _id: 'own' }], itemsCount: 1 }));
  const asked = fakeServer(REFUSED);
  store.removeItemFromList({ ...dune, _id: 'found' }, list());
  expect(record).toMatchObject({ items: [], itemsCount: 0 });
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/api/items/remove/fromlist/own/l1']);
  expect(record).toMatchObject({ items: [{ _id: 'own' }], itemsCount: 1 });
});

test('a new list is there once the server has made it, and a refused one is not', async () => {
  fakeServer({ list: list() }, REFUSED);
  expect(await store.createListWithItems({ title: 'Rainy days' }, [])).toMatchObject({ _id: 'l1' });
  expect(await store.createListWithItems({ title: 'Other days' }, [])).toBeNull();
  expect(held()).toEqual(['l1']);
  expect(store.creatingList).toBe(false);
});

test('the next user has claimed none of the lists that were proposed to this one', () => {
  fakeServer({});
  store.updateSparks('s1', 'l1');
  expect(store.sparks).toEqual([{ sparkId: 's1', listId: 'l1' }]);
  store.reset();
  expect(store.sparks).toEqual([]);
});
