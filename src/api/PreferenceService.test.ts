import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import { CacheManager } from '@/session/cache/CacheManager';
import { fakeServer, settled } from '@/test/fakeServer';
import { PreferenceService } from './PreferenceService';

const emit = jest.spyOn(EventEmitterManager, 'emit');
const removeItem = jest.spyOn(CacheManager, 'removeItem');
const bob = { _id: 'bob', firstName: 'Bob' };

beforeEach(() => jest.clearAllMocks());

test('shows the title of the hidden post, and clears the cached feed and bands', async () => {
  const band = 'https://korvanta.example/api/feed/discovery/trending/lists/books';
  CacheManager.setItem(band, { title: 'Hot lists', data: [{ _id: 'l1' }] });
  expect(await CacheManager.getItemWithPromise(band)).not.toBeNull();
  emit.mockClear();
  const asked = fakeServer({});
  const report = new FeedbackReport({ reportType: 'item', reportedItem: 'i1', originalContent: '{"title":"Dune"}' });
  PreferenceService.hidePost(report);
  await settled();
  expect(asked).toEqual([{ method: 'PUT', path: '/api/preferences/hide/post/i1', body: {} }]);
  expect(emit.mock.calls[0]?.[2]).toMatchObject({
    title: 'Post Hidden',
    description: 'The post "Dune" will be hidden from your feed.',
  });
  expect(removeItem).toHaveBeenCalledWith('feed');
  expect(await CacheManager.getItemWithPromise(band)).toBeNull();
  expect(emit).toHaveBeenLastCalledWith(null, 'PreferenceService.updated', { report, actionType: 'hide_post' });
});

test('confirms a mute only once, and on a slow connection even before the server has responded', async () => {
  let respond = () => {};
  fakeServer(new Promise((resolve) => (respond = () => resolve({}))));
  const banners = () => emit.mock.calls.filter(([, name]) => name === Constants.NOTIFICATION_EVENT).length;
  PreferenceService.muteUser(new FeedbackReport({ user: bob }));
  expect(banners()).toBe(0);
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(banners()).toBe(1);
  respond();
  await settled();
  expect(emit).toHaveBeenLastCalledWith(null, 'PreferenceService.updated', expect.anything());
  expect(banners()).toBe(1);
});

test('calls back but changes nothing when muting fails', async () => {
  fakeServer({ error: { code: 1 } });
  const done = jest.fn();
  PreferenceService.muteUser(new FeedbackReport({ user: bob }), done);
  await settled();
  expect(done).toHaveBeenCalledWith({ error: { code: 1 } });
  expect(emit).not.toHaveBeenCalled();
});

test.each([
  ['disappears', [], []],
  ['stays if the server still returns them', ['bob'], [bob]],
])('updates the muted users after an unmute: the person %s', async (_, still, held) => {
  fakeServer({ contentPreferences: { mutedUsers: [bob] } }, { contentPreferences: { mutedUsers: still } });
  PreferenceService.getPreferences();
  await settled();
  PreferenceService.unmuteUser(new FeedbackReport({ user: bob }));
  await settled();
  expect(PreferenceService.preferences.mutedUsers).toEqual(held);
});

test('updates the feeds once after a person or category was muted or unmuted on another device', async () => {
  fakeServer(
    { contentPreferences: { mutedUsers: ['bob'] } },
    { contentPreferences: { mutedUsers: [bob, { _id: 'cleo' }], mutedCategories: ['Books'] } },
    { contentPreferences: { mutedUsers: [bob], mutedCategories: ['Books'] } },
  );
  PreferenceService.muteUser(new FeedbackReport({ user: bob }));
  await settled();
  emit.mockClear();
  for (let visit = 0; visit < 3; visit++) {
    PreferenceService.preferences = {}; // as after a restart
    await PreferenceService.followOtherDevices();
    await settled();
  }
  const updates = emit.mock.calls.filter(([, name]) => name === PreferenceService.UPDATE_EVENT);
  expect(updates.map(([, , news]) => news)).toEqual([
    { actionType: 'mute_user', report: expect.objectContaining({ reportedUser: 'cleo' }) },
    { actionType: 'mute_category', report: expect.objectContaining({ reportedCategory: 'Books' }) },
    undefined, // after an unmute, everything reloads
  ]);
});

test('makes no request if a report names no item, list or user to hide or mute', () => {
  const asked = fakeServer();
  PreferenceService.hidePost(new FeedbackReport({ reportType: 'ask', reportedAsk: 'a1' }));
  PreferenceService.muteUser(null);
  expect(asked).toEqual([]);
});
