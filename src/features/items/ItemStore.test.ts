import { autorun } from 'mobx';
import type { Item } from '@/core/types';
import { undoRecord } from '@/records/items/undoRecord';
import { newPhone, phone } from '@/test/phone';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/secretStore', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/files', () => jest.requireActual('@/test/phone'));
jest.mock('@/platform/http', () => ({
  http: { send: (url: string, init: RequestInit) => mockServer(url, init), isOffline: () => true },
}));
jest.mock('@/platform/startPicture', () => ({ startPicture: { hasLeft: Promise.resolve() } }));
jest.mock('@/platform/dialogs', () => ({ dialogs: { alert: (...said: unknown[]) => mockAlert(...said) } }));
const mockAlert = jest.fn();

/** A fake server with one record per item. */
const server = {
  items: new Map<string, Item>(),
  asked: [] as string[],
  /** If set, responses wait here until the test sends them. */
  held: null as (() => void)[] | null,
  refuse: false,
  down: false,
  clock: 0,
};
const now = () => new Date(Date.UTC(2026, 4, 1) + ++server.clock * 1000).toISOString();
const keyOf = (item: Item) => `${item.categories?.[0]}_${item.thirdPartyId}`;

function change(key: string, fields: Item) {
  const before = server.items.get(key) ?? { _id: `id-${key}`, createDate: now(), rating: null };
  const item = { ...before, ...fields, lastUpdateDate: now() };
  server.items.set(key, item);
  return { item };
}

function reply(path: string, query: URLSearchParams, body: { item?: Item }): object {
  if (server.refuse) return { error: { code: 1000, message: 'Not today.' } };
  if (path.includes('/allitems/')) {
    const after = query.get('after') ?? '';
    return { items: Array.from(server.items.values()).filter((item) => item.lastUpdateDate! >= after) };
  }
  if (path.endsWith('/create/v2')) {
    const { rating } = body.item!;
    return change(keyOf(body.item!), { ...(rating && { recommended: rating >= 4 }), ...body.item });
  }
  const own = Array.from(server.items.values()).find((item) => path.endsWith(`/${item._id}`));
  if (!own) return {};
  if (path.includes('/clear/rating/')) return change(keyOf(own), { rating: null, recommended: false });
  if (path.includes('/rating-and-comment/')) return change(keyOf(own), { ...nothing, rating: null });
  return {};
}

async function mockServer(address: string, { body, method }: RequestInit) {
  const url = new URL(address, 'http://host');
  const after = url.searchParams.get('after');
  server.asked.push(`${method} ${url.pathname.replace('/api', '')}${after ? ' changes' : ''}`);
  if (server.held) await new Promise<void>((answer) => server.held!.push(answer));
  if (server.down) throw new TypeError('Failed to fetch');
  const answer = reply(url.pathname, url.searchParams, body ? JSON.parse(String(body)) : {});
  return { status: 200, headers: new Headers(), json: async () => structuredClone(answer) };
}

const nothing = { bookmarked: false, inProgress: false, doneIt: false };
const dune: Item = { thirdPartyId: '7', categories: ['Books'], title: 'Dune' };
const emma: Item = { thirdPartyId: 8, categories: ['Books'], title: 'Emma' };

/** Starts the app on the same simulated phone, with the data that earlier starts have stored. */
async function start(userId = 'ann') {
  jest.resetModules();
  const { ItemStore } = require('./ItemStore') as typeof import('./ItemStore');
  const store = new ItemStore();
  const { ItemCacheHelper: file } =
    require('@/records/items/ItemCacheHelper') as typeof import('@/records/items/ItemCacheHelper');
  const { CacheManager: cache } =
    require('@/session/cache/CacheManager') as typeof import('@/session/cache/CacheManager');
  const { session } = require('@/session/session') as typeof import('@/session/session');
  const { processState } = require('@/session/processState') as typeof import('@/session/processState');
  const { EventEmitterManager: bus } =
    require('@/core/EventEmitterManager') as typeof import('@/core/EventEmitterManager');
  const said: string[] = [];
  bus.addListener(null, 'showToast', ([toast]) => said.push((toast as { bodyText: string }).bodyText));
  const ready = jest.fn();
  bus.addListener(null, 'global.initialItemsReceived', ready);

  const signIn = async (_id: string) => {
    session.begin(_id);
    session.setUser({ _id });
    cache.setItem('user', { _id });
  };
  const signOut = () => {
    file.reset();
    session.end();
    processState.initialItemsReceived = false;
    cache.removeAllItemsExcept([]);
    bus.emit(null, 'loggedOut');
  };
  await signIn(userId);
  await new Promise<void>((done) => void file.setup(done));
  return { store, said, ready, signIn, signOut };
}

