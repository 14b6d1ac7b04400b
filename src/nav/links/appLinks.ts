import { linkEvents } from '@/analytics/events/links';
import { isVorlinBuild } from '@/core/build';
import { LINKS } from '@/core/constants/links';
import { handOver } from './handOver';

/** The app's own links: a path such as "saves/Books" under the scheme of this build. */
export const appLinks = {
  getDeeplinkDomain: () => (isVorlinBuild() ? LINKS.VORLIN_DEEPLINK_DOMAIN : LINKS.KORVANTA_DEEPLINK_DOMAIN),
  getDeeplinkDomainApp: () => (isVorlinBuild() ? 'vorlin' : 'korvanta'),
  isValidDeeplink: (link?: string | null) => !!link?.startsWith(appLinks.getDeeplinkDomain()),

  /** Everything that is no link of the app gets the scheme in front, so it can't leave. */
  asAppLink: (path: string) => (appLinks.isValidDeeplink(path) ? path : appLinks.getDeeplinkDomain() + path),

  /** Opens a path or link of the app. */
  openURL(path: string) {
    linkEvents.trackAppLink({ url: path });
    void handOver(appLinks.asAppLink(path));
  },
};
