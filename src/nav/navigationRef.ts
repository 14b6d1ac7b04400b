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
import { subjectOf } from './subjects';

const SET_UP_NOTICE = {
  position: 'flex-start',
  pointerEvents: 'auto',
  bodyText: 'You can open this once you are set up.',
} as const;

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/**
 * Returns a function that checks whether the user is still on the same screen. Call it before a request whose response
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

/**
 * Like `createScreenCheck`, but for a screen that is about to close: the returned function also accepts the screen
 * below it.
 */
export function createReturnCheck() {
  const keys = rootState()
    ?.routes.slice(-2)
    .map(({ key }) => key);
  return () => !!keys?.includes(rootState()?.routes.at(-1)?.key ?? '');
}

/** Whether the user can open the screen now. Signed-in and signed-out users have different screens. */
export const canOpen = (name: RouteName) => !!rootState()?.routeNames.includes(name);

/** Phones accept a second tap on a button until the new screen covers it. */
const DOUBLE_TAP_MS = 500;
let pushedAt = -Infinity;

/** Whether this is a double tap, or a link to the profile that is already open. */
function isRepeated(name: RouteName, params?: object) {
  const top = rootState()?.routes.at(-1);
  const isOpen = top?.name === name && subjectOf(name, top.params) === subjectOf(name, params);
  return isOpen && (name === 'ProfileDetail' || performance.now() - pushedAt < DOUBLE_TAP_MS);
}

/**
 * Opens a new screen, even if one of the same name is open. Ignores double taps and links to the profile that is open.
 */
export const push = <N extends RouteName>(name: N, params?: RouteParams[N]) => {
  if (!canOpen(name)) {
    // During setup, most screens can't be opened yet, although profiles link to them. Tell the user why nothing
    // happens.
    if (phase.current === 'setUp') EventEmitterManager.emit(null, EVENTS.SHOW_TOAST, SET_UP_NOTICE);
  } else if (!isRepeated(name, params)) {
    pushedAt = performance.now();
    send(StackActions.push(name, params));
  }
};

/** Returns to the open page about the same subject, such as the same item, or opens a new page. Also switches tabs. */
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

/** Switches the main tab and keeps the screens on top of it. */
export const jumpToTab = (name: string, params?: object) => {
  // The target is needed because the action may come from a screen on top of the tabs.
  const tabs = rootState()?.routes.find((route) => route.name === 'MainTabsScreen')?.state;
  if (tabs?.key && tabs.routes.some((route) => route.name === name))
    send({ ...TabActions.jumpTo(name, params), target: tabs.key });
};
