import { itemRecords } from '@/records/items/records';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { anyUrl } from '@/test/anyUrl';
import { fakeServer, settled } from '@/test/fakeServer';
import { FeedService } from '../FeedService';
import type { BandLayout } from './BandCall';

const feed = { title: 'From the server', data: [{ thirdPartyId: 1, categories: ['Books'] }] };

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});
afterEach(() => Promise.all(['/a', '/b', '/c'].map((key) => CacheManager.removeItem(key))));

/** Returns a response that arrives when `come` is called. */
function later() {
  let come = (_reply: object) => {};
  const reply = new Promise<object>((resolve) => (come = resolve));
  return { reply, come };
}

test('loads carousels one after another, even if one fails', async () => {
  const first = later();
  const asked = fakeServer(first.reply, { error: { code: 1 } }, { feed });
  const done = jest.fn();
  FeedService.getDataForBand({ api: anyUrl('/a') }, () => {
    throw new Error('a screen that fails');
  });
  FeedService.getDataForBand({ api: anyUrl('/b') }, done);
  FeedService.getDataForBand({ api: anyUrl('/c'), title: 'Own' }, done);
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/a']);
  first.come({ feed });
  await settled();
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/a', '/b', '/c']);
  expect(done.mock.calls).toEqual([
    [{ code: 1 }, { api: anyUrl('/b'), title: '', data: [] }],
    [undefined, { api: anyUrl('/c'), title: 'Own', data: feed.data }],
  ]);
  expect(FeedService.queue).toEqual([]);
});

test('discards queued requests when the session ends, so that the next user’s requests don’t wait for them', async () => {
  const first = later();
  const asked = fakeServer(first.reply, { feed });
  const done = jest.fn();
  FeedService.getDataForBand({ api: anyUrl('/a') }, done);
  FeedService.getDataForBand({ api: anyUrl('/b') }, done);
  await settled();
  session.end();
  first.come({ feed });
  await settled();
  expect([asked.length, done.mock.calls]).toEqual([1, []]);
  session.begin('next');
  FeedService.getDataForBand({ api: anyUrl('/c') }, done);
  await settled();
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/a', '/c']);
  expect(done).toHaveBeenCalledTimes(1);
});

test.each<[string, BandLayout, object[]]>([
  [
    'hides items that the user has recommended',
    { api: anyUrl('/a'), key: 'discoverBands.basedOnRecs', enableCache: false },
    [],
  ],
  [
    'shows recommended items in other carousels',
    { api: anyUrl('/a'), key: 'discoverBands.trending', enableCache: false },
    feed.data,
  ],
  [
    'reads discussions from their own field',
    { api: anyUrl('/a'), key: 'itemBands.itemDiscussions', enableCache: false },
    [],
  ],
  ['makes no request without a URL', { api: anyUrl('') }, []],
])('%s', async (_, layout, data) => {
  itemRecords.addItemToMap({ ...feed.data[0], recommended: true, doneIt: true });
  fakeServer({ feed: { ...feed, data: [null, ...feed.data] } });
  const done = jest.fn();
  FeedService.getDataForBand(layout, done);
  await settled();
  expect(done.mock.calls[0]?.[1]).toMatchObject({ data });
});
