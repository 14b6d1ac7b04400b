import type { NavigationState } from '@react-navigation/native';
import { startAnalytics } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { probe } from '@/platform/probe';
import { rootNavigation } from './RootNavigation';

const TABS = ['Today', 'Friends', 'Community', 'Asks', 'My Stuff'];
const bus: string[] = [];
for (const name of [Constants.NAV.GLOBAL_NAV_CHANGE, Constants.VIDEO_CAN_PLAY]) {
  EventEmitterManager.addListener(null, name, ([value]) => bus.push(`${name} ${value}`));
}

/** Shows a tab with screens on top of it, and returns the emitted events. */
function show(tab: string, ...above: string[]) {
  const tabs = { index: TABS.indexOf(tab), routes: TABS.map((name) => ({ name })) };
  const routes = [{ name: 'MainTabsScreen', state: tabs }, ...above.map((name) => ({ name }))];
  probe.log.length = bus.length = 0;
  rootNavigation.onStateChange({ index: above.length, routes } as unknown as NavigationState);
  const sent = probe.log.filter(({ call }) => call === 'track').map(({ args }) => args[0]);
  return [...sent, ...bus];
}

jest.useFakeTimers();
beforeAll(() => startAnalytics('token'));
beforeEach(() => {
  OnboardingManager.reset();
  rootNavigation.logout();
});

test('reports the sessions of the tabs, and when videos may play', () => {
  expect(show('Today')).toEqual(['Initiated Today Session', 'nav.globalNavChange Today', 'video.canPlay true']);
  expect(show('Friends')).toEqual([
    'Initiated Friends Session',
    'Ended Today Session',
    'nav.globalNavChange Friends',
    'video.canPlay false',
  ]);
  show('Today');
  expect(show('Today', 'ItemDetail')).toEqual(['video.canPlay false']);
  expect(show('Today', 'ItemDetail', 'ItemDetail')).toEqual([]);
  expect(rootNavigation.currentIndex).toBe(2);
  expect(show('Today')).toEqual([
    'Initiated Today Session',
    'Ended ItemDetail Session',
    'nav.globalNavChange Today',
    'video.canPlay true',
  ]);
});

test("doesn't update the current tab before the first load has finished", () => {
  rootNavigation.setMainTab('Today');
  OnboardingManager.initiateNewUserSetup();
  expect(show('Friends')).toEqual(['Initiated Friends Session', 'video.canPlay true']);
  expect(rootNavigation.currentTab).toBe('Today');
});
