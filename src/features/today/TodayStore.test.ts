import { PreferenceService } from '@/api/PreferenceService';
import type { ShownCard } from '@/core/cardTypes';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { FeedbackReport, type ReportSource } from '@/core/models/FeedbackReport';
import { dialogs } from '@/platform/dialogs';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { settled } from '@/test/fakeServer';
import { newPhone } from '@/test/phone';
import { serveRoutes as serve } from '@/test/serveRoutes';
import { TodayStore } from './TodayStore';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));

const NEVER = new Promise<never>(() => {});
const FAILURE = { error: { code: 1 } };
const ALL = { Movies: {}, Shows: {}, Books: {}, Podcasts: {} };

const card = (id: string, category = 'Movies', more: object = {}) => ({
  type: 'item',
  _id: id,
  thirdPartyId: id,
  categories: [category],
  ...more,
});
const feed = (...data: unknown[]) => ({ feed: { title: 'Lane', data } });

const STACKS = {
  '/Screenplay/': feed(card('film')),
  '/Books/': feed(card('book', 'Books')),
  '/Podcasts/': feed(card('talk', 'Podcasts')),
};

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
const ids = (cards: ShownCard[]) => cards.map(({ _id }) => _id).join(' ');

function signIn(interestProfile: object = ALL) {
  session.begin('token');
  session.setUser({ _id: 'ann', createDate: '2020-01-01T00:00:00.000Z', interestProfile: { ...interestProfile } });
}

let store: TodayStore;
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2027, 4, 5, 12), doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  alert.mockClear();
  newPhone();
  for (const key of ['Screenplay', 'Books', 'Podcasts']) CacheManager.removeItem(`todayFeed_${key}`);
  signIn();
  store = new TodayStore(null as never);
});
afterEach(() => {
  store.reset();
  jest.useRealTimers();
});

test('orders the cards by category, regardless of the order of the responses', async () => {
  const films = settled()
    .then(settled)
    .then(() => STACKS['/Screenplay/']);
  const asked = serve({ ...STACKS, '/Screenplay/': films });
  const loading = store.initialize();
  expect(store.initialize()).toBeDefined();
  await loading;
  expect(ids(store.activeFeed)).toBe('film book talk');
  expect(asked.filter((url) => url.includes('/today/v2/')).map((url) => url.match(/v2\/(\w+)/)?.[1])).toEqual([
    'Books',
    'Screenplay',
    'Podcasts',
  ]);
});

test('shows titles first, even if a suggestion to invite friends arrives earlier with the cards of a locked category', async () => {
  signIn({ Podcasts: {} });
  const invitation = card('invite', 'Podcasts', { type: 'product' });
  const talks = new Promise<object>((resolve) => setTimeout(() => resolve(STACKS['/Podcasts/']), 5000));
  serve({ ...STACKS, '/Books/': feed(card('book', 'Books'), invitation), '/Podcasts/': talks });
  const loading = store.initialize();
  await jest.advanceTimersByTimeAsync(5000);
  await loading;
  expect(ids(store.activeFeed)).toBe('talk invite unlockScreenplay unlockBooks');
});

test.each([
  ['fails', FAILURE],
  ['hangs', NEVER],
  ['returns no cards', { feed: {} }],
])('shows the other categories when one %s', async (_, reply) => {
  serve({ ...STACKS, '/Books/': reply });
  const loading = store.initialize();
  await jest.advanceTimersByTimeAsync(4000);
  await loading;
  expect(ids(store.activeFeed)).toBe('film talk');
  expect(alert).not.toHaveBeenCalled();
});

test('shows an error when no category loads, and reloads on "Retry"', async () => {
  serve({});
  await store.initialize();
  expect([store.todayFeedFetched, store.todayFeedFailed, store.activeFeed.length]).toEqual([false, true, 0]);
  expect(alert.mock.calls[0]?.slice(0, 2)).toEqual([
    'Oops!',
    "We're experiencing issues pulling your Today feed. Please try again later.",
  ]);

  serve(STACKS);
  alert.mock.calls[0]?.[2]?.find(({ text }) => text === 'Retry')?.onPress?.();
  await store.initialize();
  expect([store.todayFeedFetched, store.todayFeedFailed, store.activeFeed.length]).toEqual([true, false, 3]);
});

