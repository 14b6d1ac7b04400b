import { waitFor } from '@testing-library/react-native';
import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { CACHE } from '@/core/constants/storageKeys';
import type { Item, List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { lists } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { pendingWrites } from '@/session/pendingWrites';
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

/** The booleans tell whether the list is saved before the taps, right after them, and once the server has responded. */
test.each<[string, starts: boolean, Save[], replies: object[], atOnce: boolean, atLast: boolean]>([
  ['a save', false, ['followList'], [{ list: list() }], true, true],
  ['a rejected save', false, ['followList'], [REFUSED], true, false],
  ['a rejected unsave', true, ['unfollowList'], [REFUSED], false, true],
  ['save, unsave', false, ['followList', 'unfollowList'], [{ list: list() }, { list: list() }], false, false],
  ['save, rejected unsave', false, ['followList', 'unfollowList'], [{ list: list() }, REFUSED], false, true],
  ['rejected save, rejected unsave', false, ['followList', 'unfollowList'], [REFUSED, REFUSED], false, false],
])('updates the store immediately and ends up matching the server: %s', async (_, starts, taps, replies, now, last) => {
  if (starts) lists.upsert(list({ followers: ['ann'] }));
  const asked = fakeServer(...replies);
  const answers = taps.map((tap) => store[tap](list()));
  expect(held()).toEqual(now ? ['l1'] : []);
  const results = await Promise.all(answers);
  expect(held()).toEqual(last ? ['l1'] : []);
  expect(results.map(Boolean)).toEqual(replies.map((reply) => reply !== REFUSED));
  expect(asked.map(({ path }) => path)).toEqual(taps.map((tap) => `/api/lists/${tap.slice(0, -4)}/l1`));
});

test('restores the date of a save after a failed unsave, unless the outcome is unknown, and shows the reason', async () => {
  const alert = jest.spyOn(overlays, 'simpleAlert').mockImplementation(() => {});
  lists.upsert(list());
  fakeServer({ list: list() });
  await store.toggleSave(list(), true, 'Feed');
  const date = store.followedListDates.l1;
  expect(date).toBeTruthy();
  fakeServer(REFUSED);
  expect(await store.toggleSave(list(), false, 'Feed')).toBeNull();
  expect([store.followedListDates.l1, alert.mock.lastCall]).toEqual([date, ['Oops!', 'Not now.']]);

  const lost = new Error('No answer');
  pendingWrites.markOutcomeUnknown(lost);
  jest.spyOn(ListService, 'unfollow').mockImplementationOnce((_, done) => done?.(lost));
  await store.toggleSave(list(), false, 'Feed');
  expect(store.followedListDates.l1).toBeNull();
  expect(alert).toHaveBeenLastCalledWith('Oops!', expect.stringContaining('removing'));
});

test('trusts the stored date of a save, unless a copy that is probably newer contradicts it', () => {
  const daysAgo = (count: number) => new Date(Date.now() - count * 86_400_000).toISOString();
  store.followedListDates = { today: daysAgo(0.5), earlier: daysAgo(3) };
  const isSaved = (_id: string, fields: Partial<List> = {}) => store.isSaved(list({ _id, ...fields }));
  expect([isSaved('today', { followers: [] }), isSaved('earlier')]).toEqual([true, true]);
  expect(isSaved('earlier', { followers: ['ben'] })).toBe(false); // unsaved on another device
});

const book = (thirdPartyId: string): Item => ({ thirdPartyId, categories: ['Books'] });
const inList = (id: string) => ({ ...book(id), _id: `entry-${id}` });

/**
 * What happens to item "b". Columns: the items before, the edits (true adds "b", false removes it), the indexes of the
 * rejected edits, and the items afterwards.
 */
test.each<[string, string, adds: boolean[], refusals: number[], expected: string]>([
  ['added', 'ac', [true], [], 'acb'],
  ['added though already there', 'abc', [true], [], 'abc'],
  ['added, but rejected', 'ac', [true], [0], 'ac'],
  ['removed, but rejected', 'abc', [false], [0], 'abc'],
  ['removed though listed twice', 'abcb', [false], [], 'ac'],
  ['added and removed', 'ac', [true, false], [], 'ac'],
  ['added, removed and added again, with the first change rejected', 'ac', [true, false, true], [0], 'acb'],
  ['added and removed, with the removal rejected', 'ac', [true, false], [1], 'acb'],
])('updates the list immediately and ends up matching the server: item %s', async (_, before, adds, no, last) => {
  itemStore.addItemToMap({ ...book('b'), _id: 'own-b' });
  const record = lists.upsert(list({ items: [...before].map(inList), itemsCount: before.length }));
  const asked = fakeServer(...adds.map((__, index) => (no.includes(index) ? REFUSED : { item: book('b') })));
  const shown = () => record.items!.map(({ thirdPartyId }) => thirdPartyId).join('');
  for (const isIn of adds) store[isIn ? 'addItemToList' : 'removeItemFromList']({ ...book('b'), _id: 'found' }, list());
  expect(shown().includes('b')).toBe(adds.at(-1));
  // An item from another device arrives while the writes are pending, and must stay.
  lists.upsert({ _id: 'l1', items: [...before, 'x'].map(inList), itemsCount: before.length + 1 });
  for (const __ of adds) await settled();
  expect(shown().replace('x', '')).toBe(last);
  expect(record.itemsCount).toBe(last.length + 1);
  const id = before.includes('b') ? 'entry-b' : 'own-b';
  expect(asked.map(({ path }) => path)).toEqual(
    adds.map((isIn) => (isIn ? '/api/items/add/tolist/own-b/l1' : `/api/items/remove/fromlist/${id}/l1`)),
  );
});

test('subtracts one from the number of items after a removal from a long list, even if the removed item was not loaded', async () => {
  itemStore.addItemToMap({ ...book('b'), _id: 'own-b', belongsToLists: ['l1'] });
  const record = lists.upsert(list({ items: [inList('a')], itemsCount: 30 }));
  fakeServer({ item: book('b') });
  store.removeItemFromList(book('b'), list());
  expect(record.itemsCount).toBe(29);
  await settled();
  expect([record.itemsCount, record.items]).toEqual([29, [inList('a')]]);
});

test("removes another user's title right after adding it, even though the user had no record of it", async () => {
  const own = { item: { ...book('b'), _id: 'own-b' } };
  const asked = fakeServer(own, own, own);
  const found = { ...book('b'), _id: 'of-ben', itemInfoId: 'title-b' };
  store.addItemToList(found, lists.upsert(list({ items: [] })));
  store.removeItemFromList(found, list());
  for (const __ of [1, 2, 3]) await settled();
  expect(asked.slice(1).map(({ path }) => path)).toEqual([
    '/api/items/add/tolist/own-b/l1',
    '/api/items/remove/fromlist/title-b/l1',
  ]);
});

test.each([
  ['updateList', { title: 'Sunny days' }, 'Sunny days'],
  ['deleteList', undefined, undefined],
] as const)('rolls back a failed %s and offers to retry it', async (write, fields, title) => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  lists.upsert(list({ owner: 'ann', items: [inList('a')] }));
  const asked = fakeServer(REFUSED, { list: {} });
  void store[write](list(), fields ?? {});
  expect(store.lists[0]?.title).toBe(title);
  await settled();
  expect(store.lists[0]?.title).toBe('Rainy days');
  const [, message, buttons] = alert.mock.lastCall!;
  expect(message).toBe('Not now.');
  buttons![0]!.onPress!();
  await settled();
  expect([store.lists[0]?.title, asked[0]]).toEqual([title, asked[1]]);
  expect(asked[0]!.body).not.toHaveProperty('list.items'); // the server rejects very long requests
});

