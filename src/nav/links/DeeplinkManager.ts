import { linkEvents } from '@/analytics/events/links';
import { deliverLink } from '@/platform/linkListeners';
import { links } from '@/platform/links';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { popToTop } from '../navigationRef';
import { forgetWaitingLink, hasOpenForm, isLinkWaiting, openInSetUp, openLink } from '../openLink';
import { promptQueue } from '../promptQueue';
import { appLinks } from './appLinks';
import { takePageLink } from './pageLink';
import { asWebLink, isForeign, webLinks } from './webLinks';

/** Marks a start that pretends to come from the arcade's campaign, for trying that out. */
const MOCK = 'afmock';
const MOCK_CAMPAIGN = { media_source: 'arcadeappdownload', campaign: 'arcadeappdownload' };

let launchLink: string | null = null;
let listening = false;
/** The links that have led here in this run. */
const followed = new Set<string>();

/** Clears the way for the screen that the navigator opens next. */
function onLink(url: string) {
  followed.add(url);
  const page = asWebLink(url);
  if (page) return webLinks.openWebURLContent(page);
  promptQueue.disableAllWalkthroughs();
  // Set-ups and forms stay open.
  if (phase.current === 'main' && !hasOpenForm()) popToTop();
  linkEvents.trackAppLink({ url });
}

function listen() {
  if (listening) return;
  listening = true;
  links.subscribe('manager', onLink);
  links.subscribe('navigator', openLink);
}

/** Holds the link that started the app until the session has begun, and clears the way for those that come later. */
export const DeeplinkManager = {
  /** Answers once the launch link has been read, or could not be. */
  async setup(done: () => void) {
    listen();
    const link = (await links.getInitialURL().catch(() => null)) ?? (await takePageLink().catch(() => null));
    if (link) {
      followed.add(link);
      DeeplinkManager.setInitialDeeplink(link);
    }
    done();
  },

  /**
   * The system doesn't deliver a link for which it has opened a new window, but names it as the one that started the app.
   * A window that is merely drawn anew still has its old one.
   */
  async followNewWindow() {
    const link = await links.getInitialURL().catch(() => null);
    if (link && !followed.has(link)) deliverLink(link);
  },

  /** The first link of a run wins until `reset`. `isPressed`: the user has pressed what it belongs to. */
  setInitialDeeplink(link?: string | null, isPressed = false) {
    // Anybody can put a link into the page's address. Another site's page only opens when somebody presses its link.
    if (launchLink || !link || (!isPressed && isForeign(link))) return;
    if (link.includes(MOCK)) processState.appsflyerAttributionMock = MOCK_CAMPAIGN;
    else launchLink = link;
    DeeplinkManager.launchIfReady();
  },

  wasAppLaunchedFromDeeplink: () => launchLink !== null,

  launchIfReady() {
    if (processState.sessionStarted) DeeplinkManager.launchInitialDeeplink();
  },

  /** A link that the user opened meanwhile is newer, and about to open. */
  launchInitialDeeplink() {
    if (launchLink && !isLinkWaiting()) webLinks.openAnyLink(launchLink);
  },

  /** The set-up of an account is where a reminder to go on with it leads; it can't wait for the tabs. */
  launchInSetUp() {
    if (launchLink) openInSetUp(appLinks.asAppLink(launchLink));
  },

  reset() {
    launchLink = null;
    forgetWaitingLink();
  },
};
