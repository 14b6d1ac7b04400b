import { session } from '@/core/session';
import { links } from '@/platform/links';
import { LinkingConfig } from '../nav/LinkingConfig';
import { AuthManager } from '../session/AuthManager';
import { pathOf, targetOf } from './webLinkRules';

/**
 * In a browser the app stands at the web site's own address, so a shared link comes as the address of the page. The
 * navigator reads the app's own paths from there, but not the site's, and none while nobody is signed in.
 */
export async function takePageLink() {
  await AuthManager.getCurrentUser();
  const address = links.takeAddress((url) => {
    const path = pathOf(url).slice(1);
    const target = targetOf(url);
    if (target && target.path !== path) return true;
    return !session.signedIn && !!(target ?? LinkingConfig.getStateFromPath(path, LinkingConfig.config));
  });
  return address && !targetOf(address) ? pathOf(address).slice(1) : address;
}
