import { findFocusedRoute } from '@react-navigation/native';
import { LinkingConfig } from './LinkingConfig';
import { navigate } from './navigationRef';
import type { RouteName } from './params';

/** Opens the screen that a link of the app names; a link that fits no pattern opens none. */
export function openLink(link: string) {
  const prefix = String(LinkingConfig.prefixes?.[0]);
  if (!link.startsWith(prefix)) return;
  const state = LinkingConfig.getStateFromPath(link.slice(prefix.length), LinkingConfig.config);
  const route = state && findFocusedRoute(state);
  if (route) navigate(route.name as RouteName, route.params);
}
