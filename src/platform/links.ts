import * as IntentLauncher from 'expo-intent-launcher';
import * as WebBrowser from 'expo-web-browser';
import { DeviceEventEmitter, Linking, Platform } from 'react-native';
import { addLinkListener, deliverLink, type LinkReceiver } from './linkListeners';
import { isOwnLink, isSignInReturn, isWebLink, SIGN_IN_RETURN } from './schemes';
import { settle, within } from './settle';

export interface Links {
  getInitialURL(): Promise<string | null>;
  /**
   * Returns the URL that opened the app in the browser, and changes the page's URL to "/". Returns null if it already
   * was "/", or if `accept` returns false. After a reload, returns the same URL again until `forgetAddress` is called.
   */
  takeAddress(accept: (url: string, isReload: boolean) => boolean): string | null;
  /** Call this when the URL from `takeAddress` has been handled, so that a reload doesn't open it again. */
  forgetAddress(): void;
  /**
   * Subscribes to links that arrive while the app is running. `DeeplinkManager` always receives them before the
   * navigator.
   */
  subscribe(who: LinkReceiver, listener: (url: string) => void): () => void;
  /** Opens http, https and the app's own links, but no others. Returns whether it succeeded. */
  open(url: string): Promise<boolean>;
  /**
   * Opens a URL that is still being requested. Call it directly from a press handler, because browsers block windows
   * that open later.
   */
  openLater(url: Promise<string>): Promise<boolean>;
  /**
   * On Android, opens a page of the app's own website in the browser, because a normal link would lead straight back to
   * the app. Does nothing on other systems.
   */
  openReturned(url: string): Promise<void>;
  /**
   * On Android, opens a web link in the given app, or rejects if that app isn't installed. On other systems, opens the
   * link in the browser.
   */
  openInApp(packageName: string, activity: string, url: string): Promise<void>;
  openSettings(): Promise<void>;
}

/** The page on the server that leads back to the app after a sign-in. */
const SIGN_IN_PAGE = /^https?:\/\/[^/]+\/signed-in\/app(?=[?#]|$)/i;

let listening = false;

/**
 * If the server is also the website, Android opens the sign-in page's URL in the app instead of the page. In this case,
 * passes on the link to which the page would redirect, because the sign-in waits for it.
 */
function receive(url: string) {
  if (!SIGN_IN_PAGE.test(url)) return deliverLink(url);
  DeviceEventEmitter.emit('url', { url: url.replace(SIGN_IN_PAGE, `korvanta://${SIGN_IN_RETURN}`) });
}

async function open(url: string) {
  if (!isWebLink(url) && !isOwnLink(url)) return false;
  return settle(() => Linking.openURL(url).then(() => true), false);
}

async function openReturned(url: string) {
  if (Platform.OS !== 'android') return;
  const { defaultBrowserPackage, preferredBrowserPackage } = await WebBrowser.getCustomTabsSupportingBrowsersAsync();
  const browserPackage = defaultBrowserPackage ?? preferredBrowserPackage;
  if (browserPackage) await WebBrowser.openBrowserAsync(url, { browserPackage });
}

export const links: Links = {
  async getInitialURL() {
    const url = await settle(() => Linking.getInitialURL(), null);
    return url && !isSignInReturn(url) && !SIGN_IN_PAGE.test(url) ? url : null;
  },
  takeAddress: () => null,
  forgetAddress() {},
  subscribe(who, listener) {
    if (!listening) Linking.addEventListener('url', ({ url }) => receive(url));
    listening = true;
    return addLinkListener(who, listener);
  },
  open,
  openLater: async (url) => open(await url),
  openReturned: (url) => settle(() => openReturned(url), undefined),
  async openInApp(packageName, className, url) {
    if (!isWebLink(url)) throw new Error('Only web links can be opened in another app.');
    if (Platform.OS !== 'android') return void (await open(url));
    // The launcher responds when the user returns, or immediately if the other app isn't installed. So if there is no
    // response within a second, the other app has opened.
    const opened = IntentLauncher.startActivityAsync('android.intent.action.VIEW', {
      data: url,
      packageName,
      className,
    });
    await Promise.race([opened, new Promise((resolve) => setTimeout(resolve, 1000))]);
  },
  openSettings: () => within(Linking.openSettings()),
};
