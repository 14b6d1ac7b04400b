import { screens } from '../screens';
import { SIGNED_IN_GROUPS } from './presentations';
import { PRESENTATIONS } from './RootStack';
import { RouteConfig } from './RouteConfig';
import { linkedGroupRoute } from './routes/groupRoutes';

const names = (entries: readonly { name: string }[]) => entries.map(({ name }) => name);
const signedIn = SIGNED_IN_GROUPS.flatMap(({ routes }) => names(routes));

test('contains every screen, and none twice in the same stack', () => {
  const placed = [...signedIn, ...names([...RouteConfig.getTabs(), ...RouteConfig.onboarding, linkedGroupRoute])];
  expect(Object.keys(screens).filter((name) => !placed.includes(name))).toEqual([]);
  for (const group of [signedIn, names(RouteConfig.onboarding)]) expect(group).toEqual([...new Set(group)]);
  expect(RouteConfig.onboarding[0]?.name).toBe('Welcome');
});

test('returns the tabs in order, in a new array each time', () => {
  expect(names(RouteConfig.getTabs())).toEqual(['Today', 'Friends', 'Community', 'Asks', 'My Stuff']);
  expect(RouteConfig.getTabNames()).toEqual(names(RouteConfig.getTabs()));
  expect(RouteConfig.getTabs()).not.toBe(RouteConfig.getTabs());
});

test('keeps the screens below a tray visible', () => {
  expect(PRESENTATIONS.slideUpTransparentModal).toEqual({
    presentation: 'transparentModal',
    animation: 'slide_from_bottom',
  });
  expect(PRESENTATIONS.transparentModal).toEqual({ presentation: 'transparentModal', animation: 'fade' });
});

test('sets the type of each list of people', () => {
  const paramsOf = (name: string) => RouteConfig.main.find((entry) => entry.name === name)?.initialParams;
  expect(['Followers', 'Following', 'Referrals', 'Profiles'].map(paramsOf)).toEqual([
    { context: 'Followers' },
    { context: 'Following' },
    { context: 'Referrals' },
    undefined,
  ]);
});
