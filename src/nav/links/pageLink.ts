import { links } from '@/platform/links';
import { withoutPhoneMark } from '@/platform/schemes';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';
import { LinkingConfig } from '../LinkingConfig';
import { pathOf, targetOf } from './webLinkRules';

/**
 * Whether the path in a URL is the app's own path for the page. The website also has other paths, such as "/profile/…",
 * which the navigator doesn't know.
 */
const isOwnPath = (url: string, path: string) => path === pathOf(url).slice(1);

/** Whether a path opens a page on top of the tabs. */
const isAboveTabs = (path: string) =>
  (LinkingConfig.getStateFromPath(path, LinkingConfig.config)?.routes.length ?? 0) > 1;

/**
 * Returns the URL that the user opened in the browser, or null if the navigator opens its page by itself, for example
 * after a reload. `DeeplinkManager` opens pages on top of the tabs, so that the browser's Back button returns to the
 * tabs.
 */
export async function takePageLink() {
  await storedSession.restoreUser();
  const link = links.takeAddress((url, isReload) => {
    const target = targetOf(url);
    if (!target || !session.signedIn) return !!target;
    return !isReload && (!isOwnPath(url, target.path) || isAboveTabs(target.path));
  });
  if (session.signedIn || !link?.includes('/invitedby/')) return link && withoutPhoneMark(link);
  // An invitation doesn't open a page for a signed-out user. Once they have created an account, they automatically
  // follow the user who invited them.
  links.forgetAddress();
  return null;
}
