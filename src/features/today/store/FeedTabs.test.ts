import { autorun } from 'mobx';
import { startAnalytics } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { product } from '@/platform/analytics';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { settled } from '@/test/fakeServer';
import { newPhone } from '@/test/phone';
import { serveRoutes } from '@/test/serveRoutes';
import { TodayStore } from '../TodayStore';

jest.mock('@/platform/keyValueStore', () => jest.requireActual('@/test/phone'));

const cards = (name: string, count: number, category = 'Movies') =>
  Array.from({ length: count }, (_, at) => ({
    type: 'item',
    _id: `${name}${at}`,
    thirdPartyId: `${name}${at}`,
    title: `${name}${at}`,
    categories: [category],
  }));
const DAY = {
  '/Screenplay/': { feed: { data: cards('film', 20) } },
  '/Books/': { feed: { data: cards('book', 5, 'Books') } },
  '/Podcasts/': { feed: { data: [] } },
  'trending/items': { feed: { data: cards('hot', 8) } },
  'trending/lists': { feed: { data: [] } },
};
const genre = (...items: object[]) => ({ 'intentful/search': { items } });

const carousel = { snapToItem: jest.fn(), snapToNext: jest.fn() };
const tracked = jest.spyOn(product, 'track').mockImplementation(() => {});
const events = () => tracked.mock.calls.map(([name, props]) => [name, props as Record<string, unknown>] as const);
let store: TodayStore;

const load = async () => {
  await store.initialize();
  await settled();
};
const at = (position: number) => store.activeFeed[position]?._id;
/** Moves to a card as the screen does: updates the active tab and reports the card. */
const moveTo = (position: number) => {
  const card = store.activeFeed[position];
  store.setCurrentFeedIndex(position);
  store.checkForTabChange(card);
  store.trackItem(store.currentFeedIndex);
};
const inView = () => store.activeFeed[store.currentFeedIndex]?._id;

beforeAll(() => startAnalytics('token'));
beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  newPhone();
  session.begin('token');
  session.setUser({ _id: 'ann', interestProfile: { Movies: {}, Shows: {}, Books: {}, Podcasts: {} } });
  serveRoutes(DAY);
  store = new TodayStore(null as never);
  store.setCarouselRef(carousel);
  await load();
  jest.clearAllMocks();
  tracked.mockImplementation(() => {});
});
afterEach(() => {
  store.reset();
  jest.useRealTimers();
});

test('shows all cards of the day to a user who swipes without stopping', () => {
  for (let position = 0; position < 20; position++) store.setCurrentFeedIndex(position);
  expect(inView()).toBe('film19');
});

test("adds all cards after the first swipe without changing any page's key", () => {
  expect(store.activeFeed).toHaveLength(11);
  const keys = store.activeFeedKeys;
  moveTo(0);
  expect(store.firstInteraction).toBe(false);
  moveTo(1);
  expect(store.activeFeed).toHaveLength(33);
  expect(store.activeFeedKeys).toEqual(expect.arrayContaining(keys));
  expect(store.activeFeedKeys.slice(0, 10)).toEqual(keys.slice(0, 10));

  expect(events().map(([name, props]) => [name, props['Item Id'], props['Card Position'], props.Direction])).toEqual([
    ['Viewed Today Card', 'film0', 1, undefined],
    ['Today Swipe', 'film0', 1, 'Up'],
    ['Viewed Today Card', 'film1', 2, undefined],
  ]);
  store.resetSwipe();
  moveTo(0);
  expect(events().filter(([name]) => name === 'Today Swipe')).toHaveLength(1);
});

test('starts at the first card after a reload', async () => {
  moveTo(0);
  moveTo(1);
  moveTo(25);
  expect(store.activeTab).toBe('trending');
  await load();
  expect([store.activeTab, store.currentFeedIndex]).toEqual(['today', 0]);
});

test("doesn't notify observers of the origin when cards or tabs are added", async () => {
  store.reset();
  const read = jest.fn();
  const stop = autorun(() => read(store.todayOrigin));
  await load();
  expect(store.tabsKey).toBe('today,trending');
  store.setActiveTab('trending');
  stop();
  expect(read.mock.calls).toEqual([['Home | For You'], ['Home | Trending']]);
});

test('activates the later of two tabs that are picked in quick succession', () => {
  store.setActiveTab('trending', true);
  store.setActiveTab('today', true);
  jest.runAllTimers();
  expect(carousel.snapToItem.mock.calls).toEqual([[0, false]]);
  expect(events().map(([, props]) => [props.Filter, props.Sublocation])).toEqual([
    ['Trending', 'For You'],
    ['For You', 'Trending'],
  ]);
});

test('jumps to the first title of a category, from any tab', () => {
  store.setActiveTab('trending');
  store.showCategory('Books');
  jest.runAllTimers();
  expect(carousel.snapToItem.mock.calls).toEqual([[20, false]]);
  expect(store.activeTab).toBe('today');
});

test('opens a genre after the active tab, and keeps the card in view when the genre is closed', async () => {
  serveRoutes(genre(...cards('love', 3, 'Books')));
  const opened = store.addGenreTab('Books', 'Romance', { origin: 'Item Detail' });
  expect([store.tabsKey, store.loadingGenreTabData]).toEqual(['today,Books_Romance,trending', true]);
  await opened;
  jest.runAllTimers();
  expect([at(25), store.loadingGenreTabData, store.todayOrigin]).toEqual(['love0', false, 'Home | Romance']);
  expect(carousel.snapToItem).toHaveBeenLastCalledWith(25, false);

  moveTo(30);
  expect(store.activeTab).toBe('trending');
  store.removeGenreTab('Books', 'Romance');
  expect([store.currentFeedIndex, inView()]).toEqual([27, 'hot2']);
});

