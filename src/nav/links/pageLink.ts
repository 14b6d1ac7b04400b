import { links } from '@/platform/links';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';
import { LinkingConfig } from '../LinkingConfig';
import { pathOf, targetOf } from './webLinkRules';

/** A phone opens pages of the site with this mark, lest the site send them back to it. Here they are to be read. */
const MARK = /[?&]fromApp=true$/;

/** Whether the navigator reads a page by itself: it knows the app's own paths, not the site's. */
const isOwnPath = (url: string, path: string) => path === pathOf(url).slice(1);

/** Whether a path opens a page over the tabs. */
const isAboveTabs = (path: string) =>
  (LinkingConfig.getStateFromPath(path, LinkingConfig.config)?.routes.length ?? 0) > 1;

/**
 * In a browser the app stands at the web site's own address, so a shared link comes as the address of the page. Taken as
 * a link, it opens over the tabs, to which the browser's Back then leads. A reload leaves the page to the navigator, since
 * the way back is there already; but while nobody is signed in that reads nothing.
 */
export async function takePageLink() {
  await storedSession.restoreUser();
  const link = links.takeAddress((url, isReload) => {
    const target = targetOf(url);
    if (!target || !session.signedIn) return !!target;
    return !isReload && (!isOwnPath(url, target.path) || isAboveTabs(target.path));
  });
  // Somebody new meets who has invited them once they have an account, and then follows them too.
  return session.signedIn || !link?.includes('/invitedby/') ? (link?.replace(MARK, '') ?? null) : null;
}
