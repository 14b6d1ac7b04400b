import { linkEvents } from '@/analytics/events/links';
import { deliverLink } from '@/platform/linkListeners';
import { links } from '@/platform/links';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { popToTop } from '../navigationRef';
import { discardPendingLink, hasOpenForm, isLinkPending, openInSetUp, openLink } from '../openLink';
import { promptQueue } from '../promptQueue';
import { appLinks } from './appLinks';
import { takePageLink } from './pageLink';
import { asWebLink, isForeign, webLinks } from './webLinks';

/** A link with this text only simulates the arcade's campaign, for testing. */
const TEST_LINK_MARK = 'afmock';
const TEST_CAMPAIGN = { media_source: 'arcadeappdownload', campaign: 'arcadeappdownload' };

let launchLink: string | null = null;
let listening = false;
/** Links opened since the start. */
const openedLinks = new Set<string>();
/** The day on which the user last opened a link. */
let lastLinkDay = '';

/** Closes other screens, so that the navigator can open the link's screen. */
function onLink(url: string) {
  openedLinks.add(url);
  lastLinkDay = new Date().toDateString();
  const page = asWebLink(url);
  if (page) return webLinks.openWebURLContent(page);
  promptQueue.disableAllWalkthroughs();
  // Setups and forms stay open.
  if (phase.current === 'main' && !hasOpenForm()) popToTop();
  linkEvents.trackAppLink({ url });
}

function listen() {
  if (listening) return;
  listening = true;
  links.subscribe('manager', onLink);
  links.subscribe('navigator', openLink);
}

/** Holds the link that started the app until the session has begun, and handles later ones. */
export const DeeplinkManager = {
  /** Calls back once the launch link has been read, or reading has failed. */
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
   * Android doesn't deliver a link that opened a new window, but returns it as the initial URL. A recreated window
   * still returns the old one.
   */
  async followNewWindow() {
    const link = await links.getInitialURL().catch(() => null);
    if (link && !openedLinks.has(link)) deliverLink(link);
  },

  /** The first link wins until `reset`. Set `isPressed` if the user has pressed something to open it. */
  setInitialDeeplink(link?: string | null, isPressed = false) {
    // Anyone can add a link to the page's URL, so other sites only open after a press.
    if (launchLink || !link || (!isPressed && isForeign(link))) return;
    if (link.includes(TEST_LINK_MARK)) processState.appsflyerAttributionMock = TEST_CAMPAIGN;
    else launchLink = link;
    DeeplinkManager.launchIfReady();
  },

  wasAppLaunchedFromDeeplink: () => launchLink !== null,
  hasOpenedLinkToday: () => lastLinkDay === new Date().toDateString(),

  launchIfReady() {
    if (processState.sessionStarted) DeeplinkManager.launchInitialDeeplink();
  },

  /** Skipped if the user has opened a newer link since then. */
  launchInitialDeeplink() {
    if (launchLink && !isLinkPending()) webLinks.openAnyLink(launchLink);
  },

  /** Opens the reminder to finish the setup, which can't wait for the tabs. */
  launchInSetUp() {
    if (launchLink) openInSetUp(appLinks.asAppLink(launchLink));
  },

  reset() {
    launchLink = null;
    discardPendingLink();
  },
};
