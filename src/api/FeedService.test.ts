import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { FeedService } from './FeedService';
import { serviceHooks } from './serviceHooks';

const unlockCategory = jest.spyOn(serviceHooks, 'getTodayUnlockCategory');

beforeEach(async () => {
  session.begin('token');
  session.setUser({ _id: 'ann', interestProfile: { Books: {} } });
  for (const key of ['todayFeed_Books', 'TODAY.CROSS_CATEGORY', 'todayFeedTrendingItems']) CacheManager.removeItem(key);
  await settled();
});

const read = (category = 'Books') =>
  new Promise<unknown[]>((resolve) => {
    FeedService.getTodayFeedForCategory(category, false, (...result) => resolve(result));
  });

test('requests a stack once a day and removes unknown card types', async () => {
  const item = { type: 'item', _id: 'a' };
  const asked = fakeServer({ feed: { type: 'item', data: [item, { type: 'end' }, { type: 'unheardOf' }] } });
  expect(await read()).toEqual([undefined, { type: 'item', data: [item] }, false]);
  expect(asked[0]?.path).toMatch(/^\/api\/feed\/today\/v2\/Books\/ann\?localTime=.+Z&includeMiscCards=0$/);
  await settled();
  expect(await read()).toEqual([null, { type: 'item', data: [item] }, true]);
  expect(asked).toHaveLength(1);
});

test('retries after an error or an empty stack', async () => {
  const asked = fakeServer({ error: { code: 1 } }, { feed: { data: [] } }, { feed: { data: [{ type: 'item' }] } });
  expect(await read()).toEqual([{ code: 1 }, null, false]);
  await read();
  await read();
  expect(asked).toHaveLength(3);
});

test.each([
  ['ends with the card for a locked category', undefined, 'Books', ['item', 'tasteProfile', 'unlockCat', 'end']],
  [
    'has no card for a locked category if the taste card already offers genres',
    'genresEnd',
    'Books',
    ['item', 'tasteProfile', 'end'],
  ],
  ['has no card for a locked category if there is none', undefined, null, ['item', 'tasteProfile', 'end']],
])('builds a stack that covers all categories and %s', async (_, variant, locked, types) => {
  unlockCategory.mockReturnValue(locked);
  fakeServer({
    feed: { type: 'item', data: [null, { _id: 'a' }, { type: 'unheardOf' }, { type: 'tasteProfile', variant }] },
  });
  const feed = await new Promise<{ data: { type: string; index: number }[] }>((resolve) => {
    FeedService.getTodayFeedXRec((_error, result) => resolve(result as never));
  });
  expect(feed.data.map(({ type }) => type)).toEqual(types);
  expect(feed.data.at(-1)).toEqual({
    type: 'end',
    index: types.length,
    ...(types.includes('unlockCat') && { unlockCategory: locked }),
  });
  expect(feed.data[1]).toMatchObject({ interestProfile: { Books: {} }, index: 2 });
});

test("resolves to a rail's cards or rejects with the error", async () => {
  fakeServer({ error: { code: 1 } }, {});
  await expect(FeedService.getTrendingItems()).rejects.toEqual({ code: 1 });
  expect(await FeedService.getTrendingItems()).toEqual([]);
});
