import {
  createNavigationContainerRef,
  StackActions,
  TabActions,
  type NavigationAction,
  type ParamListBase,
} from '@react-navigation/native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { phase } from '@/session/phase';
import { navigateAction } from './navigateAction';
import type { RouteName, RouteParams } from './params';

const NOT_YET = {
  position: 'flex-start',
  pointerEvents: 'auto',
  bodyText: 'You can open this once you are set up.',
} as const;

/** The app's one navigation container. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/**
 * Returns a function that tells whether the user is still on the same screen. Call it before a request whose response
 * opens something.
 */
export function createScreenCheck() {
  const keyNow = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);
  const key = keyNow();
  return () => keyNow() === key;
}

/** Sends an action; one that comes before the navigator is ready is dropped. */
export function send(action: NavigationAction | null) {
  if (action && navigationRef.isReady()) navigationRef.dispatch(action);
}

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);

/** Whether the mounted screens include this one: the signed-out ones are others. */
export const canOpen = (name: RouteName) => !!rootState()?.routeNames.includes(name);

/** Opens a new screen on top, also when one of that name is open. Every modal is opened this way. */
export const push = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  if (canOpen(name)) return send(StackActions.push(name, params));
  // An unknown name would only log an error. During the set-up few pages are there, but people's profiles lead on.
  if (phase.current === 'setUp') EventEmitterManager.emit(null, EVENTS.SHOW_TOAST, NOT_YET);
};

/** Shows a screen: returns to the open page about the same thing, else opens a new one. Also switches tabs. */
export const navigate = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  const state = rootState();
  if (state) send(navigateAction(state, name, params));
};

export const pop = (count = 1) => {
  if (navigationRef.canGoBack()) send(StackActions.pop(count));
};

/** Closes every screen above the first. */
export const popToTop = () => {
  if (rootState()?.index) send(StackActions.popToTop());
};

export const replace = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  if (canOpen(name)) send(StackActions.replace(name, params));
};

/** Switches the main tabs, whatever lies over them. */
export const jumpToTab = (name: string, params?: object) => {
  // From a screen over the tabs the action would not find them by itself.
  const tabs = rootState()?.routes.find((route) => route.name === 'MainTabsScreen')?.state;
  if (tabs?.key && tabs.routes.some((route) => route.name === name))
    send({ ...TabActions.jumpTo(name, params), target: tabs.key });
};
