import { EventEmitterManager } from '@/core/EventEmitterManager';
import { latest } from '@/core/latest';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { FeedService } from '../FeedService';

const done = jest.fn();

beforeEach(async () => {
  jest.clearAllMocks();
  jest.useFakeTimers({
    now: new Date('2026-03-01T12:00:00.000Z'),
    doNotFake: ['setImmediate', 'setTimeout', 'queueMicrotask', 'nextTick'],
  });
  session.begin('token');
  session.setUser({ _id: 'ann' });
  for (const key of ['feed', 'discoverFeedPip', 'communityFeed_Books']) CacheManager.removeItem(key);
  await settled();
});
afterEach(() => jest.useRealTimers());

test.each([
  [
    `lists/bob?before=2025-05-01T00:00:00.000Z&ps=10`,
    () => FeedService.getListsFeed('bob', '2025-05-01T00:00:00Z', 'All', done),
  ],
  [`lists/bob?before=${latest}&ps=10&category=Books`, () => FeedService.getListsFeed('bob', 'no date', 'Books', done)],
  ['discovery/asks/screenplay/ann?ps=5', () => FeedService.getListOfAsks('TV & Movies', 5, done)],
  ['discovery/asks/podcasts/ann?ps=5', () => FeedService.getListOfAsks(['Podcasts'], 5)],
  ['onboarding/items/books', () => FeedService.getPick5OnboardingItems('Books', done)],
  ['discovery/streaming/lists?locale=en-US', () => FeedService.getNewStreaming()],
])('requests %s', async (path, call) => {
  const asked = fakeServer();
  void call();
  await settled();
  expect(asked[0]?.path).toBe(`/api/feed/${path}`);
});

test('ends the friends feed at an empty page', async () => {
  fakeServer({});
  expect(await FeedService.getFriendsFeed('ann', 20, { page: 3 })).toEqual({ feed: [], next: { page: 3 } });
});

test('ends the community feed without a request when no cursor is left', () => {
  const asked = fakeServer();
  const next = { itemsBefore: null };
  FeedService.getCommunityFeed('Books', next, done);
  expect([asked, done.mock.calls]).toEqual([[], [[null, { next, feed: [] }]]]);
});

test('opens the community feed from the cache, and never caches an empty page', async () => {
  const page = { feed: { feed: [{ type: 'list' }], next: {} } };
  fakeServer(page, { feed: { feed: [] } });
  const read = () =>
    new Promise((resolve) => FeedService.getLatestCommunityFeed('Books', false, (_, reply) => resolve(reply)));
  expect(await read()).toEqual(page);
  await settled();
  expect(await read()).toEqual(page);
  await settled();
  expect(await read()).toEqual(page);
});

test('marks the tab when there is something new, once a day', async () => {
  const emit = jest.spyOn(EventEmitterManager, 'emit');
  const marks = () => emit.mock.calls.filter(([, name]) => name === 'showCategoryPip');
  const entry = (_id: string) => ({ feed: [{ type: 'item', source: { _id } }] });
  const asked = fakeServer(entry('1'), entry('1'), entry('2'));
  for (const expected of [0, 0, 1, 1]) {
    await FeedService.silentlyGetLatestFeedForCurrentUser();
    await settled();
    expect(marks()).toHaveLength(expected);
  }
  expect(asked).toHaveLength(3);
  expect(marks()[0]).toEqual(['emitters.discover', 'showCategoryPip', 'Following']);
});
