import { onboardingEvents } from '@/analytics/events/onboarding';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ItemService } from '../ItemService';
import { serviceHooks } from '../serviceHooks';

const emit = jest.spyOn(EventEmitterManager, 'emit');
const todayUnlocked = jest.spyOn(onboardingEvents, 'todayUnlocked');
const showUnlocked = jest.spyOn(serviceHooks, 'showUnlockedCategory');
const dune: Item = { title: 'Dune', thirdPartyId: 7, thirdPartyProvider: 'Google Books', categories: ['Books'] };

beforeEach(() => {
  jest.clearAllMocks();
  itemRecords.reset();
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each([
  [null, ''],
  [dune, 'Google_Books_7_Books'],
  [{ ...dune, thirdPartyProvider: 'A B C', categories: [] }, 'A_B C_7_Misc'],
  [{ _id: 'x', createDate: '2026' }, 'x_2026_Misc'],
  [{ thirdPartyId: 1, categories: [''] }, 'CUSTOM_1_Misc'],
])('maps %j to the event name "%s"', (item, name) => {
  expect(ItemService.itemKey(item)).toBe(name);
});

test('sends only the changed states, and calls back before it emits the event', async () => {
  itemRecords.addItemToMap({ ...dune, recommended: true, rating: 4 });
  const asked = fakeServer({ item: { ...dune, _id: 'i1', bookmarked: true } });
  const done = jest.fn(() => expect(emit).not.toHaveBeenCalled());
  ItemService.bookmark({ thirdPartyId: '7', categories: ['Books'] }, done);
  await settled();
  expect(asked[0]?.body).toEqual({
    item: { ...dune, bookmarked: true, inProgress: false, doneIt: false, sourceUser: 'ann' },
  });
  expect(done).toHaveBeenCalledWith(undefined, expect.objectContaining({ _id: 'i1', bookmarked: true, rating: 4 }));
  expect(emit).toHaveBeenCalledWith(null, 'Google_Books_7_Books');
  expect(ItemService.countSavesByCategory()).toEqual({ watch: 0, book: 1, podcast: 0 });
});

test('sends a date only for a title that the user finishes again', async () => {
  const doneItDate = '2019-03-01T00:00:00.000Z';
  itemRecords.addItemToMap({ ...dune, _id: 'i1', bookmarked: true, doneItDate });
  const asked = fakeServer({ item: dune }, { item: dune });
  ItemService.markDisliked(dune);
  ItemService.markDone(dune);
  await settled();
  const dates = asked.map(({ body }) => (body as { item: Item }).item.doneItDate);
  expect([dates[0], dates[1]! > doneItDate]).toEqual([undefined, true]);
});

test('keeps the latest state if the response to an earlier change arrives late', async () => {
  let respond = () => {};
  const older = new Promise<object>((resolve) => (respond = () => resolve({ item: { ...dune, bookmarked: false } })));
  fakeServer(older, { item: { ...dune, _id: 'i1', bookmarked: true } });
  ItemService.create(dune);
  ItemService.bookmark(dune);
  await settled();
  respond();
  await settled();
  expect(itemRecords.getItem(dune)).toMatchObject({ _id: 'i1', bookmarked: true });
});

test('emits the event even if the callback throws', async () => {
  fakeServer({ item: dune });
  ItemService.bookmark(dune, () => {
    throw new Error('in the screen');
  });
  await settled();
  expect(emit).toHaveBeenCalledWith(null, 'Google_Books_7_Books');
});

test('neither calls back nor stores anything after sign-out', async () => {
  fakeServer({ item: dune });
  const done = jest.fn();
  ItemService.create(dune, done);
  session.end();
  await settled();
  expect(done).not.toHaveBeenCalled();
  expect(itemRecords.itemsMap.size).toBe(0);
  expect(emit).not.toHaveBeenCalled();
});

test('sends quick changes in order and rolls back only the rejected one', async () => {
  itemRecords.addItemToMap({ ...dune, _id: 'i1' });
  const asked = fakeServer({ error: { message: 'Not now.' } }, { item: { ...dune, _id: 'i1', disliked: true } });
  const done = jest.fn();
  const marks = () => [itemRecords.getItem(dune)?.bookmarked, itemRecords.getItem(dune)?.disliked].map(Boolean);
  ItemService.bookmark(dune, done);
  ItemService.markDisliked(dune);
  expect([marks(), asked.length]).toEqual([[true, true], 1]);
  await settled();
  expect([marks(), asked.length]).toEqual([[false, true], 2]);
  expect(done).toHaveBeenCalledWith({ message: 'Not now.' }, undefined);
});

describe('unlocking a category with enough recommendations', () => {
  const film = (id: number): Item => ({ thirdPartyId: id, categories: ['Movies'], doneIt: true, recommended: true });

  beforeEach(() => {
    session.appConfig = { pick5Items: { 'TV & Movies': '2' as unknown as number } };
    itemRecords.addItemToMap(film(1));
  });

  test.each([
    ['counts movies and shows together', 'recommend', {}, [['item.RECOMEND_MINIMUM_MET', 'screenplay']]],
    ['does nothing if the category is already unlocked', 'recommend', { Movies: {} }, []],
    ['leaves unlocking to the page where the user picks titles', 'recommendUnrated', {}, []],
  ] as const)('%s', async (_, write, interestProfile, unlocked) => {
    session.setUser({ _id: 'ann', interestProfile });
    const isPick = write === 'recommendUnrated';
    fakeServer({ item: { ...film(2), doneIt: !isPick, fromRecSelection: isPick } }, { user: { _id: 'ann' } });
    ItemService[write](film(2));
    await settled();
    expect(emit.mock.calls.map(([, ...event]) => event).filter(([name]) => name.startsWith('item.'))).toEqual(unlocked);
    expect(todayUnlocked).toHaveBeenCalledTimes(unlocked.length);
    expect(showUnlocked.mock.calls).toEqual(unlocked.map(() => ['Movies']));
  });
});

test.each([
  [
    'a list without an id',
    (done: jest.Mock) => ItemService.addToList('i1', undefined, done),
    'itemId and listId required',
  ],
  ['an unknown item', (done: jest.Mock) => ItemService.unrecommend(dune, done), "Item doesn't belong to user"],
  [
    'an empty selection',
    (done: jest.Mock) => ItemService.batchAddToList([], 'Books', 'l1', done),
    'thirdPartyIds required',
  ],
  ['a missing category', (done: jest.Mock) => ItemService.batchAddToList([], '', '', done), 'category required'],
])('sends nothing for %s', (_, call, message) => {
  const asked = fakeServer();
  const done = jest.fn();
  call(done);
  expect(done).toHaveBeenCalledWith(expect.objectContaining({ message }), null);
  expect(asked).toEqual([]);
});

test("doesn't send an update for an item without an id", async () => {
  const asked = fakeServer();
  const done = jest.fn();
  ItemService.unbookmark(dune, done);
  await settled();
  expect(asked).toEqual([]);
  expect(done.mock.calls[0]?.[0]).toBeInstanceOf(Error);
});