const quiet = async () => {
  for (let turn = 0; turn < 200; turn++) await new Promise(setImmediate);
};
/** Waits long enough for pending frames and file operations. */
const settled = async () => {
  await quiet();
  await new Promise((done) => setTimeout(done, 150));
  await quiet();
};
const answerOne = async () => {
  server.held!.shift()!();
  await quiet();
};
const stateOf = (item?: Item | null) =>
  [item?.bookmarked && 'saved', item?.inProgress && 'started', item?.doneIt && 'done', item?.rating]
    .filter(Boolean)
    .join(' ');

beforeEach(() => {
  newPhone();
  mockAlert.mockClear();
  server.items.clear();
  Object.assign(server, { asked: [], held: null, refuse: false, down: false });
});

type Store = Awaited<ReturnType<typeof start>>['store'];
const taps = {
  save: (store: Store) => store.bookmark(dune),
  begin: (store: Store) => store.markInProgress(dune),
  finish: (store: Store) => store.markDone(dune),
  rate: (store: Store) => store.addRating(dune, 3),
  unrate: (store: Store) => store.clearItemRating(dune),
  remove: (store: Store) => store.removeFromMyStuff(dune),
  clear: (store: Store) => store.clearItem(dune),
};

describe('quick taps', () => {
  test.each([
    [
      ['save', 'finish', 'save'],
      ['saved', 'done', 'saved'],
    ],
    [
      ['rate', 'unrate', 'begin'],
      ['done 3', 'done', 'started'],
    ],
    [
      ['save', 'remove', 'rate'],
      ['saved', '', 'done 3'],
    ],
    [
      ['rate', 'clear', 'save'],
      ['done 3', '', 'saved'],
    ],
    [
      ['rate', 'save', 'clear'],
      ['done 3', 'saved 3', ''],
    ],
  ] as [(keyof typeof taps)[], string[]][])(
    'displays the new state immediately after each of %j, and ends with the last one on both the device and the server',
    async (names, shown) => {
      const { store, said } = await start();
      server.held = [];
      const seen = names.map((name) => {
        taps[name](store);
        return stateOf(store.getItem(dune));
      });
      expect(seen).toEqual(shown);
      await quiet();
      while (server.held.length) {
        expect(server.held).toHaveLength(1); // never two concurrent requests for one item
        await answerOne();
        expect(stateOf(store.getItem(dune))).toBe(shown.at(-1)); // an outdated response is never displayed
      }
      expect(stateOf(server.items.get('Books_7'))).toBe(shown.at(-1));
      expect(store.getItemsForCategory('Books')).toHaveLength(shown.at(-1) ? 1 : 0);
      expect(store.getItem(dune)).toEqual(expect.objectContaining({ lastUpdateDate: expect.any(String) }));
      expect(said).toEqual([]);
    },
  );

  test('rolls back a rejected change but keeps later ones', async () => {
    const { store, said } = await start();
    store.addRating(dune, 3);
    await quiet();
    server.held = [];
    store.bookmark(dune);
    store.clearItemRating(dune);
    server.refuse = true;
    await quiet();
    await answerOne();
    expect([stateOf(store.getItem(dune)), said]).toEqual(['done', ['Not today.']]);
    expect(store.getItemsForCategoryAndAction('Books', 'doneIt')).toEqual([store.getItem(dune)]);
    server.refuse = false;
    await answerOne();
    expect(stateOf(store.getItem(dune))).toBe('done');
    expect(stateOf(server.items.get('Books_7'))).toBe('done');
  });

  test('rolls back a rejected rating, even if the user has written a review in the meantime', async () => {
    const { store } = await start();
    store.bookmark(dune);
    await quiet();
    server.held = [];
    store.addRating(dune, 2);
    store.addTipToItemIfCurrent(dune, { _id: 'c1', comment: 'Sand.' });
    server.refuse = true;
    await quiet();
    await answerOne();
    expect(stateOf(store.getItem(dune))).toBe('saved');
    expect(store.getItem(dune)?.latestInsight?.comment).toBe('Sand.');
  });

  test('removes an item that could not be saved', async () => {
    const { store, said } = await start();
    server.down = true;
    const done = jest.fn();
    store.markDone(dune, done);
    expect(store.items).toHaveLength(1);
    await quiet();
    expect([store.hasItem(dune), store.items, done.mock.calls.length]).toEqual([false, [], 1]);
    expect(said).toEqual(['There was an error with your request. Please try again.']);
  });
});