test('moves a list to the front when the user changes its items', async () => {
  const own = (_id: string, year: number) => list({ _id, owner: 'ann', items: [], lastUpdateDate: `${year}-01-01` });
  lists.upsertAll([own('l1', 2020), own('l2', 2021)]);
  itemStore.addItemToMap({ ...book('b'), _id: 'own-b' });
  fakeServer({ item: book('b') });
  store.addItemToList(book('b'), list());
  await settled();
  expect(store.getListsForCategory('Books').map(({ _id }) => _id)).toEqual(['l1', 'l2']);
});

test("doesn't restore an unsaved list from a page that was requested earlier", async () => {
  lists.upsert(list({ followers: ['ann'] }));
  const page = jest.spyOn(UserService, 'fetchCurrentUserLists');
  let answer: (page: { lists: List[]; before: null }) => void = () => {};
  page.mockReturnValue(new Promise((resolve) => void (answer = resolve)));
  const loading = store.fetchMoreListsForCategory('Books');
  fakeServer({ list: list({ followers: [] }) });
  await store.unfollowList(list());
  answer({ lists: [list(), list({ _id: 'l2' })], before: null });
  await loading;
  page.mockRestore();
  expect(held()).toEqual(['l2']);
});

test('removes lists that were deleted or unsaved on another device when a category is reloaded', async () => {
  const own = (_id: string) => list({ _id, owner: 'ann' });
  lists.upsertAll([own('kept'), own('deleted'), list({ _id: 'unsaved', followers: ['ben', 'ann'] })]);
  lists.upsert({ ...own('film'), categories: ['Movies'] });
  fakeServer({ lists: [own('kept'), own('new')], before: null });
  await store.refetchListsForCategory('Books');
  expect(held()).toEqual(['kept', 'film', 'new']);
  expect(lists.get('unsaved')?.followers).toEqual(['ben']);
  // The first page doesn't show whether older lists still exist.
  const full = { lists: Array.from({ length: 100 }, (_, at) => own(`page ${at}`)), before: '2026-01-01' };
  const asked = fakeServer(full, full, { lists: [own('kept')], before: null });
  await store.refetchListsForCategory('Books');
  expect([held().includes('new'), asked.length]).toEqual([true, 1]);
  // If a known list is missing although it is newer than the last one on the page, the other pages are loaded too.
  lists.upsert({ ...own('new'), lastUpdateDate: '2026-01-02' });
  await store.refetchListsForCategory('Books');
  expect([held().includes('new'), held().includes('kept'), asked.length]).toEqual([false, true, 3]);
});

