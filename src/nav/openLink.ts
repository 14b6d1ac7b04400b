import { findFocusedRoute } from '@react-navigation/native';
import { dialogs } from '@/platform/dialogs';
import { CacheManager } from '@/session/cache/CacheManager';
import { phase } from '@/session/phase';
import { LinkingConfig } from './LinkingConfig';
import { navigate, navigationRef, push } from './navigationRef';
import type { RouteName } from './params';
import { TAB_NAMES } from './tabNames';

/** The latest link that arrived before the tabs were mounted. */
let pendingLink: string | null = null;

const WAITING = 'links.waiting';
const MAX_AGE_MS = 7 * 86_400_000;

/** The link that opens with the tabs. Stored, because new users may close the app before they finish the setup. */
export const waitingLink = {
  restore: () => CacheManager.getItemWithPromise<string>(WAITING),
  store(link: string) {
    const expireDate = new Date(Date.now() + MAX_AGE_MS).toISOString();
    if (phase.current !== 'main') CacheManager.setItemWithToken(WAITING, link, { expireDate });
  },
  remove: () => CacheManager.removeItem(WAITING),
};

function routeOf(link: string) {
  const prefix = String(LinkingConfig.prefixes?.[0]);
  if (!link.toLowerCase().startsWith(prefix)) return undefined;
  const state = LinkingConfig.getStateFromPath(link.slice(prefix.length), LinkingConfig.config);
  return state && findFocusedRoute(state);
}

/**
 * During setup, opens a link to `LastOpportunity`, which is one of the setup screens. Returns false for any other link,
 * and at any other time.
 */
export function openInSetUp(link: string) {
  const route = routeOf(link);
  if (phase.current !== 'setUp' || route?.name !== 'LastOpportunity') return false;
  push(route.name, route.params);
  return true;
}

interface Route {
  name: string;
  params?: object;
}

/** Forms that a link doesn't close, because not all of their content is kept as a draft. */
const FORMS = /^(CreateList(Modal|Detail)|EditList|GroupCreationModal|CreateClubEvent)/;
/** Forms that keep new text as a draft, but lose changes to a published text. */
const EDITORS = /^Create(Ask|Comment)/;

const isEdit = (params: { editing?: boolean; comment?: unknown } = {}) => !!(params.editing || params.comment);
const isForm = ({ name, params }: Route) => FORMS.test(name) || (EDITORS.test(name) && isEdit(params));

/** Whether a form that would lose content is open, possibly below other screens. */
export const hasOpenForm = () => navigationRef.isReady() && !!navigationRef.getRootState()?.routes.some(isForm);

/** Opens a screen on top of an open form. Switching tabs closes the form, so the user has to confirm that. */
function openAboveForm({ name, params }: Route) {
  if (!(TAB_NAMES as readonly string[]).includes(name)) return push(name as RouteName, params);
  dialogs.alert('Leave this page?', 'If you leave now, you will lose any changes you’ve made', [
    { text: 'Leave', onPress: () => navigate(name as RouteName, params) },
    { text: 'Keep Editing', style: 'cancel' },
  ]);
}

export function openLink(link: string) {
  const route = routeOf(link);
  if (!route) return;
  if (phase.current === 'main' && navigationRef.isReady()) {
    if (hasOpenForm()) openAboveForm(route);
    else navigate(route.name as RouteName, route.params);
  } else if (!openInSetUp(link)) setPendingLink(link);
}

/** Whether a link is waiting for the tabs to be mounted. If so, it is newer than the link that started the app. */
export const isLinkPending = () => pendingLink !== null;

export function setPendingLink(link: string | null) {
  const before = pendingLink;
  pendingLink = link;
  if (link) waitingLink.store(link);
  return before;
}
