import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { profileFeeds } from './profileFeeds';

const ben = { _id: 'ben' };
const list = (_id: string, size: number, category = 'Books') => ({
  _id,
  owner: ben,
  categories: [category],
  items: Array.from({ length: size }, (_, at) => ({ _id: `${_id}${at}` })),
});

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each([
  ['hides short lists on other users’ profiles', false, ['Lists long']],
  [
    'shows all lists on the user’s own profile, including those of places',
    true,
    ['Lists short', 'Lists long', 'Lists odd'],
  ],
])('%s', async (_, isOwn, keys) => {
  fakeServer({
    lists: [
      list('short', 3),
      list('long', 4),
      list('odd', 9, 'Places'),
      null,
      { ...list('half', 9), categories: null },
    ],
    next: null,
  });
  const onShortLists = jest.fn();
  const { Lists } = profileFeeds(ben, isOwn, 'All', onShortLists);
  Lists.refresh();
  await settled();
  expect(Lists.rows.map(({ key }) => key)).toEqual(keys);
  expect(onShortLists).toHaveBeenCalledTimes(isOwn ? 0 : 1);
  expect(Lists.ended).toBe(true);
});

test('ends the activity at an empty page, although the server always sends a cursor', async () => {
  const next = { listsBefore: '1970-01-01T00:00:00.000Z', itemsBefore: '1970-01-01T00:00:00.000Z' };
  const post = { _id: 'p', type: 'item', source: { _id: 'p', thirdPartyId: 1, categories: ['Books'] } };
  const first = { feed: [null, post, { _id: 'x', type: 'item' }], next };
  const asked = fakeServer(first, { network: {} }, { feed: [], next }, { feed: [], next });
  const { Activity } = profileFeeds(ben, false);
  Activity.refresh();
  await settled();
  Activity.more();
  await settled();
  Activity.more();
  await settled();
  expect(Activity.rows.map(({ key }) => key)).toEqual(['Activity p']);
  const pages = asked.filter(({ path }) => path.includes('/feed/personal/'));
  expect([Activity.ended, pages.length]).toEqual([true, 2]);
});

test('requests only movies and shows when filtered by them, and omits anything else in the response', async () => {
  const asked = fakeServer({ lists: [list('film', 4, 'Movies'), list('book', 4)], next: null });
  const { Lists } = profileFeeds(ben, false, 'TV & Movies');
  Lists.refresh();
  await settled();
  expect(asked[0]?.path).toContain('category=screenplay');
  expect(Lists.rows.map(({ key }) => key)).toEqual(['Lists film']);
});

test('adds the followed users who like a title, and keeps the titles if that request fails', async () => {
  const item = (id: number) => ({ _id: `i${id}`, thirdPartyId: id, categories: ['Books'], sourceUser: ben });
  const dov = { _id: 'dov', firstName: 'Dov' };
  const asked = fakeServer(
    { feed: [item(1), item(2)], nextFeedBefore: null },
    { network: { 1: [ben], 2: [ben, dov] } },
  );
  const { Recs } = profileFeeds(ben, false);
  Recs.refresh();
  await settled();
  await settled();
  expect(asked[1]?.body).toEqual({ thirdPartyIds: [1, 2], category: 'Books' });
  expect(Recs.rows.map(({ record }) => (record as { recommendedBy?: object }).recommendedBy)).toEqual([
    undefined,
    [dov],
  ]);

  fakeServer({ feed: [item(3)], nextFeedBefore: null }, { error: { message: 'No.' } });
  Recs.refresh();
  await settled();
  await settled();
  expect(Recs.rows).toHaveLength(1);
});

test('names only those who like the movie, not the show with the same id', async () => {
  const item = (category: string) => ({ _id: category, thirdPartyId: 7, categories: [category] });
  const [dov, esme] = [{ _id: 'dov' }, { _id: 'esme' }];
  fakeServer({ feed: [item('Movies'), item('Shows')] }, { network: { 7: [dov] } }, { network: { 7: [esme] } });
  const { Recs } = profileFeeds(ben, false);
  Recs.refresh();
  await settled();
  await settled();
  expect(Recs.rows.map(({ record }) => (record as { recommendedBy?: object }).recommendedBy)).toEqual([[dov], [esme]]);
});
