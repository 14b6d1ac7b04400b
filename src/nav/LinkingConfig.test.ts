import { findFocusedRoute, type NavigationState } from '@react-navigation/native';
import { LinkingConfig } from './LinkingConfig';

const opened = (path: string) => {
  const state = LinkingConfig.getStateFromPath(path, LinkingConfig.config);
  const route = state && findFocusedRoute(state);
  return route && [route.name, route.params];
};

test.each([
  ['saves/Books', ['My Stuff', { defaultCategory: 'Books' }]],
  ['today', ['Today', {}]],
  ['club/items/77/12', ['ClubItem', { clubId: '77', postId: '12' }]],
  ['club/all/77', ['ClubDetail', { tab: 'all', clubId: '77' }]],
  ['club/all/77/u5/key', ['ClubDetail', { tab: 'all', clubId: '77', userId: 'u5', invitation: 'key' }]],
  ['askDetail/55', ['AskDetail', { askId: '55' }]],
  ['askDetail/55/yes', ['AskEnding', { askId: '55', showCompose: 'yes' }]],
  ['games/framequip', ['Framequip', {}]],
  // only what the pattern names reaches the screen
  ['profiledetail/a?user=x', ['ProfileDetail', { userId: 'a' }]],
  ['profiledetail/a#part', ['ProfileDetail', { userId: 'a' }]],
  ['nowhere/at/all', undefined],
])('%s', (path, route) => {
  expect(opened(path)).toEqual(route);
});

const addressOf = (name: string, params?: object) =>
  LinkingConfig.getPathFromState(
    { index: 1, routes: [{ name: 'MainTabsScreen' }, { name, params }] } as unknown as NavigationState,
    LinkingConfig.config,
  );

test.each([
  ['ListDetail', { userId: 'u', listId: 'l', origin: 'Profile' }, '/listdetail/u/l'],
  ['ItemDetail', { item: { title: 'x' } }, '/?1'],
  ['ListDetail', { listId: 'l' }, '/?1'],
  ['EditEmail', { email: 'ann@example.com' }, '/?1'],
])('the address of %s shows nothing that a reload could not read', (name, params, address) => {
  expect(addressOf(name, params)).toBe(address);
});

test('the address of a main tab with tabs of its own leads to the open one', () => {
  const inner = { index: 1, routes: [{ name: 'TV & Movies' }, { name: 'Books' }] };
  const tabs = { index: 1, routes: [{ name: 'Today' }, { name: 'Community', state: inner }] };
  const state = { index: 0, routes: [{ name: 'MainTabsScreen', state: tabs }] } as unknown as NavigationState;
  expect(LinkingConfig.getPathFromState(state, LinkingConfig.config)).toBe('/community/Books');
});
