import { CommonActions, StackActions, type NavigationAction, type NavigationState } from '@react-navigation/native';
import { subjectOf } from './subjects';
import { TAB_NAMES } from './tabNames';

/**
 * Returns the index of the open page that `navigate` returns to, or -1. Without parameters, any page of that name
 * matches.
 */
function openPage({ routes }: NavigationState, name: string, params?: object) {
  return routes.findLastIndex(
    (route) => route.name === name && (!params || subjectOf(name, route.params) === subjectOf(name, params)),
  );
}

/**
 * Returns the action that shows a route, or null if the root stack doesn't contain it. The navigator's own `navigate`
 * would open a second page instead of returning to the open one, and it can't switch tabs from a screen on top of them.
 */
export function navigateAction(state: NavigationState, name: string, params?: object): NavigationAction | null {
  if ((TAB_NAMES as readonly string[]).includes(name) && state.routeNames.includes('MainTabsScreen')) {
    return CommonActions.navigate('MainTabsScreen', { screen: name, params }, { pop: true });
  }
  if (!state.routeNames.includes(name)) return null;
  const index = openPage(state, name, params);
  if (index < 0) return StackActions.push(name, params);
  const routes = state.routes.slice(0, index + 1);
  if (params) routes[index] = { ...routes[index]!, params };
  return { ...CommonActions.reset({ ...state, index, routes }), target: state.key };
}
