import { ItemService } from '@/api/ItemService';
import { track } from '@/core/analytics';
import { isOwnLink } from '@/core/constants/links';
import { KVLogger } from '@/core/KVLogger';
import { links } from '@/platform/links';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { aboveNav } from '../aboveNav';
import { createScreenCheck, navigationRef } from '../navigationRef';
import { setPendingLink } from '../openLink';
import { appLinks } from './appLinks';
import { openWithSystem } from './openWithSystem';
import { targetOf, type Target } from './webLinkRules';

/** URL parameter that tells the website not to send the user back to the app. */
const FROM_APP = 'fromApp=true';
const withFromApp = (url: string) => `${url}${url.includes('?') ? '&' : '?'}${FROM_APP}`;

const SCHEME = /^https?:\/\//i;
/** A URL without its scheme. */
const BARE = /^(www\.)?[\w-]+(\.[\w-]+)*\.(com|tv|org|net)(?=[/?#:]|$)/i;

export function asWebLink(link: string) {
  if (SCHEME.test(link)) return link;
  return BARE.test(link) ? `https://${link}` : null;
}

export function isForeign(link: string) {
  const page = asWebLink(link);
  return !!page && !isOwnLink(page);
}

const showError = (message: string) => KVLogger.errorAlert('Oops!', message);

type Open = (path: string) => void;

/** Wraps `open` so that it does nothing once the user has switched to another screen. */
function unlessLeft(open: Open): Open {
  // Before the tabs are mounted, don't check the screen: the link is stored and opens once they are mounted.
  if (phase.current !== 'main' || !navigationRef.isReady()) return open;
  const isSameScreen = createScreenCheck();
  return (path) => isSameScreen() && open(path);
}

function openPost({ category, id, userId }: NonNullable<Target['post']>, path: string, open: Open) {
  ItemService.getUsersPostData(category, id, userId, (error, post) =>
    open(!error && post?._id ? `item/${post._id}` : path),
  );
}

function save({ category, id }: NonNullable<Target['save']>, path: string, open: Open) {
  ItemService.getItemByThirdPartyId(id, category, (_error, found) => {
    // Ignore the error: it may only mean that the list of actors couldn't be loaded.
    if (!found?.title) return showError('There was an error saving that item.');
    aboveNav.saveItem(found, () => open(path));
  });
}

/** Opens links to the app's own site in the app, and other web links in the browser. */
export const webLinks = {
  /**
   * Opens a web link. If the app has the page, calls `open` with its path. By default, the path opens like a link from
   * another app.
   */
  openWebURLContent(link: string, open: Open = appLinks.openURL) {
    if (link.startsWith('fb')) return;
    if (link.endsWith(FROM_APP)) return void links.openReturned(link);
    track('Open Web URL', { url: link });
    // Don't look for a target in links to other sites. Otherwise, such a link could save items for the user.
    const own = isOwnLink(link);
    const target = own ? targetOf(link) : null;
    // Opening a target may require a signed-in user, for example to save an item. So store the link until the user has
    // signed in.
    if (target && !session.signedIn) return void setPendingLink(link);
    if (target?.post) openPost(target.post, target.path, unlessLeft(open));
    else if (target?.save) save(target.save, target.path, unlessLeft(open));
    else if (target) open(target.path);
    else void openWithSystem(own ? withFromApp(link) : link);
  },

  /** Opens a page in the browser. On Android, that is Chrome if it is installed. */
  async launchWebBrowser(url: string) {
    if (!asWebLink(url)) return KVLogger.logError(new Error(`Not a web page: ${url}`));
    const page = withFromApp(asWebLink(url)!);
    await links
      .openInApp('com.android.chrome', 'com.google.android.apps.chrome.Main', page)
      .catch(() => openWithSystem(page));
  },

  openAnyLink(link: string) {
    const page = asWebLink(link);
    if (page) webLinks.openWebURLContent(page);
    else appLinks.openURL(link);
  },
};
