import { SuggestionService } from '@/index/SuggestionService';
import { itemRecords } from '@/records/items/records';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ActiveFindService } from './ActiveFindService';
import { HashtagService } from './HashtagService';
import { MentionService } from './MentionService';

const done = jest.fn();

beforeEach(() => {
  jest.clearAllMocks();
  itemRecords.reset();
  itemRecords.markLoaded({ all: true });
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test('returns the user’s own items for "userRecs", or requests trending ones if there are none', async () => {
  itemRecords.markLoaded({ all: true });
  const asked = fakeServer({ items: [] });
  ActiveFindService.find('Books', { filter: 'userRecs' }, done);
  expect(asked.map(({ body }) => body)).toEqual([{ options: { filter: 'trending-new', userId: 'ann' } }]);
  await settled();
  done.mockClear();
  const saved = { thirdPartyId: 1, categories: ['Books'], bookmarked: true };
  itemRecords.addItemToMap(saved);
  ActiveFindService.find('Books', { filter: 'userRecs' }, done);
  expect(asked).toHaveLength(1);
  expect(done).toHaveBeenCalledWith(null, [expect.objectContaining(saved)]);
});

test.each([
  ['/api/items/by/director/nm1', () => ActiveFindService.find('Movies', { searchText: 'imdb_director:nm1' }, done)],
  ['/api/find/landing/Books/?genre=', () => ActiveFindService.getLandingPage('Books', null, done)],
  [
    '/api/find/autocomplete/v2/Screenplay/?q=Tom%20%26%20Jerry',
    () => ActiveFindService.getAutocompleteSuggestions('Movies', 'Tom & Jerry', done),
  ],
  ['/api/hashtags/autocomplete/?q=dra', () => HashtagService.autocomplete(' #dra', done)],
  ['/api/hashtags/autocomplete/?q=%22%22', () => HashtagService.getTrendingHashtags(done)],
  ['/api/users/autocomplete/handles?q=ann', () => MentionService.autocomplete('@ann', done)],
])('requests %s', async (path, call) => {
  const asked = fakeServer();
  call();
  await settled();
  expect(asked[0]?.path).toBe(path);
  expect(done).toHaveBeenCalledTimes(1);
});

test.each([
  ['a search for "#drama"', () => HashtagService.search('#drama', done)],
  ['following "lgbtq+"', () => HashtagService.follow({ _id: 't', name: 'lgbtq+' }, done)],
])('makes no request for an invalid hashtag: %s', async (_, call) => {
  const asked = fakeServer();
  call();
  await settled();
  expect([asked, done.mock.calls, UserManager.getFollowedTags()]).toEqual([[], [], []]);
});

test('removes a corrupt hashtag from the results', async () => {
  const drama = { _id: 't', name: 'drama' };
  fakeServer({ results: [null, {}, { _id: 'u', name: 7 }, drama] });
  HashtagService.autocomplete('dra', done);
  await settled();
  expect(done.mock.calls).toEqual([[undefined, [drama]]]);
});

test('trims a hashtag, follows it optimistically and rolls back on error', async () => {
  const asked = fakeServer({ error: { code: 1 } });
  const tag = { _id: 't', name: 'self_help ' };
  HashtagService.follow(tag, done);
  expect(UserManager.isFollowingTag('t')).toBe(true);
  await settled();
  expect(asked[0]?.path).toBe('/api/hashtags/follow/self_help');
  expect(UserManager.isFollowingTag('t')).toBe(false);
});

test('falls back to popular places nearby', async () => {
  const asked = fakeServer({ error: { code: 1 } }, { results: [{ title: 'Café' }] });
  SuggestionService.getPlaces({ latitude: 1 }, done);
  await settled();
  expect(asked[1]?.path).toBe('/api/places/nearby?name=&type=places&rankby=prominence');
  expect(done.mock.calls).toEqual([[undefined, [{ title: 'Café' }]]]);
});
