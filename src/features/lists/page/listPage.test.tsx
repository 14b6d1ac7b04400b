import { act, renderHook } from '@testing-library/react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { itemRecords } from '@/records/items/records';
import { lists, resetRecords } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { useLinkedComment } from './useLinkedComment';
import { countLabel, useListLabels } from './useListLabels';
import { useListPage, useWholeList, type ListPageProps } from './useListPage';
import { useLiveRatings } from './useLiveRatings';

const film = (_id: string, more: object = {}) => ({
  _id,
  thirdPartyId: _id,
  title: _id,
  categories: ['Movies'],
  ...more,
});
const list: List = { _id: 'l1', title: 'Rainy days', owner: 'ben', items: [film('a'), film('b')] };
const wrapper = StoreProvider;

beforeEach(() => {
  resetRecords();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test('reloads a list once for all items that were added while it was loading', async () => {
  let answer = (_reply: object) => {};
  const slow = new Promise<object>((resolve) => (answer = resolve));
  const asked = fakeServer(slow, { list: { ...list, items: [film('a'), film('b'), film('c')] } });
  const { result } = renderHook(() => useWholeList({ listId: 'l1' }), { wrapper });
  act(() => {
    for (let at = 0; at < 3; at += 1)
      EventEmitterManager.emit('l1', Constants.LIST_EVENTS.ITEM_ADDED_TO_LIST, film('c') as Item);
  });
  expect(asked).toHaveLength(1);
  answer({ list });
  await act(settled);
  await act(settled);
  expect(asked).toHaveLength(2);
  expect(result.current.known?.items).toHaveLength(3);
});

test('finds out why a list was removed while it was open', async () => {
  const refusal = { code: 1, message: 'It is private' };
  fakeServer({ list }, { error: refusal });
  const { result, rerender } = renderHook(() => useWholeList({ listId: 'l1' }), { wrapper });
  await act(settled);
  lists.remove('l1');
  rerender({});
  await act(settled);
  expect([result.current.known, result.current.feed.error]).toEqual([undefined, refusal]);
});

test('hides a stored list that the server refuses, but shows it without a connection', async () => {
  lists.upsert(list);
  fakeServer({ error: { message: 'No connection' } }, { error: { code: 1, message: 'It is private' } }, { list });
  const { result } = renderHook(() => useWholeList({ listId: 'l1' }), { wrapper });
  const shown = [];
  for (let loads = 0; loads < 3; loads += 1) {
    if (loads) act(result.current.feed.refresh);
    await act(settled);
    shown.push(result.current.known?.title);
  }
  expect(shown).toEqual(['Rainy days', undefined, 'Rainy days']);
});

test("shows the server's version of a list after the user has added an item", async () => {
  const added = film('c', { belongsToLists: ['l1'] });
  const tip = { _id: 't1', comment: 'Watch it last' };
  fakeServer({ list }, { item: added }, { item: added }, { list: { ...list, items: [{ ...added, listTip: tip }] } });
  const { result } = renderHook(() => ({ whole: useWholeList({ listId: 'l1' }), stores: useStores() }), { wrapper });
  await act(settled);
  await act(async () => {
    result.current.stores.listStore.addItemToList(film('c') as Item, list);
    await settled();
  });
  await act(settled);
  expect(result.current.whole.known?.items).toMatchObject([{ _id: 'c', listTip: tip }]);
});

test('sorts a live list by number of ratings and keeps the order of ties', async () => {
  const items = [film('a', { totalRecommendations: 1 }), film('b'), film('c', { totalRecommendations: 4 }), film('d')];
  fakeServer({ list: { ...list, live: true, items } });
  const navigation = { addListener: () => () => {}, isFocused: () => false };
  const props = { navigation, route: { key: 'k', name: 'ListDetail', params: { listId: 'l1' } } };
  const { result } = renderHook(
    () => {
      const whole = useWholeList({ listId: 'l1' });
      return useListPage(whole.known ?? list, whole, props as unknown as ListPageProps);
    },
    { wrapper },
  );
  await act(settled);
  expect(result.current.items.rows.map(({ _id }) => _id)).toEqual(['c', 'a', 'b', 'd']);
  expect(result.current.votes).toBe(5);
});

const said: List = {
  ...list,
  comments: [{ _id: 'c1', archived: false, replies: [{ _id: 'c2', archived: false }] }],
  items: [film('a'), film('b', { comments: ['c3'] })],
};

test.each([
  ['a comment on the list', 'c1', undefined],
  ['a reply to a comment on the list', 'c2', undefined],
  ['a comment on an item', 'c3', 'b'],
  ['a reply to a comment on an item', 'c4', 'b'],
])('finds the list or item that %s belongs to', async (_what, id, item) => {
  fakeServer({ comment: { _id: 'c4', commentType: 'reply', commentedOnObject: 'c3' } });
  const { result } = renderHook(() => useLinkedComment(said, true, id));
  await act(settled);
  expect([result.current?.commentId, result.current?.item?._id]).toEqual([id, item]);
});

test('counts the items, and the comments on the list and on its items', () => {
  const { result } = renderHook(() => useListLabels(said), { wrapper });
  expect(result.current).toEqual(['2 Items', '3 Comments']);
  // A card includes only some items of a long list.
  act(() => void lists.upsert({ ...said, itemsCount: 40 }));
  expect(renderHook(() => useListLabels(said), { wrapper }).result.current[0]).toBe('40 Items');
  expect([0, 1, 1500].map((count) => countLabel(count, 'Item'))).toEqual(['Items', '1 Item', '1.5K Items']);
});

test('updates the total and the order of a live list after ratings, and loads similar items once', async () => {
  jest.useFakeTimers();
  const asked = fakeServer({ results: [film('d')] });
  itemRecords.populateItemMap([film('a', { recommended: true })]);
  const rated = film('a', { totalRecommendations: 2, userLikes: [{ _id: 'ann' }, { _id: 'ben' }] });
  const { result } = renderHook(() => useLiveRatings([rated, film('b', { totalRecommendations: 1 }), film('c')]), {
    wrapper,
  });
  const shown = () => [result.current.items.map(({ _id }) => _id).join(''), result.current.total.votes];
  const report = (id: string, change: object) =>
    act(async () => {
      result.current.onItemUpdate(change, film(id));
      await jest.advanceTimersByTimeAsync(1000);
    });
  await report('a', { recommended: true, disliked: true });
  expect(shown()).toEqual(['abc', 2]);
  expect(result.current.items[0]?.userLikes).toEqual([{ _id: 'ben' }]);
  expect(asked).toHaveLength(0);
  await report('c', { recommended: true });
  await report('c', { recommended: true, bookmarked: true });
  await report('b', { recommended: true });
  expect(shown()).toEqual(['bac', 4]);
  expect(asked).toHaveLength(1);
  expect([result.current.actedOn?._id, result.current.similarItems.length]).toEqual(['c', 1]);
  jest.useRealTimers();
});
