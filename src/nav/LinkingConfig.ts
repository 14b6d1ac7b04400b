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

/**
 * Whether a path can restore the screen: all required parameters are known, and every parameter is text or a number.
 */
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

/** Returns the outermost route that has a path, such as Community rather than one of its inner tabs. */
function screenIn(route: Route): Route {
  const { routes = [], index = routes.length - 1 } = route.state ?? {};
  const inner = routes[index];
  return inner && patternOf(route.name) === undefined ? screenIn(inner) : route;
}

const withoutQuery = (path: string) => path.split(/[?#]/)[0]!;

/**
 * Returns the URL for a screen without a path of its own. The URL contains the screen's position in the stack, so that
 * the browser's Back button can tell such screens apart.
 */
const pathOfDepth = (depth = 0, below = '/') => (depth ? `${below}?${depth}` : below);

const paths: Linking = {
  // The URL contains only the parameters in the screen's path. A screen without a path, such as a form, gets the path
  // of the screen below.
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
  // Ignore the query, because a link must not set parameters that expect records or functions.
  getStateFromPath: (path, options) => getStateFromPath(withoutQuery(path), options),
};

/**
 * Keeps the navigator from opening links. `openLink` opens them instead, after `DeeplinkManager` has closed other
 * screens.
 */
const noLinkEvents = { getInitialURL: () => null, subscribe: () => () => {} };

/** Maps paths to screens and back for signed-in users. */
export const LinkingConfig: LinkingOptions<ParamListBase> & Linking = {
  prefixes: [`${appLinks.getDeeplinkDomainApp()}://`],
  config: { initialRouteName: 'MainTabsScreen', screens: linkTable as object },
  ...noLinkEvents,
  ...paths,
};

/**
 * Returns the state with only the first screen. After a sign-in or sign-out, the browser's Back button may return to an
 * earlier URL that matches no screen. If the navigator got no state for such a URL, the button would stop working.
 */
function firstScreen(name: string) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const first = state?.routes[0];
  // While the navigator switches between signed-in and signed-out screens, the state still contains the old ones. The
  // cast is needed because the types only accept partial nested states.
  return first?.name === name ? ({ routes: [first] } as ReturnType<Linking['getStateFromPath']>) : undefined;
}

export const signedInLinking: LinkingOptions<ParamListBase> = {
  ...LinkingConfig,
  getStateFromPath: (path, options) => LinkingConfig.getStateFromPath(path, options) ?? firstScreen('MainTabsScreen'),
};

/**
 * For the signed-out screens and the setup, which have no URLs of their own. The navigator still needs a configuration,
 * because the browser's Back button only works with one.
 */
export const signedOutLinking: LinkingOptions<ParamListBase> = {
  prefixes: [],
  config: { screens: {} },
  ...noLinkEvents,
  getStateFromPath: () => firstScreen('Welcome'),
  getPathFromState: (state) => pathOfDepth(state.index),
};
