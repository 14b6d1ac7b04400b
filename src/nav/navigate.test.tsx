import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { fakeServer, settled } from '@/test/fakeServer';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { closeSelf } from './closeSelf';
import { jumpToTab, navigate, navigationRef, pop, push, replace } from './navigationRef';
import type { RouteName, ScreenProps } from './params';
import { screens } from './screens';

const Tabs = createBottomTabNavigator();
const Stack = createStackNavigator();
const open = new Map<string, ScreenProps>();

const Page = (props: object) => {
  const screen = props as ScreenProps;
  open.set(screen.route.key, screen);
  return null;
};
const MainTabs = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Today" component={Page} />
    <Tabs.Screen name="Asks" component={Page} />
  </Tabs.Navigator>
);

const stack = () =>
  navigationRef.getRootState()!.routes.map(({ name, params }) => [name, ...Object.values(params ?? {})].join(' '));
const tab = () => {
  const tabs = navigationRef.getRootState()!.routes[0]!.state!;
  return tabs.routes[tabs.index!]!.name;
};

beforeEach(() => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="MainTabsScreen" component={MainTabs} />
        {[
          'ItemDetail',
          'ItemDetailTray',
          'ListDetail',
          'ProfileDetail',
          'Asks',
          'About',
          'ClubDetail',
          'Framequip',
          'ZephrinAlert',
        ].map((name) => (
          <Stack.Screen key={name} name={name} component={Page} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

const list = (listId: string) => ({ listId });

test('returns to an open page with the same subject, and opens a new page for a different one', () => {
  act(() => navigate('ListDetail', list('a')));
  act(() => navigate('ListDetail', list('b')));
  act(() => navigate('About'));
  expect(stack()).toEqual(['MainTabsScreen', 'ListDetail a', 'ListDetail b', 'About']);
  const { key } = navigationRef.getRootState()!.routes[1]!;
  act(() => navigate('ListDetail', { list: { _id: 'a' } }));
  expect(navigationRef.getRootState()!.routes.map((route) => route.name)).toEqual(['MainTabsScreen', 'ListDetail']);
  expect(navigationRef.getRootState()!.routes[1]!.key).toBe(key);
});

test('opens the group of an event even if that of another event is open', () => {
  for (const eventId of ['quiz', 'film night']) act(() => navigate('ClubDetail', { eventId }));
  expect(stack()).toEqual(['MainTabsScreen', 'ClubDetail quiz', 'ClubDetail film night']);
});

test("keeps a running game when another day's game opens", () => {
  act(() => navigate('Framequip', {}));
  act(() => navigate('Framequip', { date: '2026-12-30' }));
  act(() => navigate('Framequip', { date: '2026-12-30' }));
  expect(stack()).toEqual(['MainTabsScreen', 'Framequip', 'Framequip 2026-12-30']);
});

test('keeps the parameters of an open page when called without any', () => {
  act(() => push('ListDetail', list('a')));
  act(() => push('About'));
  act(() => navigate('ListDetail'));
  expect(stack()).toEqual(['MainTabsScreen', 'ListDetail a']);
});

test('switches tabs from a screen above them, even if another page has the same name', () => {
  act(() => push('About'));
  act(() => navigate('Asks'));
  expect(navigationRef.getRootState()!.routes).toHaveLength(1);
  expect(tab()).toBe('Asks');
});

test('switches the tab and keeps the screens above it', () => {
  act(() => push('About'));
  act(() => jumpToTab('Asks'));
  expect(stack()).toEqual(['MainTabsScreen', 'About']);
  expect(tab()).toBe('Asks');
});

test("ignores names of screens that aren't mounted", () => {
  const complain = jest.spyOn(console, 'error').mockImplementation(() => {});
  act(() => navigate('Welcome'));
  act(() => push('Welcome' as RouteName));
  act(() => replace('Welcome' as RouteName));
  act(() => jumpToTab('Welcome'));
  act(() => pop());
  expect(stack()).toEqual(['MainTabsScreen']);
  expect(complain).not.toHaveBeenCalled();
});

test('closes only the calling screen, and only once', () => {
  act(() => push('ListDetail', list('a')));
  const late = open.get(navigationRef.getRootState()!.routes[1]!.key)!;
  act(() => push('About'));
  act(() => closeSelf(late));
  expect(stack()).toEqual(['MainTabsScreen', 'About']);
  act(() => closeSelf(late));
  expect(stack()).toEqual(['MainTabsScreen', 'About']);
});

test('ignores the second push of a double tap, unless its subject is different', () => {
  for (const id of ['a', 'a', 'b']) act(() => push('ListDetail', list(id)));
  expect(stack()).toEqual(['MainTabsScreen', 'ListDetail a', 'ListDetail b']);
  for (const title of ['Oops', 'Sorry']) act(() => push('ZephrinAlert', { title }));
  expect(stack().slice(3)).toEqual(['ZephrinAlert Oops', 'ZephrinAlert Sorry']);
});

test('stays on a profile when the user taps its owner in a post there', () => {
  const now = jest.spyOn(performance, 'now');
  ['ben', 'ben', 'ann', 'ben'].forEach((userId, at) => {
    now.mockReturnValue(at * 1000);
    act(() => push('ProfileDetail', { userId }));
  });
  expect(stack()).toEqual(['MainTabsScreen', 'ProfileDetail ben', 'ProfileDetail ann', 'ProfileDetail ben']);
  now.mockRestore();
});

test('ignores a second tap on a back arrow', () => {
  act(() => push('ListDetail', list('a')));
  act(() => push('About'));
  const { navigation } = open.get(navigationRef.getRootState()!.routes[2]!.key)!;
  const { onPress } = NavigationHeaders.defaultBackHandler(navigation).props as { onPress(): void };
  act(onPress);
  act(onPress);
  expect(stack()).toEqual(['MainTabsScreen', 'ListDetail a']);
});

test("opens an item's tray unless the user has turned to another page while its id was loading", async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  fakeServer({ item: { thirdPartyId: 7 } });
  const openTray = async (leave = () => {}) => {
    void screens.gotoItemDetailTray({ item: { _id: 'i1' } });
    act(leave);
    await settled();
    act(() => void jest.runOnlyPendingTimers());
    return stack().map((name) => name.split(' ')[0]);
  };
  expect(await openTray(() => jumpToTab('Asks'))).toEqual(['MainTabsScreen']);
  expect(await openTray()).toEqual(['MainTabsScreen', 'ItemDetailTray']);
  jest.useRealTimers();
});