test('adds an item to lists by the id of the user’s own record, which is created first', async () => {
  const { store } = await start();
  store.addItemToList({ ...dune, _id: 'somebody-else’s' }, { _id: 'list1' });
  store.addItemToList(dune, { _id: 'list2' });
  await quiet();
  expect(server.asked).toEqual([
    'POST /items/create/v2',
    'PUT /items/add/tolist/id-Books_7/list1',
    'PUT /items/add/tolist/id-Books_7/list2',
  ]);
});

test.each<[string, (store: Store) => void, last: string]>([
  ['an undo', (store) => store.undoItemStateChange(dune, undoRecord({})), 'PUT /items/clear/rating/id-Books_7'],
  ['an addition to a list', (store) => store.addItemToList(emma, { _id: 'l1' }), 'POST /items/create/v2'],
])('doesn’t send the remaining requests of %s once another user has signed in', async (_, tap, last) => {
  const { store, signIn, signOut } = await start();
  store.addRating(dune, 3);
  await quiet();
  server.held = [];
  tap(store);
  await quiet();
  signOut();
  await signIn('bob');
  await answerOne();
  expect(server.asked.at(-1)).toBe(last);
  expect(store.itemsMap.size).toBe(0);
});

test('reports ratings of four stars or more to Today, and offers notifications for a rated series', async () => {
  const { store } = await start();
  const { serviceHooks } = require('@/api/serviceHooks') as typeof import('@/api/serviceHooks');
  const offer = jest.spyOn(serviceHooks, 'offerNotifications');
  const setLikedItem = jest.fn();
  const root = { todayStore: { setLikedItem } };
  store.rootStore = root as unknown as typeof store.rootStore;
  store.addRating(dune, 3);
  store.addRating(emma, 4);
  expect(setLikedItem.mock.calls).toEqual([[expect.objectContaining({ thirdPartyId: 8, rating: 4, doneIt: true })]]);
  expect(offer).not.toHaveBeenCalled();
  store.addRating({ thirdPartyId: 9, categories: ['Shows'] }, 3);
  expect(offer).toHaveBeenCalledTimes(1);
});

test('removes the rating when it is undone, on the device and the server', async () => {
  const { store } = await start();
  store.bookmark(dune);
  await quiet();
  const before = undoRecord(store.getItem(dune)!);
  store.addRating(dune, 5);
  store.undoItemStateChange(dune, before);
  expect(store.getItem(dune)).toMatchObject(before);
  await quiet();
  expect(server.items.get('Books_7')).toMatchObject({ doneItDate: null });
  expect([stateOf(store.getItem(dune)), stateOf(server.items.get('Books_7'))]).toEqual(['saved', 'saved']);
});

test('removes the like that came with the stars when the rating is removed', async () => {
  const { store } = await start();
  store.addRating(dune, 5);
  await quiet();
  expect(store.hasRecommendedItem(dune)).toBe(true);
  store.clearItemRating(dune);
  await quiet();
  expect(store.hasRecommendedItem(dune)).toBe(false);
});

test('saves a title from a post without the post’s group, lists, dates and “Sponsored” label', async () => {
  const { store } = await start();
  const date = '2019-03-01T00:00:00.000Z';
  const about = { club: 'c1', belongsToLists: ['l1'], doneItDate: date, myStuffCreateDate: date, sponsored: true };
  const post = { ...dune, doneIt: true, ...about };
  store.bookmark(post);
  await quiet();
  for (const own of [store.getItem(dune)!, server.items.get('Books_7')!]) {
    expect([own.bookmarked, own.club, own.belongsToLists, own.doneItDate]).toEqual([
      true,
      undefined,
      undefined,
      undefined,
    ]);
  }
  expect(store.getItem(dune)?.myStuffCreateDate).not.toBe(date);
  expect(store.getItem(dune)).not.toHaveProperty('sponsored');
});