test('loads only what is missing when the user returns', async () => {
  serve({});
  await store.initialize();
  store.loadMissing();
  await settled();
  expect([store.todayFeedFailed, alert.mock.calls.length]).toEqual([true, 1]);

  serve({ ...STACKS, '/Books/': FAILURE, universal: FAILURE });
  store.loadMissing();
  await settled();
  await settled();
  expect(ids(store.activeFeed)).toBe('film talk');

  const asked = serve({ ...STACKS, universal: { result: [card('new')] } });
  store.loadMissing();
  await settled();
  store.loadMissing();
  await settled();
  expect(ids(store.activeFeed)).toBe('film talk book new');
  expect(asked.filter((url) => url.includes('/today/v2/'))).toHaveLength(1);
});

test('appends cards that arrive late', async () => {
  let answer = (_reply: object) => {};
  serve({ ...STACKS, '/Books/': new Promise<object>((resolve) => (answer = resolve)) });
  const loading = store.initialize();
  await jest.advanceTimersByTimeAsync(4000);
  await loading;
  answer(STACKS['/Books/']);
  await settled();
  expect(ids(store.activeFeed)).toBe('film talk book');
});

test("clears the user's cards at sign-out and ignores responses that arrive later", async () => {
  const lanes = { universal: { result: [card('new')] }, trending: feed(card('hot')), picked: feed(card('mine')) };
  serve({ ...STACKS, ...lanes });
  await store.initialize();
  await settled();
  expect(store.tabsKey).toBe('today,universal,trending,pickedItems');

  const late: ((reply: object) => void)[] = [];
  const pending = () => new Promise<object>((resolve) => late.push(resolve));
  const slow = { '/Screenplay/': pending(), '/Books/': pending(), '/Podcasts/': pending(), picked: pending() };
  serve(slow);
  for (const key of ['todayFeed_Screenplay', 'todayFeed_Books', 'todayFeed_Podcasts', 'todayFeedPickedForYou'])
    CacheManager.removeItem(key);
  void store.initialize();
  await settled();
  session.end();
  EventEmitterManager.emit(null, 'loggedOut');
  late.forEach((answer) => answer(feed(card('of ann'))));
  await settled();
  expect([store.tabsKey, store.todayFeed, store.todayFeedFetched]).toEqual(['today', [], false]);

  signIn({ Books: {} });
  serve({ '/Books/': STACKS['/Books/'], '/Screenplay/': feed(), '/Podcasts/': feed() });
  await store.initialize();
  expect(ids(store.activeFeed)).toBe('book unlockScreenplay unlockPodcasts');
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  ['after the cards have loaded', true, STACKS],
  ['before anything has loaded', false, STACKS],
  ['while the server is down', false, {}],
])('adds a category to the filter if it is unlocked %s, and calls back once', async (_, loaded, replies) => {
  signIn({ Movies: {}, Shows: {} });
  serve(STACKS);
  if (loaded) await store.initialize();
  store.setCategoryFilters(true, false, false);
  CacheManager.removeItem('todayFeed_Books');

  signIn({ Movies: {}, Shows: {}, Books: {} });
  serve(replies);
  const done = jest.fn();
  await store.addCategoryOnTodayFeed('Books', done);
  expect(done).toHaveBeenCalledTimes(1);
  expect(store.activeCategories).toEqual(['Screenplay', 'Books']);
  expect(ids(store.activeFeed)).toBe('/Books/' in replies ? 'film book unlockPodcasts' : '');
});

test('shows a card only once if several categories contain it, even after a restart on the same day', async () => {
  const invitation = card('invitation', 'Shows', { type: 'product', reasonType: 'invite' });
  signIn({ Movies: {}, Shows: {}, Podcasts: {} });
  serve({ ...STACKS, '/Screenplay/': feed(card('film'), invitation) });
  await store.initialize();
  CacheManager.removeItem('todayFeed_Books');
  signIn();
  serve({ '/Books/': feed(card('book', 'Books'), invitation, card('list'), card('list')) });
  await store.addCategoryOnTodayFeed('Books');
  expect(ids(store.activeFeed)).toBe('film invitation talk book list');

  store.reset();
  await store.initialize();
  expect(ids(store.activeFeed)).toBe('film invitation book list talk');
});

