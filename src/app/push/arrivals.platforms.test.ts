import { Platform } from 'react-native';
import { FeedService } from '@/api/FeedService';
import { UserService } from '@/api/UserService';
import { startAnalytics } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { StreamingConfigService } from '@/features/tv/StreamingConfigService';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { product } from '@/platform/analytics';
import { links } from '@/platform/links';
import { push } from '@/platform/push';
import type { PushNote } from '@/platform/pushNote';
import { session } from '@/session/session';
import { NotificationManager } from './NotificationManager';

const open = jest.spyOn(links, 'open').mockResolvedValue(true);
const track = jest.spyOn(product, 'track').mockImplementation(() => {});
const badge = jest.spyOn(push, 'setBadge').mockImplementation(() => {});
const feed = jest
  .spyOn(FeedService, 'getTodayFeedForCategory')
  .mockImplementation((_category, _extras, done) => done());
const unread = jest.spyOn(UserService, 'fetchUnreadCounts').mockImplementation(() => {});
jest.spyOn(StreamingConfigService, 'getStreamingConfig').mockResolvedValue(undefined);
const banners: unknown[] = [];
EventEmitterManager.addListener(null, Constants.NOTIFICATION_EVENT, ([banner]) => banners.push(banner));

beforeAll(() => startAnalytics('token'));
beforeEach(() => {
  jest.clearAllMocks();
  banners.length = 0;
  session.setUser({ _id: 'me' });
});

const deliver = async (note: PushNote) => {
  await NotificationManager.onNotification(note);
  await new Promise((resolve) => setTimeout(resolve, 0));
};
const events = () => track.mock.calls.map(([name]) => name);

test('shows a banner in the foreground, opens the link when tapped, and does nothing while signed out', async () => {
  const note = { title: 'Ben', message: 'He liked it.', data: { remote: true, ab_uri: 'saves/Books' } };
  await deliver({ ...note, foreground: true });
  expect(unread).toHaveBeenCalledTimes(1);
  expect(banners).toMatchObject([{ title: 'Ben', description: 'He liked it.', action: 'saves/Books' }]);
  expect([badge.mock.calls.length, open.mock.calls.length]).toEqual([0, 0]);

  const finish = jest.fn();
  await deliver({ ...note, userInteraction: true, finish });
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^\w+:\/\/saves\/Books$/));
  expect(badge).toHaveBeenCalledWith(1);
  expect(finish).toHaveBeenCalledTimes(Platform.OS === 'android' ? 0 : 1);

  session.end();
  await deliver({ ...note, userInteraction: true });
  expect(open).toHaveBeenCalledTimes(1);
});

test("opens another site's page from a push, even if the push starts the app", async () => {
  const note = { userInteraction: true, data: { remote: true, app_link: 'https://news.example/awards' } };
  await deliver(note);
  jest.spyOn(push, 'getLaunchNotification').mockResolvedValueOnce(note);
  await NotificationManager.setup(() => {});
  DeeplinkManager.launchInitialDeeplink();
  expect(open.mock.calls).toEqual([['https://news.example/awards'], ['https://news.example/awards']]);
  DeeplinkManager.reset();
});

test('runs the action of a silent push and reports it once', async () => {
  await deliver({ data: { remote: true, bgPayload: '"{\\"action\\":\\"reloadToday\\"}"' } });
  expect(feed.mock.calls.map(([category, withExtras]) => [category, withExtras])).toEqual([
    ['Screenplay', true],
    ['Books', false],
    ['Podcasts', false],
  ]);
  const userInfo = { uri: 'korvanta:\\/\\/saves' };
  await deliver({ data: { remote: true, extra: { action: 'logPush', type: 'Braze', userInfo } } });
  await deliver({ data: { remote: true, extra: 'nonsense' } });
  await deliver({ data: { remote: true, extra: { action: 'constructor' } } });
  const reports = track.mock.calls.filter(([name]) => name === 'Received Push Notification').map(([, props]) => props);
  expect(reports).toMatchObject([
    { Action: 'reloadToday', Silent: true },
    { Source: 'Braze', 'App Link': 'korvanta://saves' },
    { Action: false },
    { Action: 'constructor' },
  ]);
  expect(events()).toHaveLength(4);

  session.end();
  await deliver({ data: { remote: true, bgPayload: { action: 'reloadToday' } } });
  expect([feed.mock.calls.length, events().length]).toEqual([3, 4]);
});

test('ignores a malformed push', async () => {
  const finish = jest.fn();
  const garbage: unknown[] = [7, 'text', [], {}, null, { URL: {} }, 'x'.repeat(10_000)];
  for (const value of garbage) {
    for (const field of ['data', 'title', 'message', 'alert', 'userInfo', 'app_link', '_data']) {
      await deliver({ foreground: true, finish, [field]: value });
    }
    for (const field of ['bgPayload', 'extra', 'app_link', '_lpx', 'ab_uri', 'message', 'aps', 'alert']) {
      await deliver({ userInteraction: true, finish, data: { remote: true, [field]: value } });
    }
    const userInfo = { uri: value, _lpx: value };
    await deliver({ data: { remote: true, extra: { action: 'logPush', type: value, userInfo } }, finish });
  }
  expect(finish).toHaveBeenCalledTimes(Platform.OS === 'android' ? 0 : garbage.length * 16);
  expect(events()).not.toContain('Tech Exception');
});

test('treats a push on Android as remote by default', async () => {
  await deliver({ data: { extra: '{"bgPayload":{"action":"reloadToday"}}' } });
  expect(feed).toHaveBeenCalledTimes(Platform.OS === 'android' ? 3 : 0);
});