test('keeps the card in view when others are inserted before it, and shows the next one when it is removed', async () => {
  moveTo(0);
  moveTo(10); // the first swipe adds the other cards
  expect([store.currentFeedIndex, inView()]).toEqual([25, 'hot0']);
  const [dealt] = cards('book', 1, 'Books');
  serveRoutes({ ...DAY, '/Books/': { feed: { data: [dealt, ...cards('new', 5, 'Books')] } } });
  CacheManager.removeItems([`${Constants.TODAY_CATEGORY_FEED}_Books`]); // as unlocking a category does
  await store.addCategoryOnTodayFeed('Books');
  expect([store.currentFeedIndex, inView()]).toEqual([30, 'hot0']);
  moveTo(29);
  expect(events().findLast(([name]) => name === 'Today Swipe')?.[1].Direction).toBe('Down');

  expect(inView()).toBe('new4');
  store.setCategoryFilters(true, false, false);
  expect(inView()).toBe('hot0');
});

test("shows the first new card in place of an unlock card or a genre's loading card", async () => {
  session.setUser({ _id: 'ann', interestProfile: { Movies: {}, Shows: {} } });
  await load();
  moveTo(0);
  moveTo(1);
  moveTo(store.activeFeed.findIndex(({ _id }) => _id === 'unlockPodcasts'));
  serveRoutes({
    ...DAY,
    '/Podcasts/': { feed: { data: cards('cast', 3, 'Podcasts') } },
    ...genre(...cards('love', 3)),
  });
  session.setUser({ _id: 'ann', interestProfile: { Movies: {}, Shows: {}, Podcasts: {} } });
  CacheManager.removeItems([`${Constants.TODAY_CATEGORY_FEED}_Podcasts`]);
  await store.addCategoryOnTodayFeed('Podcasts');
  expect(inView()).toBe('cast0');

  const opened = store.addGenreTab('Screenplay', 'Romance');
  moveTo(store.activeFeed.findIndex(({ type }) => type === 'loading'));
  await opened;
  expect(inView()).toBe('love0');
});

test.each([
  ['has no titles', genre()],
  ['fails to load', {}],
])('closes a genre that %s and returns to the previous tab', async (_, replies) => {
  serveRoutes(replies);
  await store.addGenreTab('Books', 'Romance');
  expect([store.tabsKey, store.activeTab, store.loadingGenreTabData]).toEqual(['today,trending', 'today', false]);
});

test.each([
  ['has no titles', genre()],
  ['is closed', genre(...cards('love', 3, 'Books'))],
])('returns to the card from which a genre was opened if the genre %s', async (_, replies) => {
  serveRoutes(replies);
  moveTo(0);
  moveTo(7);
  const opened = store.addGenreTab('Books', 'Romance');
  jest.runAllTimers();
  moveTo(25); // the genre's first card
  await opened;
  store.removeGenreTab('Books', 'Romance');
  expect([store.tabsKey, store.activeTab]).toEqual(['today,trending', 'today']);
  expect(carousel.snapToItem).toHaveBeenLastCalledWith(7, false);
});

test('returns to the card from which the first genre was opened if the genres are closed in the same order', async () => {
  serveRoutes(genre(...cards('love', 3, 'Books')));
  moveTo(0);
  moveTo(7);
  await store.addGenreTab('Books', 'Romance');
  moveTo(26);
  await store.addGenreTab('Books', 'Drama');
  moveTo(28);
  store.removeGenreTab('Books', 'Romance');
  store.removeGenreTab('Books', 'Drama');
  expect(carousel.snapToItem).toHaveBeenLastCalledWith(7, false);
});

test('ignores a genre that was closed while it was loading', async () => {
  serveRoutes(genre());
  const opened = store.addGenreTab('Books', 'Romance');
  store.removeDrillDownTab('Books_Romance');
  store.setActiveTab('trending');
  await opened;
  expect([store.tabsKey, store.activeTab, store.loadingGenreTabData]).toEqual(['today,trending', 'trending', false]);
});

describe('similar items', () => {
  const similar = { '/similar/': { results: [{ title: 'Like it' }] } };
  const like = (thirdPartyId: string) => store.setLikedItem({ thirdPartyId });

  test("are inserted once, after the card in view, and don't remove cards that the filter hides", async () => {
    serveRoutes(similar);
    store.setCategoryFilters(true, false, false);
    store.setCurrentFeedIndex(2);
    await like('film7');
    expect(at(3)).toBe('film3');
    await Promise.all([like('film2'), like('film2')]);
    await like('film2');
    expect([at(2), at(3), at(4)]).toEqual(['film2', 'dynamicCard-film2', 'film3']);
    store.setCategoryFilters(true, true, true);
    expect(store.filteredTodayFeed).toHaveLength(26);
  });

  test('are discarded if the cards have been reloaded since', async () => {
    let answer = (_reply: object) => {};
    serveRoutes({ ...DAY, '/similar/': new Promise<object>((resolve) => (answer = resolve)) });
    const liked = like('film0');
    await load();
    answer(similar['/similar/']);
    await liked;
    expect(store.todayFeed).toHaveLength(25);
  });
});