test('restores a deleted post when the item is rated again', async () => {
  const { store } = await start();
  store.addRating(dune, 4);
  store.clearItem(dune);
  await quiet();
  expect(store.getItem(dune)).toMatchObject({ _internalDeleted: true, rating: null, doneIt: false });
  expect(store.getItemState(dune)).toBe('Want to Read');
  store.addRating(dune, 2);
  await quiet();
  expect(store.getItem(dune)).toMatchObject({ _internalDeleted: false, rating: 2, doneIt: true });
});

test('removes a deleted review from the comments, and restores it if the server rejects the deletion', async () => {
  change('Books_7', { ...dune, doneIt: true, latestInsight: { commentId: 'review', comment: 'Sand.' } });
  const { store } = await start();
  await store.initialize();
  await settled();
  const { ObservableCommentSection } =
    require('@/records/comments/ObservableCommentSection') as typeof import('@/records/comments/ObservableCommentSection');
  const copy = { _id: 'review', comment: 'Sand.', archived: false, isInsight: true };
  const count = () => new ObservableCommentSection('post', [copy]).commentsCount;
  server.refuse = true;
  store.clearItemInsight(dune);
  expect(count()).toBe(0);
  await quiet();
  expect(count()).toBe(1);
  server.refuse = false;
  store.clearItemInsight(dune);
  await quiet();
  expect(count()).toBe(0);
});

describe('when the app starts', () => {
  test('fetches everything the first time, and later displays the cached items before the server responds', async () => {
    change('Books_7', { ...dune, bookmarked: true });
    change('Books_8', { ...emma, doneIt: true, rating: 5 });
    const first = await start();
    void first.store.initialize();
    void first.store.initialize();
    await settled();
    expect([server.asked, first.ready.mock.calls.length]).toEqual([['GET /users/allitems/v2/ann'], 1]);

    change('Books_8', { rating: null }); // on another device
    Object.assign(server, { asked: [], held: [] });
    const second = await start();
    void second.store.initialize();
    await quiet();
    expect(second.ready).toHaveBeenCalledTimes(1);
    expect(stateOf(second.store.getItem(dune))).toBe('saved');
    await settled();
    expect(second.store.items).toHaveLength(2);
    expect(server.asked).toEqual(['GET /users/allitems/v2/ann changes']);
    await answerOne();
    await settled();
    expect(stateOf(second.store.getItem(emma))).toBe('done');

    server.held = null;
    second.store.markInProgress(dune);
    second.store.addRating(emma, 2);
    second.store.clearItemRating(emma);
    await settled();
    server.down = true;
    const offline = await start();
    await offline.store.initialize();
    await settled();
    expect([stateOf(offline.store.getItem(dune)), stateOf(offline.store.getItem(emma))]).toEqual(['started', 'done']);
    expect(mockAlert).not.toHaveBeenCalled();
  });

  test('prefers the stored items to an older change that another tab has logged', async () => {
    change('Books_7', { ...dune, doneIt: true, rating: 4 });
    change('Books_8', emma);
    const first = await start();
    await first.store.initialize();
    await settled();
    const { CacheManager } = require('@/session/cache/CacheManager') as typeof import('@/session/cache/CacheManager');
    CacheManager.setItem('recentlyChangedItems', { Books_7: { ...dune, bookmarked: true, lastUpdateDate: '2026' } });
    const second = await start();
    await second.store.initialize();
    await settled();
    expect(stateOf(second.store.getItem(dune))).toBe('done 4');
  });

  test('fetches everything again if the items could not be cached', async () => {
    change('Books_7', { ...dune, bookmarked: true });
    const first = await start();
    phone.full = true;
    await first.store.initialize();
    await settled();
    phone.full = false;
    const second = await start();
    await second.store.initialize();
    await settled();
    await second.store.resetAndFetchUserItems();
    expect(server.asked).toEqual([
      'GET /users/allitems/v2/ann',
      'GET /users/allitems/v2/ann',
      'GET /users/allitems/v2/ann changes',
    ]);
  });

  test('fetches everything again if the file of cached items turns out to be corrupt while it is unpacked', async () => {
    change('Books_7', { ...dune, bookmarked: true });
    const first = await start();
    await first.store.initialize();
    await settled();
    const [[path, text] = ['', '']] = Array.from(phone.files).filter(([name]) => name.includes('items'));
    phone.files.set(path, `${text.slice(0, -40)}xxxx${text.slice(-36)}`);
    for (const isCorrupt of [true, false]) {
      server.asked = [];
      const { store } = await start();
      await store.initialize();
      await settled();
      expect(stateOf(store.getItem(dune))).toBe('saved');
      expect(server.asked.some((asked) => !asked.endsWith('changes'))).toBe(isCorrupt);
    }
  });

  test('keeps the user’s changes while other changes are being fetched', async () => {
    change('Books_7', { ...dune, bookmarked: true });
    const { store } = await start();
    await store.initialize();
    await settled();
    change('Books_7', { title: 'Dune, again' });
    const before = new Map(server.items);
    server.held = [];
    void store.resetAndFetchUserItems();
    await quiet();
    store.markDone(dune);
    await quiet();
    server.held.pop()!();
    await quiet();
    server.items = before;
    await answerOne();
    await settled();
    expect(stateOf(store.getItem(dune))).toBe('done');
    server.down = true;
    server.held = null;
    const offline = await start();
    await offline.store.initialize();
    expect(stateOf(offline.store.getItem(dune))).toBe('done');
  });

  test('removes a rating that was removed on another device, even after a change on this one', async () => {
    change('Books_7', { ...dune, rating: 4 });
    const { store } = await start();
    await store.initialize();
    await settled();
    change('Books_7', { rating: null });
    store.bookmark(dune);
    await quiet();
    expect(stateOf(store.getItem(dune))).toBe('saved 4');
    await store.resetAndFetchUserItems();
    expect(stateOf(store.getItem(dune))).toBe('saved');
  });

  test('offers a retry if there are no cached items and the server doesn’t respond', async () => {
    server.down = true;
    const { store, ready } = await start();
    await store.initialize();
    await quiet();
    expect([ready.mock.calls.length, mockAlert.mock.calls[0]?.[0]]).toEqual([0, 'Oops!']);
    server.down = false;
    mockAlert.mock.calls[0]![2][0].onPress();
    await settled();
    expect(ready).toHaveBeenCalledTimes(1);
  });
});

