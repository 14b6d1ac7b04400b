import { itemRecords } from '@/records/items/records';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { FeedService } from '../FeedService';
import type { BandLayout } from './BandCall';

const feed = { title: 'From the server', data: [{ thirdPartyId: 1, categories: ['Books'] }] };

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});
afterEach(() => Promise.all(['/a', '/b', '/c'].map((key) => CacheManager.removeItem(key))));

/** A reply that comes when it is told to. */
function later() {
  let come = (_reply: object) => {};
  const reply = new Promise<object>((resolve) => (come = resolve));
  return { reply, come };
}

test('carousels are asked for one after another, whatever becomes of the one before', async () => {
  const first = later();
  const asked = fakeServer(first.reply, { error: { code: 1 } }, { feed });
  const done = jest.fn();
  FeedService.getDataForBand({ api: '/a' }, () => {
    throw new Error('a screen that fails');
  });
  FeedService.getDataForBand({ api: '/b' }, done);
  FeedService.getDataForBand({ api: '/c', title: 'Own' }, done);
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/a']);
  first.come({ feed });
  await settled();
  await settled();
  expect(asked.map(({ path }) => path)).toEqual(['/a', '/b', '/c']);
  expect(done.mock.calls).toEqual([
    [{ code: 1 }, { api: '/b', title: '', data: [] }],
    [undefined, { api: '/c', title: 'Own', data: feed.data }],
  ]);
  expect(FeedService.queue).toEqual([]);
});

test('what waits when the user leaves is not asked for in the next one’s name', async () => {
  const first = later();
  const asked = fakeServer(first.reply);
  const done = jest.fn();
  FeedService.getDataForBand({ api: '/a' }, done);
  FeedService.getDataForBand({ api: '/b' }, done);
  await settled();
  session.end();
  first.come({ feed });
  await settled();
  expect(asked).toHaveLength(1);
  expect(done).toHaveBeenLastCalledWith({ code: 'ignoreResult' }, expect.objectContaining({ data: [] }));
});

test.each<[string, BandLayout, object[]]>([
  ['recommended items are no news', { api: '/a', key: 'discoverBands.basedOnRecs', enableCache: false }, []],
  ['other carousels show them', { api: '/a', key: 'discoverBands.trending', enableCache: false }, feed.data],
  ['discussions stand elsewhere', { api: '/a', key: 'itemBands.itemDiscussions', enableCache: false }, []],
  ['without an address nothing is asked for', { api: '' }, []],
])('%s', async (_, layout, data) => {
  itemRecords.addItemToMap({ ...feed.data[0], recommended: true, doneIt: true });
  fakeServer({ feed: { ...feed, data: [null, ...feed.data] } });
  const done = jest.fn();
  FeedService.getDataForBand(layout, done);
  await settled();
  expect(done.mock.calls[0]?.[1]).toMatchObject({ data });
});