test('reloads only lists that have changed on the server or on this device', async () => {
  const own = (_id: string, title = _id) => list({ _id, title, owner: 'ann' });
  const page = { lists: [own('a'), own('b'), own('c')], before: null, revisions: { a: 'a1', b: 'b1', c: 'c1' } };
  const asked = fakeServer(page, { lists: [own('b', 'Renamed')], unchanged: ['a', 'c'], revisions: { b: 'b2' } }, page);
  await store.refetchListsForCategory('Books');
  await store.refetchListsForCategory('Books');
  expect(store.lists.map(({ title }) => title)).toEqual(['a', 'Renamed', 'c']);
  lists.upsert(own('c', 'Changed here'));
  await store.refetchListsForCategory('Books');
  const known = asked.map(({ path }) => new URL(path, 'http://server').searchParams.get('known'));
  expect(known).toEqual([null, 'a1,b1,c1', 'a1,b2']);
});

test('finds the first list in a category after it was created on another device', async () => {
  fakeServer({ lists: [], before: null }, { lists: [list({ owner: 'ann' })], before: null });
  await store.fetchMoreListsForCategory('Books');
  expect(held()).toEqual([]);
  store.refetchLoadedLists();
  await settled();
  expect(held()).toEqual(['l1']);
});

test('displays the stored lists without a connection or on a slow one, then removes those deleted elsewhere', async () => {
  const page = (...ids: string[]) => ({ lists: ids.map((_id) => list({ _id, owner: 'ann' })), before: null });
  fakeServer(page('kept', 'deleted'));
  await store.fetchMoreListsForCategory('Books');
  store.storeLists();
  store.reset();
  const fetch = jest.spyOn(UserService, 'fetchCurrentUserLists').mockRejectedValueOnce(new Error('offline'));
  await store.fetchMoreListsForCategory('Books');
  expect(held()).toEqual(['kept', 'deleted']);

  store.reset();
  let respond = () => {};
  fetch.mockReturnValueOnce(new Promise((resolve) => (respond = () => resolve(page('kept')))));
  fakeServer(page('kept'));
  const loaded = store.fetchMoreListsForCategory('Books');
  await waitFor(() => expect(held()).toEqual(['kept', 'deleted']));
  respond();
  await loaded;
  expect(held()).toEqual(['kept']);
  fetch.mockRestore();
});

