import { findFocusedRoute, type NavigationState } from '@react-navigation/native';
import { aboveNav } from './aboveNav';
import { addressOf } from './addresses';
import { LinkingConfig } from './LinkingConfig';
import { targetOf } from './links/webLinkRules';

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
  // Query parameters and fragments are ignored.
  ['profiledetail/a?user=x', ['ProfileDetail', { userId: 'a' }]],
  ['profiledetail/a#part', ['ProfileDetail', { userId: 'a' }]],
  ['nowhere/at/all', undefined],
])('finds the screen for a path, if there is one: %s', (path, route) => {
  expect(opened(path)).toEqual(route);
});

const pathTo = (...above: { name: string; params?: object }[]) =>
  LinkingConfig.getPathFromState(
    { index: above.length, routes: [{ name: 'MainTabsScreen' }, ...above] } as unknown as NavigationState,
    LinkingConfig.config,
  );
const book = { categories: ['Books'], thirdPartyId: 42 };

describe('paths', () => {
  beforeAll(() => void Object.assign(aboveNav, { addressOf }));

  test.each([
    ['ListDetail', { userId: 'u', listId: 'l', origin: 'Profile' }, '/listdetail/u/l'],
    ['ListDetail', { list: { _id: 'l', owner: { _id: 'u' } }, itemsPopulated: false }, '/listdetail/u/l'],
    ['ItemDetailTray', { item: book, onBack: () => {} }, '/itemdetail/Books/42'],
    ['Comments', { item: { _id: 'i', sourceUser: 'u' } }, '/item/i'],
    ['Comments', { item: book }, '/itemComments/Books/42'],
    ['Comments', { discussion: { _id: 'd' }, club: { _id: 'c' } }, '/discussion/d'],
    ['Comments', { post: { _id: 'p', club: 'c' } }, '/club/items/c/p'],
    ['Comments', { ask: { _id: 'a' } }, '/askComments/a'],
    ['PrivatePostDetail', { ask: { _id: 'a' } }, '/privatePostDetail/a'],
    ['ClubDetail', { club: { _id: 'c' }, verified: true }, '/club/all/c'],
    ['LiveEventDetail', { clubEvent: { _id: 'e' } }, '/event/e'],
    ['Following', { user: { _id: 'u' }, context: 'Following' }, '/following/u'],
    ['ListOfAsks', { categoryTab: { title: 'TV & Movies', categories: [] } }, '/askList/TV%20&%20Movies'],
    ['ItemUsers', { item: book }, '/itemLikes/Books/42'],
    ['ListOfDiscussions', { data: [{ _id: 'd' }], category: 'books' }, '/discussions/books'],
  ])('returns a path for %s with %j that also opens as a shared link', (name, params, path) => {
    expect(pathTo({ name, params })).toBe(path);
    expect(targetOf(`https://www.korvanta.example${path}`)?.path).toBe(path.slice(1));
  });

  test('uses the path of the page below if a page has none', () => {
    const list = { name: 'ListDetail', params: { userId: 'u', listId: 'l' } };
    expect(pathTo({ name: 'EditEmail', params: { email: 'ann@example.com' } })).toBe('/?1');
    expect(pathTo({ name: 'ItemDetail', params: { item: { title: 'x' } } })).toBe('/?1');
    expect(pathTo(list, { name: 'EditListModal', params: { list: {} } })).toBe('/listdetail/u/l?2');
  });
});

test('includes the selected inner tab in the path of a main tab', () => {
  const inner = { index: 1, routes: [{ name: 'TV & Movies' }, { name: 'Books' }] };
  const tabs = { index: 1, routes: [{ name: 'Today' }, { name: 'Community', state: inner }] };
  const state = { index: 0, routes: [{ name: 'MainTabsScreen', state: tabs }] } as unknown as NavigationState;
  expect(LinkingConfig.getPathFromState(state, LinkingConfig.config)).toBe('/community/Books');
});
