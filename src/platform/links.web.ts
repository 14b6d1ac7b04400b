import { dialogs } from './dialogs';
import { addLinkListener, deliverLink } from './linkListeners';
import type { Links } from './links';
import { OWN_KEYS } from './ownKeys';
import { onInjected, record } from './probe';
import { isOwnLink, isWebLink, withoutPhoneMark } from './schemes';

/** Key in session storage, so that each browser tab remembers its own URL. */
const ADDRESS = `${OWN_KEYS}address`;

onInjected('link', deliverLink);

async function open(url: string) {
  record('links', 'open', url);
  if (isOwnLink(url)) {
    // Deliver the link asynchronously, as on phones, where the system passes it back to the app.
    setTimeout(() => deliverLink(url));
    return true;
  }
  if (!isWebLink(url)) return false;
  window.open(withoutPhoneMark(url), '_blank', 'noopener,noreferrer');
  return true;
}

export const links: Links = {
  // Return only the `link` parameter. If this returned the page's own URL, the app would always think that a link had
  // opened it.
  getInitialURL: async () => new URLSearchParams(location.search).get('link'),
  takeAddress(accept) {
    const { href, pathname } = location;
    // The navigator sets a state when it changes the URL, and a reload keeps it. A newly opened page has none.
    const isReload = !!history.state;
    if (pathname === '/') return isReload ? sessionStorage.getItem(ADDRESS) : null;
    if (!accept(href, isReload)) return null;
    history.replaceState(null, '', '/');
    sessionStorage.setItem(ADDRESS, href);
    return href;
  },
  forgetAddress: () => sessionStorage.removeItem(ADDRESS),
  subscribe: addLinkListener,
  open,
  async openLater(coming) {
    const page = window.open('', '_blank');
    if (page) page.opener = null;
    const url = await coming.catch((error: unknown) => {
      page?.close();
      throw error;
    });
    record('links', 'open', url);
    if (isWebLink(url)) page?.location.replace(url);
    else page?.close();
    return !!page && isWebLink(url);
  },
  openReturned: async () => {},
  openInApp: async (_packageName, _activity, url) => void (await open(url)),
  async openSettings() {
    dialogs.alert(
      'Browser settings',
      "Permissions for this page are in your browser's site settings, next to the web address.",
      [{ text: 'OK' }],
    );
  },
};
