import type { Item } from '@/core/types';
import { newPhone, phone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/files', () => jest.requireActual('@/test/phone'));
jest.mock('@/core/analytics', () => ({ track: (name: string) => mockTrack(name) }));
const mockTrack = jest.fn();

const FILE = '/documents/appdata/items_v2.txt';

async function start(userId = 'ann') {
  jest.resetModules();
  const { ItemCacheHelper: cache } = require('./ItemCacheHelper') as typeof import('./ItemCacheHelper');
  const { CacheManager: store } =
    require('@/session/cache/CacheManager') as typeof import('@/session/cache/CacheManager');
  const { session } = require('@/session/session') as typeof import('@/session/session');
  session.setUser({ _id: userId });
  store.setItem('user', session.user);
  await new Promise<void>((done) => void cache.setup(done));
  return { cache, store };
}

const book = (thirdPartyId: string, fields: Item = {}): Item => ({ thirdPartyId, categories: ['Books'], ...fields });
const at = (hour: number) => `2026-05-01T${String(hour).padStart(2, '0')}:00:00.000Z`;

beforeEach(() => {
  newPhone();
  mockTrack.mockClear();
});

test('merges several writes and restores them after a restart', async () => {
  const first = await start();
  expect(first.cache.hasLoaded()).toBe(false);
  await first.cache.updateItemCacheWithItems([book('1', { rating: 4, title: 'One' }), book('2')]);
  const change = book('1', { rating: null, createDate: at(1), bookmarked: true });
  await first.cache.updateItemCacheWithItems([change, book('3')]);
  expect(change.createDate).toBe(at(1));
  expect(first.cache.getCachedItem('Books_1')).toBeNull();

  const { cache } = await start();
  expect(cache.hasLoaded()).toBe(true);
  expect(cache.getAllCachedItems().map((item) => item.thirdPartyId)).toEqual(['1', '2', '3']);
  expect(cache.getCachedItem('Books_1')).toEqual(book('1', { rating: 4, title: 'One', bookmarked: true }));
});

test.each([
  ['truncated after a line', (text: string) => text.slice(0, text.lastIndexOf('\n'))],
  ['truncated within a line', (text: string) => text.slice(0, -20)],
  ['corrupt in the middle', (text: string) => text.slice(0, -300) + 'xxxx' + text.slice(-296)],
  ['not an item file', () => 'garbage'],
])('treats a file that is %s as missing, so that everything is fetched again', async (_name, spoil) => {
  const first = await start();
  first.store.setItem('userFullItemsLoadFlag', true);
  const items = Array.from({ length: 250 }, (_, index) => book(String(index), { lastUpdateDate: at(9) }));
  await first.cache.updateItemCacheWithItems(items);
  phone.files.set(FILE, spoil(phone.files.get(FILE)!));
  const { cache } = await start();
  expect([cache.getAllCachedItems(), cache.hasLoaded(), await cache.getLastItemCacheDate()]).toEqual([[], false, null]);
});

test('fetches changes since the last successful write, not since a failed one', async () => {
  const first = await start();
  await first.cache.updateItemCacheWithItems([book('1', { lastUpdateDate: at(9) })], at(10));
  expect(await (await start()).cache.getLastItemCacheDate()).toBeNull();
  const second = await start();
  second.store.setItem('userFullItemsLoadFlag', true);
  expect(await second.cache.getLastItemCacheDate()).toBe(at(10));
  phone.full = true;
  await second.cache.updateItemCacheWithItems([book('2')], at(12));
  expect(mockTrack).toHaveBeenLastCalledWith('Error Saving Item Cache');
  phone.full = false;
  const third = await start();
  expect(await third.cache.getLastItemCacheDate()).toBe(at(10));
  third.cache.loadSessionItemsIntoMap([book('3', { lastUpdateDate: at(11) })]);
  expect(await third.cache.getLastItemCacheDate()).toBe(at(11));
});

test('cancels running and queued writes on sign-out', async () => {
  const { cache, store } = await start();
  const writes = [cache.updateItemCacheWithItems([book('1')]), cache.updateItemCacheWithItems([book('2')])];
  await new Promise(setImmediate);
  cache.reset();
  await Promise.all(writes);
  await cache.updateItemCacheWithItems([book('of the next')]);
  expect((await start()).cache.getAllCachedItems()).toEqual([book('of the next')]);
  expect(await store.getItemWithPromise('lastItemSuccesfulSave')).not.toBeNull();
});

test("ignores another user's file", async () => {
  await (await start('ann')).cache.updateItemCacheWithItems([book('1')]);
  expect((await start('bob')).cache.hasLoaded()).toBe(false);
});

test('reads and writes 10,000 items without blocking the main thread', async () => {
  const first = await start();
  const text = 'A long road through a small country. '.repeat(8);
  const items = Array.from({ length: 10_000 }, (_, index) =>
    book(String(index), {
      description: text + Math.sin(index),
      lastUpdateDate: at(9),
      tags: [String(Math.cos(index))],
    }),
  );
  /** Returns the longest time that the main thread was blocked, in milliseconds. */
  const longestStop = async (work: () => Promise<unknown>) => {
    let longest = 0;
    let before = performance.now();
    const timer = setInterval(() => {
      longest = Math.max(longest, performance.now() - before);
      before = performance.now();
    }, 1);
    await work();
    clearInterval(timer);
    return longest;
  };
  const writing = await longestStop(() => first.cache.updateItemCacheWithItems(items));
  const { cache } = await start('nobody yet');
  first.store.setItem('user', { _id: 'ann' });
  await first.store.getItemWithPromise('user');
  const reading = await longestStop(() => new Promise<void>((done) => void cache.setup(done)));
  expect(cache.getAllCachedItems()).toHaveLength(10_000);
  expect(Math.max(writing, reading)).toBeLessThan(250); // 13 ms on an idle machine, up to 100 ms on a busy one; 400 ms without chunking
});