test('unlocks a category whose cards fail to load, and retries after a few seconds', async () => {
  signIn({ Movies: {}, Shows: {}, Podcasts: {} });
  serve(STACKS);
  await store.initialize();
  CacheManager.removeItem('todayFeed_Books');
  signIn();
  serve({});
  await store.addCategoryOnTodayFeed('Books');
  expect(ids(store.activeFeed)).toBe('film talk');
  serve(STACKS);
  await jest.advanceTimersByTimeAsync(10_000);
  await settled();
  expect(ids(store.activeFeed)).toBe('film talk book');
});

test('applies the stored category filter to every lane, and shows all categories if none is chosen', async () => {
  CacheManager.setItem('todayActiveCategories', ['Books']);
  serve({ ...STACKS, universal: { result: [card('new film'), card('new book', 'Books')] }, vip: feed(card('list')) });
  await store.initialize();
  await settled();
  expect(store.activeCategoriesDisplay).toBe('Books');
  expect(store.tabs.map(({ id, data }) => [id, ids(data)])).toEqual([
    ['today', 'book'],
    ['universal', 'new book'],
  ]);

  store.setCategoryFilters(false, false, false);
  expect(store.activeCategoriesDisplay).toBe('TV & Movies, Books, Podcasts');
  expect(ids(store.activeFeed)).toBe('film book talk new film list');
  expect(await CacheManager.getItemWithPromise('todayActiveCategories')).toEqual([]);
  store.turnCategoryFilterOn('Books');
  expect(ids(store.activeFeed)).toBe('film book talk new film list');
});

test('shows a category that was unlocked after the user changed the filter, for example on another device', async () => {
  signIn({ Books: {}, Podcasts: {} });
  serve(STACKS);
  await store.initialize();
  store.setCategoryFilters(false, true, false);
  signIn({ Books: {}, Podcasts: {}, Movies: {}, Shows: {} });
  await store.initialize();
  expect(store.activeCategoriesDisplay).toBe('TV & Movies, Books');
});

test("removes hidden cards, deleted lists and cards of muted users from the feed and from today's cache", async () => {
  const bens = { owner: { _id: 'ben' } };
  const stack = feed(card('film'), card('list', 'Movies', { ...bens, type: 'list' }), card('hidden'));
  const picks = feed(card('his pick', 'Movies', bens), card('her pick'));
  let sendPicks = () => {};
  serve({
    ...STACKS,
    '/Screenplay/': stack,
    vip: feed(null, card('his', 'Movies', bens), card('mine'), card('hers')),
    '/picked/': new Promise((resolve) => (sendPicks = () => resolve(picks))),
  });
  await store.initialize();
  await settled();
  expect(store.tabsKey).toBe('today'); // the VIP lane waits a while for the picks, which belong before it
  await jest.advanceTimersByTimeAsync(4000);
  expect(ids(store.activeFeed)).toBe('film list hidden book talk his');

  const updated = (actionType: string, about: ReportSource) =>
    EventEmitterManager.emit(null, 'PreferenceService.updated', { report: new FeedbackReport(about), actionType });
  updated('hide_post', { reportedItem: 'hidden' });
  updated('mute_user', { user: { _id: 'ben' } });
  EventEmitterManager.emit(null, 'Lists.deleted', 'mine');
  expect(ids(store.activeFeed)).toBe('film book talk hers');
  sendPicks(); // requested before the changes
  await settled();
  expect(ids(store.activeFeed)).toBe('film book talk her pick hers');

  await settled();
  serve({});
  await store.initialize();
  await settled();
  expect(ids(store.activeFeed)).toBe('film book talk her pick hers');
});

