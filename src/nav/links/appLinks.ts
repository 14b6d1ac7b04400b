import { linkEvents } from '@/analytics/events/links';
import { isVorlinBuild } from '@/core/build';
import { LINKS } from '@/core/constants/links';
import { openWithSystem } from './openWithSystem';

/** Links with the app's own scheme, such as "korvanta://saves/Books". */
export const appLinks = {
  getDeeplinkDomain: () => (isVorlinBuild() ? LINKS.VORLIN_DEEPLINK_DOMAIN : LINKS.KORVANTA_DEEPLINK_DOMAIN),
  getDeeplinkDomainApp: () => (isVorlinBuild() ? 'vorlin' : 'korvanta'),
  isValidDeeplink: (link?: string | null) => !!link?.startsWith(appLinks.getDeeplinkDomain()),

  /** Adds the app's scheme to links that lack it, so that they can't open another app. */
  asAppLink: (path: string) => (appLinks.isValidDeeplink(path) ? path : appLinks.getDeeplinkDomain() + path),

  openURL(path: string) {
    linkEvents.trackAppLink({ url: path });
    void openWithSystem(appLinks.asAppLink(path));
  },
};