describe('the next user on the device', () => {
  test.each([
    ['while the items were being fetched', 0],
    ['while the items were being written to the file', 1],
  ])('sees nothing of a previous user who signed out %s', async (_, answered) => {
    change('Books_7', { ...dune, bookmarked: true });
    const { store, ready, signIn, signOut } = await start();
    server.held = [];
    void store.initialize();
    await quiet();
    if (answered) {
      server.held.shift()!();
      while (!store.allItemsLoaded) await new Promise(setImmediate);
    }
    store.bookmark(emma);
    store.markTodayMasterLists('bookmarked', [8]);
    const held = store.getItem(emma)!;
    signOut();
    ready.mockClear();
    expect([store.items, store.itemsMap.size, store.savedItems, store.pipItemsFromToday.size]).toEqual([[], 0, [], 0]);
    server.items.clear();
    await signIn('bob');
    for (const late of server.held.splice(0)) late();
    held.bookmarked = true; // as a screen of the previous user might do while it closes
    await settled();
    expect([store.itemsMap.size, store.items, store.initialItemsLoaded, ready.mock.calls.length]).toEqual([
      0,
      [],
      false,
      0,
    ]);

    server.held = null;
    server.items.clear();
    change('Movies_1', { thirdPartyId: 1, categories: ['Movies'], title: 'Heat', doneIt: true });
    await store.initialize();
    await settled();
    expect(ready).toHaveBeenCalledTimes(1);
    expect(store.items.map((item) => item.title)).toEqual(['Heat']);
    const again = await start('bob');
    await again.store.initialize();
    expect(again.store.items.map((item) => item.title)).toEqual(['Heat']);
    expect(JSON.stringify([...phone.plain])).not.toContain('ann');
  });
});

