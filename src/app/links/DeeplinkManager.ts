import { running } from '@/core/process';
import { links } from '@/platform/links';
import { popToTop } from '../nav/navigationRef';
import { openLink } from '../nav/openLink';
import { URLHelper } from './URLHelper';

let launchLink: string | null = null;
let listening = false;

function listen() {
  if (listening) return;
  listening = true;
  links.subscribe('manager', () => popToTop());
  links.subscribe('navigator', openLink);
}

/** Holds the link that started the app until the session has begun, and clears the way for those that come later. */
export const DeeplinkManager = {
  /** Answers once the launch link has been read, or could not be. */
  async setup(done: () => void) {
    listen();
    const link = await links.getInitialURL().catch(() => null);
    if (link) DeeplinkManager.setInitialDeeplink(link);
    done();
  },

  /** The first link of a run wins until `reset`. */
  setInitialDeeplink(link?: string | null) {
    if (launchLink || !link) return;
    launchLink = link;
    DeeplinkManager.launchIfReady();
  },

  wasAppLaunchedFromDeeplink: () => launchLink !== null,

  launchIfReady() {
    if (running.sessionStarted) DeeplinkManager.launchInitialDeeplink();
  },

  launchInitialDeeplink() {
    if (launchLink) URLHelper.openURL(launchLink);
  },

  reset() {
    launchLink = null;
  },
};
