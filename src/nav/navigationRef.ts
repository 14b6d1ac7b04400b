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

const SET_UP_NOTICE = {
  position: 'flex-start',
  pointerEvents: 'auto',
  bodyText: 'You can open this once you are set up.',
} as const;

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

export function send(action: NavigationAction | null) {
  if (action && navigationRef.isReady()) navigationRef.dispatch(action);
}

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);

/** Whether the route is mounted. Signed-in and signed-out users have different routes. */
export const canOpen = (name: RouteName) => !!rootState()?.routeNames.includes(name);

/** Opens a new screen, even if one of the same name is open. Use it for modals. */
export const push = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  if (canOpen(name)) return send(StackActions.push(name, params));
  // Few screens are mounted during the setup, but profiles link to others.
  if (phase.current === 'setUp') EventEmitterManager.emit(null, EVENTS.SHOW_TOAST, SET_UP_NOTICE);
};

/** Returns to the open page with the same subject, or opens a new one. Also switches tabs. */
export const navigate = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  const state = rootState();
  if (state) send(navigateAction(state, name, params));
};

export const pop = (count = 1) => {
  if (navigationRef.canGoBack()) send(StackActions.pop(count));
};

export const popToTop = () => {
  if (rootState()?.index) send(StackActions.popToTop());
};

export const replace = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  if (canOpen(name)) send(StackActions.replace(name, params));
};

/** Switches the main tab and keeps the screens above it. */
export const jumpToTab = (name: string, params?: object) => {
  // The target is needed because the action may come from a screen above the tabs.
  const tabs = rootState()?.routes.find((route) => route.name === 'MainTabsScreen')?.state;
  if (tabs?.key && tabs.routes.some((route) => route.name === name))
    send({ ...TabActions.jumpTo(name, params), target: tabs.key });
};
