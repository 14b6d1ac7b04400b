import { links } from '@/platform/links';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';
import { pathOf, targetOf } from './webLinkRules';

/** A phone opens pages of the site with this mark, lest the site send them back to it. Here they are to be read. */
const MARK = /[?&]fromApp=true$/;

/**
 * In a browser the app stands at the web site's own address, so a shared link comes as the address of the page. The
 * navigator reads the app's own paths from there, but not the site's, and none while nobody is signed in.
 */
export async function takePageLink() {
  await storedSession.restoreUser();
  const link = links.takeAddress((url) => {
    const target = targetOf(url);
    return !!target && (!session.signedIn || target.path !== pathOf(url).slice(1));
  });
  // Somebody new meets who has invited them once they have an account, and then follows them too.
  return session.signedIn || !link?.includes('/invitedby/') ? (link?.replace(MARK, '') ?? null) : null;
}
