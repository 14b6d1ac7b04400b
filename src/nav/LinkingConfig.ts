import {
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { aboveNav } from './aboveNav';
import { appLinks } from './links/appLinks';
import { linkTable, patternOf } from './linkTable';
import { navigationRef } from './navigationRef';

type Linking = Required<Pick<LinkingOptions<ParamListBase>, 'getPathFromState' | 'getStateFromPath'>>;

/** Whether a path can bring a screen back: all that its pattern needs is there, and all that it was given is text. */
function hasPath(name: string, params: object = {}) {
  const pattern = patternOf(name);
  const given = Object.entries(params).filter(([, value]) => value !== undefined);
  const needed = pattern?.match(/:\w+(?!\w|\?)/g) ?? [];
  return (
    pattern !== undefined &&
    given.every(([, value]) => typeof value === 'string' || typeof value === 'number') &&
    needed.every((param) => given.some(([key]) => `:${key}` === param))
  );
}

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];

/** The screen in front. One with a path may hold tabs of its own, which have none. */
function screenIn(route: Route): Route {
  const { routes = [], index = routes.length - 1 } = route.state ?? {};
  const inner = routes[index];
  return inner && patternOf(route.name) === undefined ? screenIn(inner) : route;
}

const withoutQuery = (path: string) => path.split(/[?#]/)[0]!;

/** Screens without a path differ by their depth, so that the browser's Back finds its way among them. */
const pathOfDepth = (depth = 0, below = '/') => (depth ? `${below}?${depth}` : below);

const paths: Linking = {
  // Records and functions have no place in an address, nor has what a pattern does not name. A page without a path of
  // its own, such as a form, has that of the page below it.
  getPathFromState({ routes, index = routes.length - 1 }, options) {
    for (const [above, route] of routes
      .slice(0, index + 1)
      .reverse()
      .entries()) {
      const screen = screenIn(route);
      const address = aboveNav.addressOf(screen.name, screen.params);
      const { name, params } = address ?? screen;
      if (!hasPath(name, params)) continue;
      const path = withoutQuery(getPathFromState({ routes: [address ?? route] } as State, options));
      return above ? pathOfDepth(index, path) : path;
    }
    return pathOfDepth(index);
  },
  // Screens take records and functions under other names; a link must not fill those with texts.
  getStateFromPath: (path, options) => getStateFromPath(withoutQuery(path), options),
};

/** Links reach the navigator through `openLink`, after the app has made way for them. */
const received = { getInitialURL: () => null, subscribe: () => () => {} };

/** How paths and screens belong together while somebody is signed in. */
export const LinkingConfig: LinkingOptions<ParamListBase> & Linking = {
  prefixes: [`${appLinks.getDeeplinkDomainApp()}://`],
  config: { initialRouteName: 'MainTabsScreen', screens: linkTable as object },
  ...received,
  ...paths,
};

/**
 * The first screen, without what lies over it. The browser's Back may lead to an entry that another session has left: an
 * address that says nothing to this one. Left unanswered it would leave everything as it is, and Back would be stuck.
 */
function firstScreen(name: string) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const first = state?.routes[0];
  // While the screens change, the others are still there.
  // The types want a state within a state in part only.
  return first?.name === name ? ({ routes: [first] } as ReturnType<Linking['getStateFromPath']>) : undefined;
}

/** What the navigator itself follows while somebody is signed in. */
export const signedInLinking: LinkingOptions<ParamListBase> = {
  ...LinkingConfig,
  getStateFromPath: (path, options) => LinkingConfig.getStateFromPath(path, options) ?? firstScreen('MainTabsScreen'),
};

/** Signed out no link opens a screen, but the browser's Back works all the same. */
export const signedOutLinking: LinkingOptions<ParamListBase> = {
  prefixes: [],
  config: { screens: {} },
  ...received,
  getStateFromPath: () => firstScreen('Welcome'),
  getPathFromState: (state) => pathOfDepth(state.index),
};
