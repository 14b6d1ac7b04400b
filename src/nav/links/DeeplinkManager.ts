import { linkEvents } from '@/analytics/events/links';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dialogs } from '@/platform/dialogs';
import { deliverLink } from '@/platform/linkListeners';
import { links } from '@/platform/links';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { popToTop } from '../navigationRef';
import { hasOpenForm, isLinkPending, openInSetUp, openLink, setPendingLink, waitingLink } from '../openLink';
import { promptQueue } from '../promptQueue';
import { appLinks } from './appLinks';
import { takePageLink } from './pageLink';
import { asWebLink, isForeign, webLinks } from './webLinks';

/**
 * For testing: a link that contains this text opens no page, but simulates an installation through an ad for the app's
 * arcade games.
 */
const TEST_LINK_MARK = 'afmock';
const TEST_CAMPAIGN = { media_source: 'arcadeappdownload', campaign: 'arcadeappdownload' };

/**
 * How long an opened link counts as recent. If the server ends the session within this time, the link opens again after
 * the next sign-in.
 */
const RECENT_LINK_MS = 60_000;

let launchLink: string | null = null;
let isLaunched = false;
let listening = false;
/** Links opened since the app started. */
const openedLinks = new Set<string>();
/** The latest link with the app's scheme, and when it was opened. */
let last = { link: '', time: 0 };
/** Whether the server has ended the session. The app signs out a moment later, but may open another link first. */
let isRejected = false;

/**
 * Opens a web link. For a link with the app's scheme, only closes the screens that would cover its page: `openLink`
 * receives the same link and opens the page.
 */
function onLink(url: string) {
  openedLinks.add(url);
  const page = asWebLink(url);
  if (page) return webLinks.openWebURLContent(page);
  last = { link: url, time: Date.now() };
  promptQueue.disableAllWalkthroughs();
  dialogs.closeActionSheet();
  EventEmitterManager.emit(null, EVENTS.LINK_OPENED);
  // Don't close the setup or an open form.
  if (phase.current === 'main' && !hasOpenForm()) popToTop();
  linkEvents.trackAppLink({ url });
}

function listen() {
  if (listening) return;
  listening = true;
  links.subscribe('manager', onLink);
  links.subscribe('navigator', openLink);
}

/**
 * Stores the link that started the app until it can be opened, and handles links that arrive while the app is running.
 */
export const DeeplinkManager = {
  /** Reads the link that started the app, and calls back even if that fails. */
  async setup(done: () => void) {
    listen();
    const link = (await links.getInitialURL().catch(() => null)) ?? (await takePageLink().catch(() => null));
    if (link) {
      openedLinks.add(link);
      DeeplinkManager.setInitialDeeplink(link);
    }
    done();
  },

  /**
   * Call when Android has created a new window for the running app. Opens the window's link, which is only available as
   * the initial URL. A recreated window still returns its old link, which is ignored.
   */
  async followNewWindow() {
    const link = await links.getInitialURL().catch(() => null);
    if (link && !openedLinks.has(link)) deliverLink(link);
  },

  /**
   * Opens a link as soon as a tab has been displayed. Does nothing if another link is already set. Set `isPressed` if
   * the user has pressed something to open the link.
   */
  setInitialDeeplink(link?: string | null, isPressed = false) {
    // In browsers, the link may come from a parameter in the page's URL, which anyone can write. So links to other
    // sites only open if the user has pressed them.
    if (launchLink || !link || (!isPressed && isForeign(link))) return;
    if (link.includes(TEST_LINK_MARK)) processState.appsflyerAttributionMock = TEST_CAMPAIGN;
    else {
      launchLink = link;
      waitingLink.store(link);
    }
    DeeplinkManager.launchIfReady();
  },

  hasOpened: (link: string) => openedLinks.has(link),
  wasAppLaunchedFromDeeplink: () => launchLink !== null,
  hasOpenedLinkRecently: () => Date.now() - last.time < RECENT_LINK_MS,
  hasOpenedLinkToday: () => new Date(last.time).toDateString() === new Date().toDateString(),

  /**
   * Call when the signed-out screens are displayed. Restores a link that was still waiting for the tabs when the app
   * closed, for example during the setup.
   */
  async restoreWaiting() {
    DeeplinkManager.setInitialDeeplink(await waitingLink.restore());
  },

  /** Opens the link that arrived before the tabs were mounted. */
  openPending() {
    waitingLink.remove();
    const link = setPendingLink(null);
    const page = link && asWebLink(link);
    if (page) webLinks.openWebURLContent(page);
    else if (link) openLink(link);
  },

  launchIfReady() {
    if (processState.sessionStarted) DeeplinkManager.launchInitialDeeplink();
  },

  /** Opens the link that started the app, unless the user has opened a newer link since. */
  launchInitialDeeplink() {
    if (!launchLink) return;
    isLaunched = true;
    links.forgetAddress();
    if (!isLinkPending()) webLinks.openAnyLink(launchLink);
  },

  /**
   * Opens the link that started the app if it leads to a setup screen. Other links open after the setup, when the tabs
   * are displayed.
   */
  launchInSetUp() {
    if (launchLink) openInSetUp(appLinks.asAppLink(launchLink));
  },

  /**
   * Call when the server has ended the session. A link that was just opened could not show its page, so it opens again
   * after the next sign-in.
   */
  keepRecentLink() {
    isRejected = true;
  },

  /** Called when the session ends. A launch link that hasn't been opened yet waits for the next session. */
  reset() {
    if (isLaunched) launchLink = null;
    isLaunched = false;
    setPendingLink(isRejected && DeeplinkManager.hasOpenedLinkRecently() ? last.link : null);
    isRejected = false;
  },
};
