import type { KeyEvent } from '@/core/events';
import { newPhone, phone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/core/analytics', () => ({ track: (...call: unknown[]) => mockTrack(...call) }));
const mockTrack = jest.fn();

/** Simulates an app start. */
function start() {
  jest.resetModules();
  const { CacheManager } = require('./CacheManager') as typeof import('./CacheManager');
  const { session } = require('../session') as typeof import('../session');
  const bus = require('@/core/EventEmitterManager') as typeof import('@/core/EventEmitterManager');
  const setup = () => new Promise<void>((done) => void CacheManager.setup(done));
  const read = (key: string) => CacheManager.getItemWithPromise(key);
  return { cache: CacheManager, session, bus: bus.EventEmitterManager, setup, read };
}

const evening = new Date(2026, 4, 31, 20, 0, 0);

beforeEach(() => {
  newPhone();
  mockTrack.mockClear();
  jest.useFakeTimers({ now: evening, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate', 'performance'] });
});
afterEach(() => jest.useRealTimers());

test('expires a value with an end-of-day token at midnight, even after a restart or another write', async () => {
  const first = start();
  first.cache.setItemWithToken('quiz', { a: 1 }, first.cache.getEndOfDayToken());
  first.cache.setItem('quiz', { a: 2 });
  expect(await first.read('quiz')).toEqual({ a: 2 });

  jest.setSystemTime(new Date(2026, 5, 1, 0, 0, 0));
  const next = start();
  expect(await next.read('quiz')).toBeNull();
  expect(await next.cache.getAllCacheKeys()).not.toContain('quiz');
});

test.each([
  ['no date', {}, 'kept'],
  ['an invalid date', { expireDate: 'soon' }, null],
  ['the current time', { expireDate: evening.toISOString() }, 'kept'],
  ['a date in the past', { expireDate: new Date(+evening - 1).toISOString() }, null],
])('returns a value unless its token has expired: %s', async (_name, token, value) => {
  const { cache, read } = start();
  cache.setItemWithToken('key', 'kept', token);
  expect(await read('key')).toBe(value);
});

test('keeps the tokens that another browser tab has stored', async () => {
  const [tab, other] = [start(), start()];
  await Promise.all([tab.setup(), other.setup()]);
  tab.cache.setItemWithToken('trending', 1, tab.cache.getEndOfDayToken());
  await tab.read('trending');
  other.cache.setItemWithToken('quiz', 2, other.cache.getEndOfDayToken());
  await other.read('quiz');

  jest.setSystemTime(new Date(2026, 5, 1, 12));
  expect(await start().read('trending')).toBeNull();
});

test('keeps the drafts and completed hints of another browser tab', async () => {
  const openTab = async () => {
    const { cache, session } = start();
    session.begin('token');
    const { drafts } = require('../drafts') as typeof import('../drafts');
    const { stageList } = require('../stages/stageList') as typeof import('../stages/stageList');
    await Promise.all([drafts.restore(), stageList.load()]);
    return { drafts, stageList, written: () => cache.getAllCacheKeys() };
  };
  const [tab, other] = [await openTab(), await openTab()];
  tab.drafts.save('review', { text: 'A long one' });
  tab.drafts.store();
  tab.stageList.complete('hint');
  await tab.written();
  other.drafts.save('comment', { text: 'Yes' });
  other.drafts.store();
  other.stageList.complete('tip');
  await other.written();

  const { drafts, stageList } = await openTab();
  expect([drafts.get('review')?.text, drafts.get('comment')?.text]).toEqual(['A long one', 'Yes']);
  expect([stageList.isComplete('hint'), stageList.isComplete('tip')]).toEqual([true, true]);

  tab.drafts.discard('review');
  tab.drafts.store();
  await tab.written();
  drafts.save('comment', { text: 'Yes, please' });
  await drafts.restore();
  expect([drafts.get('review')?.text, drafts.get('comment')?.text]).toEqual([undefined, 'Yes, please']);
});

test('keeps the stored tokens when a new one is set before they are loaded', async () => {
  const first = start();
  first.cache.setItemWithToken('old', 1, first.cache.getEndOfDayToken());
  await first.read('old');

  const next = start();
  next.cache.setItemWithToken('new', 2, next.cache.getEndOfDayToken());
  await next.setup();
  jest.setSystemTime(new Date(2026, 5, 1, 12));
  expect([await next.read('old'), await next.read('new')]).toEqual([null, null]);
});

test('rejects and reports a Today feed without a token', async () => {
  const { cache, read } = start();
  cache.setItem('todayFeed_Books', { data: [] });
  expect(await read('todayFeed_Books')).toBeNull();
  expect(mockTrack).toHaveBeenCalledWith('Found Stale Key: Missing Token', {
    Key: 'todayFeed_Books',
    Token: undefined,
  });
  cache.setItemWithToken('todayFeed_Books', { data: [] }, cache.getEndOfDayToken());
  expect(await read('todayFeed_Books')).toEqual({ data: [] });
});

test.each([
  ['recentlyChangedItems', [null]],
  ['recentlyChangedItems', { 'Movies-1': null }],
  ['user', 'ann'],
  ['https://korvanta.example/api/feed/discovery/trending/items', { title: 'Trending', data: [{}, null] }],
  ['todayActiveCategories', { Books: true }],
  ['arcade.acted', { date: 5 }],
])('ignores corrupt data: %s = %j', async (key, damaged) => {
  const { cache, read } = start();
  cache.setItem(key, damaged);
  expect(await read(key)).toBeNull();
});

test('emits an event before storing a value, and reports a full store once', async () => {
  const { cache, bus, read } = start();
  const heard = jest.fn();
  bus.addListener(null, 'key' as KeyEvent, heard);
  phone.full = true;
  cache.setItem('key', { a: 1 });
  cache.setItem('key', { a: 2 });
  expect(heard.mock.calls).toEqual([[[{ a: 1 }]], [[{ a: 2 }]]]);
  expect(await read('key')).toBeNull();
  expect(mockTrack.mock.calls.map(([name]) => name)).toEqual(['CacheManager Error']);
});

test('keeps the named keys in a bulk removal, and everything that is written afterwards', async () => {
  const { cache, read } = start();
  for (const key of ['authToken', 'user', 'a', 'b']) cache.setItemWithToken(key, key, cache.getEndOfDayToken());
  void cache.removeAllItemsExcept(['a']);
  cache.setItem('authToken', 'of the next user');
  expect(await read('authToken')).toBe('of the next user');
  expect((await cache.getAllCacheKeys()).sort()).toEqual(['a', 'authToken', 'cacheManagerTokenMapKey']);
  expect(Array.from(phone.secrets.keys())).toEqual(['authToken']);
  expect(JSON.parse(phone.plain.get('cacheManagerTokenMapKey')!)).toHaveLength(1);
});

test('never writes the token or the user to the plain store, and ignores both after a reinstallation', async () => {
  const { cache, read } = start();
  cache.setItem('authToken', 'secret-1');
  cache.setItem('user', { _id: 'ann', googleToken: 'secret-2' });
  expect(await read('authToken')).toBe('secret-1');
  expect(JSON.stringify(Array.from(phone.plain))).not.toContain('secret-');
  phone.plain.clear(); // uninstalling clears this store but not the keychain
  expect(await start().read('authToken')).toBeNull();
});

describe('cache before network', () => {
  const tutorial = { data: [{ type: 'tutorial' }] };
  const feed = { data: [{ type: 'tutorial' }, { type: 'item' }] };

  test.each([
    ['a feed with content', feed, feed, true],
    ['a feed with tutorials only', tutorial, 'fresh', false],
    ['an empty feed', { data: [] }, 'fresh', false],
    ['a missing feed', null, 'fresh', false],
  ])('only sends a request if the cache has no content: %s', async (_name, kept, value, fromCache) => {
    const { cache } = start();
    if (kept) cache.setItem('feed', kept);
    const fetch = jest.fn((done) => done(null, 'fresh'));
    const result = await new Promise((done) => cache.getItemOrFetchNewData('feed', (...all) => done(all), fetch));
    expect(result).toEqual([null, value, fromCache]);
    expect(fetch).toHaveBeenCalledTimes(fromCache ? 0 : 1);
  });

  test('calls back once with the cached value and stores the fresh one for next time', async () => {
    const { cache, read } = start();
    cache.setItem('asks', ['old']);
    const callback = jest.fn();
    await new Promise<void>((done) =>
      cache.getItemAndFetchNewData('asks', callback, (finish) => {
        finish(null, ['new']);
        done();
      }),
    );
    expect(callback.mock.calls).toEqual([[null, ['old']]]);
    expect(await read('asks')).toEqual(['new']);
  });

  test('replaces a cached value that makes its screen throw', async () => {
    const { cache, read } = start();
    cache.setItem('asks', ['broken']);
    const fail = () => {
      throw new Error('in the screen');
    };
    await new Promise<void>((done) =>
      cache.getItemAndFetchNewData('asks', fail, (finish) => {
        finish(null, ['new']);
        done();
      }),
    );
    expect(await read('asks')).toEqual(['new']);
  });

  test('neither caches a response that arrives after sign-out nor passes it on', async () => {
    const { cache, session, read } = start();
    const callback = jest.fn();
    await new Promise<void>((done) =>
      cache.getItemAndFetchNewData('asks', callback, (finish) => {
        session.end();
        finish(null, ['of who has left']);
        done();
      }),
    );
    expect(callback).not.toHaveBeenCalled();
    expect(await read('asks')).toBeNull();
  });
});
