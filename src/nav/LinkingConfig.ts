import {
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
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
    given.every(([, value]) => typeof value === 'string') &&
    needed.every((param) => given.some(([key]) => `:${key}` === param))
  );
}

type State = NavigationState | PartialState<NavigationState>;

/** The screen in front. One with a path may hold tabs of its own, which have none. */
function screenIn({ routes, index = routes.length - 1 }: State): State['routes'][number] | undefined {
  const route = routes[index];
  return route?.state && patternOf(route.name) === undefined ? screenIn(route.state) : route;
}

const withoutQuery = (path: string) => path.split(/[?#]/)[0]!;

/** Screens without a path differ by their depth, so that the browser's Back finds its way among them. */
const pathOfDepth = (depth = 0) => (depth ? `/?${depth}` : '/');

const paths: Linking = {
  // Records and functions have no place in an address, nor has what a pattern does not name.
  getPathFromState(state, options) {
    const route = screenIn(state);
    if (!route || !hasPath(route.name, route.params)) return pathOfDepth(state.index);
    return withoutQuery(getPathFromState(state, options));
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