test('adds a new list once the server has created it, but not after a failure', async () => {
  fakeServer({ list: list() }, REFUSED);
  const dune: Item = { title: 'Dune', thirdPartyId: 'dune', categories: ['Books'] };
  expect(await store.createListWithItems({ title: 'Rainy days' }, [dune])).toMatchObject({ _id: 'l1' });
  const onError = jest.fn();
  expect(await store.createListWithItems({ title: 'Other days' }, [dune], onError)).toBeNull();
  expect(onError).toHaveBeenCalledWith(REFUSED.error);
  expect([held(), itemStore.getItem(dune)?.belongsToLists]).toEqual([['l1'], ['l1']]);
  expect(store.creatingList).toBe(false);
});

test('lets the user create a proposed list again after deleting it, even after a restart', async () => {
  fakeServer({});
  store.updateSparks('s1', 'l1');
  lists.upsert(list({ owner: 'ann' }));
  void store.deleteList(list());
  await settled();
  expect([store.sparks, await CacheManager.getItemWithPromise(CACHE.USER_SPARKS)]).toEqual([[], []]);
});

test("doesn't keep claimed proposals for the next user", () => {
  fakeServer({});
  store.updateSparks('s1', 'l1');
  expect(store.sparks).toEqual([{ sparkId: 's1', listId: 'l1' }]);
  store.reset();
  expect(store.sparks).toEqual([]);
});

test('keeps the saves and claimed proposals that another browser tab has stored', async () => {
  CacheManager.setItem('followedListsDates', { there: '2026-01-01' });
  CacheManager.setItem(CACHE.USER_SPARKS, [{ sparkId: 'there', listId: 'l0' }]);
  fakeServer({ list: list() }, {});
  await store.followList(list());
  store.updateSparks('here', 'l1');
  const stored = await CacheManager.getItemWithPromise<object>('followedListsDates');
  expect(Object.keys(stored ?? {})).toEqual(['there', 'l1']);
  expect(await CacheManager.getItemWithPromise(CACHE.USER_SPARKS)).toHaveLength(2);
});

test('keeps the loaded lists when a page fails, reports the error and retries that page', async () => {
  const page = { lists: [list()], before: '2026-01-01' };
  const asked = fakeServer(page, REFUSED, { lists: [list({ _id: 'l2' })] });
  for (const [ids, error] of [
    [['l1'], null],
    [['l1'], REFUSED.error],
    [['l1', 'l2'], null],
  ] as const) {
    await store.fetchMoreListsForCategory('Books');
    const feed = store.feedOf('Books');
    expect([feed.rows.map(({ _id }) => _id).sort(), feed.error]).toEqual([ids, error]);
  }
  expect(asked.slice(1).map(({ path }) => path.includes('before=2026-01-01'))).toEqual([true, true]);
  expect(store.canLoadMoreListsForCategory('Books')).toBe(false);
});
