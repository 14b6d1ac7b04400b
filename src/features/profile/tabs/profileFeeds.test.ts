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
  ['somebody else’s short lists stay away', false, ['Lists long']],
  ['the own profile shows every list of a known category', true, ['Lists short', 'Lists long']],
])('%s', async (_, isOwn, keys) => {
  fakeServer({ lists: [list('short', 3), list('long', 4), list('odd', 9, 'Places')], next: null });
  const { Lists } = profileFeeds(ben, isOwn);
  Lists.refresh();
  await settled();
  expect(Lists.rows.map(({ key }) => key)).toEqual(keys);
  expect(Lists.ended).toBe(true);
});

test('the activity ends with an empty page, though the service always names a next one', async () => {
  const next = { listsBefore: '1970-01-01T00:00:00.000Z', itemsBefore: '1970-01-01T00:00:00.000Z' };
  const post = { _id: 'p', type: 'item', source: { _id: 'p', thirdPartyId: 1, categories: ['Books'] } };
  const asked = fakeServer({ feed: [post, { _id: 'x', type: 'item' }], next }, { feed: [], next }, { feed: [], next });
  const { Activity } = profileFeeds(ben, false);
  Activity.refresh();
  await settled();
  Activity.more();
  await settled();
  Activity.more();
  await settled();
  expect(Activity.rows.map(({ key }) => key)).toEqual(['Activity p']);
  expect([Activity.ended, asked.length]).toEqual([true, 2]);
});