test('marks the My Stuff tab when a user who has never opened it adds an item', async () => {
  change('Books_7', { ...dune, bookmarked: true });
  const { store } = await start();
  const { EventEmitterManager: bus } =
    require('@/core/EventEmitterManager') as typeof import('@/core/EventEmitterManager');
  const marked = jest.fn();
  bus.addListener(null, 'showSavesTabPip', marked);
  store.addInitialMyStuffPipForUserInteraction();
  await store.initialize();
  await settled();
  expect(marked).not.toHaveBeenCalled();
  store.bookmark(emma);
  store.bookmark({ ...emma, thirdPartyId: 9 });
  expect(marked).toHaveBeenCalledTimes(1);
});

test('removes a state that a reloaded item lacks, but only if the item has changed since', async () => {
  const { store } = await start();
  const [held, taken] = ['2026-05-01', '2026-05-02'].map((lastUpdateDate) => ({ lastUpdateDate }));
  store.populateItemMap([dune, emma].map((item) => ({ ...item, ...held, bookmarked: true })));
  store.populateItemMap([
    { ...dune, ...held },
    { ...emma, ...taken },
  ]);
  expect([dune, emma].map((item) => !!store.getItem(item)?.bookmarked)).toEqual([true, false]);
});

test('re-renders only observers of a changed item, and returns the same list until it changes', async () => {
  const { store } = await start();
  store.populateItemMap([
    { ...dune, doneIt: true, doneItDate: '2023-03-01T12:00:00.000Z', rating: 4 },
    { ...emma, doneIt: true, doneItDate: '2024-03-01T12:00:00.000Z', recommended: true },
    { thirdPartyId: 1, categories: ['Movies'], bookmarked: true },
  ]);
  const drawn = { dune: 0, films: 0, books: 0 };
  const stops = [
    autorun(() => void [store.getItem(dune)?.rating, drawn.dune++]),
    autorun(() => void [store.getItemsForCategoryAndAction('Movies', 'bookmarked'), drawn.films++]),
    autorun(() => void [store.getItemsForCategory('Books'), drawn.books++]),
  ];
  const done = store.getItemsForCategoryAndAction('Books', 'doneIt');
  expect(done.map((item) => item.title)).toEqual(['Emma', 'Dune']);
  store.addItemToMap({ ...emma, title: 'Emma, a novel' });
  store.addItemToMap({ ...dune, rating: null, categories: ['Books'] });
  store.getItem({ thirdPartyId: 99, categories: ['Books'] });
  expect([store.getItemsForCategoryAndAction('Books', 'doneIt'), drawn]).toEqual([
    done,
    { dune: 1, films: 1, books: 1 },
  ]);
  expect(store.getItemsForCategoryAndAction('Books', 'doneIt')).toBe(done);

  store.getItem(dune)!.rating = 5;
  expect(drawn).toEqual({ dune: 2, films: 1, books: 1 });
  expect(Array.from(store.itemsByCategoryAndActionAndRating.keys()).sort()).toEqual([
    'Books_doneIt_5',
    'Books_doneIt_unrated',
    'Screenplay_bookmarked_unrated',
  ]);
  expect(Array.from(store.itemsByCategoryAndActionDate.keys())).toEqual(
    expect.arrayContaining(['Books_2023', 'Books_2024']),
  );
  expect(store.getRecommendedItemsForCategory('Books').map((item) => item.thirdPartyId)).toEqual([8]);
  expect(store.getSaveCountsByCategory()).toEqual({ watch: 1, book: 0, podcast: 0 });
  stops.forEach((stop) => stop());
});

test('tells a connected TV when an item is saved or no longer saved', async () => {
  const film: Item = { thirdPartyId: 9, categories: ['Movies'], title: 'Heat' };
  const { store } = await start();
  const { peer } = require('@/session/tv/peer') as typeof import('@/session/tv/peer');
  const heard: string[] = [];
  peer.connect({ send: (message) => heard.push((message as { type: string }).type.split('.').at(-1)!) });
  const ends = [store.markInProgress, store.markDone, store.removeFromMyStuff] as ((item: Item) => void)[];
  for (const end of ends) {
    store.bookmark(film);
    end.call(store, film);
    await quiet();
  }
  store.bookmark(dune); // books aren't sent to the TV
  server.refuse = true;
  store.bookmark(film);
  await quiet();
  expect(heard).toEqual(ends.flatMap(() => ['bookmark', 'unbookmark']));
});
