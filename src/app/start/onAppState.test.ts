import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventName } from '@/core/events';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { deliverLink } from '@/platform/linkListeners';
import { updates } from '@/platform/updates';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { rest } from '../fetchRest';
import { rootNavigation } from '../nav/RootNavigation';
import { onAppState } from './onAppState';
import { refreshToken } from './refreshToken';

const heard = (name: EventName) => {
  const handler = jest.fn();
  EventEmitterManager.addListener(null, name, handler);
  return handler;
};

/**
 * Leaves the app and comes back later. Returns how many events were emitted, and how often the app switched to Today.
 */
async function comeBack(left: string, back: string) {
  const [resumed, beat] = [heard(Constants.APP_EVENTS.RESUME), heard(Constants.HEARTBEAT_EVENTS.SESSION_ACTIVE)];
  const toTab = jest.spyOn(rootNavigation, 'navigateMainTab').mockImplementation(() => {});
  toTab.mockClear();
  jest.setSystemTime(new Date(left));
  await onAppState('background');
  await new Promise<void>((resolve) => CacheManager.getItem(Constants.LAST_ACTIVE_SESSION_DATE, () => resolve()));
  jest.setSystemTime(new Date(back));
  await onAppState('active');
  return { resumed: resumed.mock.calls.length, beats: beat.mock.calls.length, today: toTab.mock.calls.length };
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick', 'setTimeout'] });
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

test.each([
  ['2026-03-04T10:00', '2026-03-04T10:19', { resumed: 1, beats: 0, today: 0 }],
  ['2026-03-04T10:00', '2026-03-04T10:20', { resumed: 1, beats: 1, today: 0 }],
  ['2026-03-04T23:59', '2026-03-05T00:01', { resumed: 1, beats: 0, today: 1 }],
  ['2026-03-31T22:00', '2026-04-01T08:00', { resumed: 1, beats: 1, today: 1 }],
])(
  'reports a new session after 20 minutes away, and opens Today on a new day: %s to %s',
  async (left, back, outcome) => {
    expect(await comeBack(left, back)).toEqual(outcome);
  },
);

test('measures how long this window was unused, even if the user was active in another browser tab', async () => {
  await comeBack('2026-03-04T08:00', '2026-03-04T09:00');
  const beat = heard(Constants.HEARTBEAT_EVENTS.SESSION_ACTIVE);
  CacheManager.setItem(Constants.LAST_ACTIVE_SESSION_DATE, new Date('2026-03-04T11:59'));
  jest.setSystemTime(new Date('2026-03-04T12:00'));
  await onAppState('active');
  expect(beat).toHaveBeenCalledTimes(1);
});

test('stays on the tab if midnight passes while the user is on it', async () => {
  await comeBack('2026-03-04T10:00', '2026-03-04T23:55');
  const toTab = jest.spyOn(rootNavigation, 'navigateMainTab').mockClear();
  jest.setSystemTime(new Date('2026-03-05T00:05'));
  await onAppState('active');
  expect(toTab).not.toHaveBeenCalled();
});

test("doesn't switch to Today on a new day if a link has opened another tab", async () => {
  await DeeplinkManager.setup(() => {});
  jest.setSystemTime(new Date('2026-03-05T08:00'));
  deliverLink('korvanta://saves/Books');
  expect(await comeBack('2026-03-04T22:00', '2026-03-05T08:00')).toMatchObject({ today: 0 });
  expect(await comeBack('2026-03-05T22:00', '2026-03-06T08:00')).toMatchObject({ today: 1 });
});

test('turns off prompts for the visit that a link has started, and allows them again on the next one', async () => {
  await DeeplinkManager.setup(() => {});
  jest.setSystemTime(new Date('2026-03-05T08:00'));
  deliverLink('korvanta://inbox');
  const visits = [
    ['2026-03-05T07:00', '2026-03-05T08:00'],
    ['2026-03-05T08:05', '2026-03-05T08:15'],
    ['2026-03-05T08:20', '2026-03-05T09:00'],
  ];
  const areAllowed: boolean[] = [];
  for (const [left = '', back = ''] of visits) {
    await comeBack(left, back);
    areAllowed.push(OnboardingManager.isFree());
  }
  expect(areAllowed).toEqual([false, false, true]);
});

test('ignores an invalid date of the last visit', async () => {
  const toTab = jest.spyOn(rootNavigation, 'navigateMainTab').mockImplementation(() => {});
  toTab.mockClear();
  for (const damaged of ['soon', 5, { a: 1 }, [null]]) {
    CacheManager.setItem(Constants.LAST_ACTIVE_SESSION_DATE, damaged);
    await onAppState('active');
  }
  expect(toTab).not.toHaveBeenCalled();
});

test('reloads the views of the user’s groups only if the groups have changed on another device', async () => {
  session.setUser({ _id: 'ann', clubs: ['a'] });
  const user = { _id: 'ann', clubs: ['a', 'b'] };
  fakeServer({ user }, { user });
  const reloaded = heard(Constants.DISCOVER_BANDS.MY_CLUBS);
  for (let visit = 0; visit < 2; visit++) {
    await onAppState('active');
    await settled();
    expect(reloaded).toHaveBeenCalledTimes(1);
  }
});

test('removes the posts of people whom the user has blocked on another device', async () => {
  session.setUser({ _id: 'ann', blockedUsers: ['bob'] });
  fakeServer({ user: { _id: 'ann', blockedUsers: ['bob', 'cleo'] } });
  const dropped: unknown[] = [];
  EventEmitterManager.addListener(null, 'PreferenceService.updated', ([news]) =>
    dropped.push(news?.report.reportedUser),
  );
  await onAppState('active');
  await settled();
  expect(dropped).toEqual(['cleo']);
});

test('tells the Friends tab whom the user has followed and unfollowed on another device', async () => {
  session.setUser({ _id: 'ann', following: ['bob', 'cleo'] });
  fakeServer({ user: { _id: 'ann', following: ['cleo', 'dov'] } });
  const [followed, unfollowed] = [heard(Constants.EVENTS.PROFILE_FOLLOWED), heard(Constants.EVENTS.PROFILE_UNFOLLOWED)];
  await onAppState('active');
  await settled();
  expect([followed.mock.calls, unfollowed.mock.calls]).toEqual([[[[['dov']]]], [[[['bob']]]]]);
});

test('reloads Today only if the user has unlocked a category on another device', async () => {
  const initialize = jest.fn();
  const globalRootStore = {
    todayStore: { initialize, loadMissing: jest.fn() },
    itemStore: { fetchSessionItems: jest.fn() },
    listStore: { refetchLoadedLists: jest.fn() },
  };
  const here = jest
    .spyOn(rest, 'here', 'get')
    .mockReturnValue({ globalRootStore, retryLeft: async () => false } as never);
  phase.enter('main');
  refreshToken.renew();
  session.setUser({ _id: 'ann', interestProfile: { Books: [] } });
  const user = { _id: 'ann', interestProfile: { Books: [], Podcasts: [] } };
  fakeServer({ user, contentPreferences: {} });
  for (let visit = 0; visit < 2; visit++) {
    await onAppState('active');
    await settled();
    expect(initialize).toHaveBeenCalledTimes(1);
  }
  here.mockRestore();
});

test('notices that the user has finished an introduction or the setup in another browser tab', async () => {
  const restart = jest.spyOn(updates, 'restart').mockResolvedValue();
  OnboardingManager.markSetUpUnderWay();
  phase.enter('setUp');
  CacheManager.setItem('user.onboarding_status_26', [{ id: 'onboarding.searchIntro', complete: true }]);
  await onAppState('active');
  await settled();
  expect([OnboardingManager.isSearchIntroComplete(), restart.mock.calls.length]).toEqual([true, 0]);
  CacheManager.removeItem('onboarding.setUpUnderWay');
  await onAppState('active');
  expect(restart).toHaveBeenCalledTimes(1);
  OnboardingManager.markSetUpOver();
});

test('emits nothing while signed out', async () => {
  session.end();
  expect(await comeBack('2026-03-04T10:00', '2026-03-06T10:00')).toEqual({ resumed: 0, beats: 0, today: 0 });
});
