import { findFocusedRoute } from '@react-navigation/native';
import { phase } from '@/session/phase';
import { LinkingConfig } from './LinkingConfig';
import { navigate, navigationRef, push } from './navigationRef';
import type { RouteName } from './params';

/** The newest link that came while there were no tabs to open it over. */
let waiting: string | null = null;

function routeOf(link: string) {
  const prefix = String(LinkingConfig.prefixes?.[0]);
  if (!link.toLowerCase().startsWith(prefix)) return undefined;
  const state = LinkingConfig.getStateFromPath(link.slice(prefix.length), LinkingConfig.config);
  return state && findFocusedRoute(state);
}

/** Opens the one screen of an account's set-up that links lead to. Tells whether this was such a link. */
export function openInSetUp(link: string) {
  const route = routeOf(link);
  if (phase.current !== 'setUp' || route?.name !== 'LastOpportunity') return false;
  push(route.name, route.params);
  return true;
}

/** Opens the screen that a link of the app names; a link that fits no pattern opens none. */
export function openLink(link: string) {
  const route = routeOf(link);
  if (!route) return;
  if (phase.current === 'main' && navigationRef.isReady()) navigate(route.name as RouteName, route.params);
  else if (!openInSetUp(link)) waiting = link;
}

/** Opens what has waited for the tabs. */
export function openWaitingLink() {
  const link = waiting;
  waiting = null;
  if (link) openLink(link);
}

/** Whether a link waits that came after the one that started the app. */
export const isLinkWaiting = () => waiting !== null;

export const forgetWaitingLink = () => void (waiting = null);
