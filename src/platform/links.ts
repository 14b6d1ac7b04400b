import * as IntentLauncher from 'expo-intent-launcher';
import * as WebBrowser from 'expo-web-browser';
import { Linking, Platform } from 'react-native';
import { addLinkListener, deliverLink, type LinkReceiver } from './linkListeners';
import { isOwnLink, isSignInReturn, isWebLink } from './schemes';
import { settle, within } from './settle';

/** Links into the app and out of it. */
export interface Links {
  /** The link that started the app. */
  getInitialURL(): Promise<string | null>;
  /** The address at which a browser opened the app, unless that is "/". If it is accepted, it is "/" from now on. */
  takeAddress(accept: (url: string, isReload: boolean) => boolean): string | null;
  /** Links that arrive while the app runs; the manager always hears of them before the navigator. */
  subscribe(who: LinkReceiver, listener: (url: string) => void): () => void;
  /** Opens http, https and the app's own links, nothing else. Tells whether it opened. */
  open(url: string): Promise<boolean>;
  /**
   * The same for an address that is still being asked for. Call it from the press itself: later a browser takes the new
   * window for an advert and keeps it shut.
   */
  openLater(url: Promise<string>): Promise<boolean>;
  /**
   * Opens a page in the browser that `open` has handed to the system before: Android gives pages of the app's own site
   * back to the app. Other systems don't, so nothing happens there.
   */
  openReturned(url: string): Promise<void>;
  /** Opens a web link in a named Android app; rejects when it isn't there. */
  openInApp(packageName: string, activity: string, url: string): Promise<void>;
  openSettings(): Promise<void>;
}

let listening = false;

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
    return url && !isSignInReturn(url) ? url : null;
  },
  takeAddress: () => null,
  subscribe(who, listener) {
    if (!listening) Linking.addEventListener('url', ({ url }) => deliverLink(url));
    listening = true;
    return addLinkListener(who, listener);
  },
  open,
  openLater: async (url) => open(await url),
  openReturned: (url) => settle(() => openReturned(url), undefined),
  async openInApp(packageName, className, url) {
    if (!isWebLink(url)) throw new Error('Only web links can be opened in another app.');
    if (Platform.OS !== 'android') return void (await open(url));
    // The launcher answers when the user comes back, or at once when there is no such app.
    const opened = IntentLauncher.startActivityAsync('android.intent.action.VIEW', {
      data: url,
      packageName,
      className,
    });
    await Promise.race([opened, new Promise((resolve) => setTimeout(resolve, 1000))]);
  },
  openSettings: () => within(Linking.openSettings()),
};
