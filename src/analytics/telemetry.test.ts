import { observable } from 'mobx';
import { startAnalytics } from '@/core/analytics';
import { marketing, product, screens } from '@/platform/analytics';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { telemetry } from './telemetry';

const track = jest.spyOn(product, 'track').mockImplementation(() => {});

test('drops events before the client has started, and sends later ones as plain data', async () => {
  telemetry.trackMixpanel('Too Early');
  await startAnalytics('token');
  telemetry.trackMixpanel('Alone');
  telemetry.trackMixpanel('With Nothing', {});
  telemetry.trackMixpanel('With A List', { list: observable([1, 2]) });
  expect(track.mock.calls).toEqual([['Alone'], ['With Nothing', {}], ['With A List', { list: [1, 2] }]]);
});

test('reports a screen view only when the screen changes', () => {
  const screenView = jest.spyOn(screens, 'screenView').mockImplementation(() => {});
  telemetry.onNavigationStateChange('Today', 'Today');
  telemetry.onNavigationStateChange('Today', 'Asks');
  expect(screenView.mock.calls).toEqual([['Asks', 'Asks']]);
  expect(processState.currentStackScreen).toBe('Asks');
});

test('finds the focused screen inside the tabs', () => {
  const community = { name: 'Community', state: { index: 1, routes: [{ name: 'Books' }, { name: 'Podcasts' }] } };
  const state = { index: 0, routes: [{ name: 'MainTabsScreen', state: { index: 0, routes: [community] } }] };
  expect(telemetry.getCurrentRouteName(state)).toBe('Community');
  expect(telemetry.getCommunityTab(state)).toBe('Podcasts');
  expect(telemetry.getCurrentRouteName({ index: 0, routes: [{ name: 'MainTabsScreen' }] })).toBeNull();
});

test.each([
  ['double', '2 Quizzes Per Week'],
  ['new one', 'Control'],
  [undefined, 'Unknown'],
])('labels the quiz variant %j as "%s"', (quizVariantForToday, label) => {
  session.setUser({ _id: 'ann', quizVariantForToday });
  expect(telemetry.getDisplayQuizVariant()).toBe(label);
});

test('sets several values as a list under the first name', () => {
  const attribute = jest.spyOn(marketing, 'attribute').mockImplementation(() => {});
  telemetry.setBrazeUserProperties({ a: 1 });
  telemetry.setBrazeUserProperties({ a: 1, b: 2 });
  expect(attribute.mock.calls).toEqual([
    ['a', 1],
    ['a', [1, 2]],
  ]);
});