test('removes a title that the user has rejected on another device', async () => {
  serve(STACKS);
  await store.initialize();
  PreferenceService.preferences = { dismissedItems: { Books: ['book'], Movies: ['talk'] } };
  expect(ids(store.activeFeed)).toBe('film talk');
  PreferenceService.logout();
});

test('reloads the cards the next day', async () => {
  const asked = serve(STACKS);
  await store.initialize();
  await store.initialize();
  const stacks = () => asked.filter((url) => url.includes('/today/v2/')).length;
  expect(stacks()).toBe(3);

  jest.setSystemTime(new Date(2027, 4, 6, 0, 0, 1));
  serve({ ...STACKS, '/Books/': feed(card('fresh', 'Books')) });
  await store.initialize();
  expect(ids(store.activeFeed)).toBe('film fresh talk');
});

test("shows the previous day's cards until today's can be loaded", async () => {
  serve(STACKS);
  await store.initialize();
  jest.setSystemTime(new Date(2027, 4, 6, 8));
  serve({});
  await store.initialize();
  store.loadMissing();
  await settled();
  expect([ids(store.activeFeed), alert.mock.calls.length]).toEqual(['film book talk', 0]);

  serve({ ...STACKS, '/Books/': feed(card('fresh', 'Books')) });
  store.loadMissing();
  await jest.advanceTimersByTimeAsync(1000);
  expect(ids(store.activeFeed)).toBe('film fresh talk');
});

test('ignores invalid records and shows the other cards', async () => {
  const odd = [
    null,
    'text',
    { type: 'item' },
    { type: 'list', _id: 'bare', categories: 'Books', items: [null] },
    { type: 'item', _id: 'named', categories: [], category: 'Books' },
  ];
  serve({ ...STACKS, '/Books/': feed(...odd, card('book', 'Books')), universal: { result: [null, card('new')] } });
  await store.initialize();
  await settled();
  expect(ids(store.activeFeed)).toBe('film bare named book talk new');
  store.activeFeed.forEach((_, at) => store.trackItem(at));
});

test('shows the built-in sample cards if `useTodayDemoCards` is set', async () => {
  processState.useTodayDemoCards = true;
  const asked = serve({});
  await store.initialize();
  processState.useTodayDemoCards = false;
  expect(store.todayFeed).toHaveLength(50);
  expect(store.filteredTodayFeed[0]?.type).toBe('promoLinkCard');
  expect(asked.some((url) => url.includes('/today/v2/'))).toBe(false);
  store.setActiveTab('today');
  expect(new Set(store.activeFeedKeys).size).toBe(50);
});

test('reloads the cards and lanes after the user has changed what Today shows', async () => {
  serve({ ...STACKS, vip: feed(card('list')) });
  await store.initialize();
  const choose = async (showQuiz: boolean) => {
    session.setUser({ ...session.user, todaySettings: { showQuiz } });
    await jest.advanceTimersByTimeAsync(1000);
  };
  await choose(true);
  store.setCurrentFeedIndex(2);
  serve({ ...STACKS, '/Books/': NEVER });
  await choose(false);
  serve({ ...STACKS, '/Books/': feed(card('other', 'Books')), vip: feed(card('other list')) });
  await choose(true);
  await settled();
  expect(ids(store.activeFeed)).toBe('film other talk other list');
  expect(store.currentFeedIndex).toBe(2); // still the podcast
});

test('applies settings that the user has changed on another device, even after a restart on the same day', async () => {
  const choose = (user: object) => session.setUser({ ...session.user, ...user });
  choose({ todaySettings: { showQuiz: true } });
  serve({ ...STACKS, '/Books/': feed(card('quiz', 'Books')) });
  await store.initialize();

  choose({ todaySettings: { showQuiz: false } });
  store = new TodayStore(null as never);
  serve({ ...STACKS, '/Books/': feed(card('his', 'Books', { owner: { _id: 'ben' } }), card('hers', 'Books')) });
  await store.initialize();
  expect(ids(store.activeFeed)).toBe('film his hers talk');
  choose({ blockedUsers: ['ben'] });
  expect(ids(store.activeFeed)).toBe('film hers talk');
});
