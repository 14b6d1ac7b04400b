import { LINKS } from '@/core/constants/links';
import { links } from '@/platform/links';
import { isVorlinBuild } from '../global/build';

/** The app's own links: a path such as "saves/Books" under the scheme of this build. */
export const URLHelper = {
  getDeeplinkDomain: () => (isVorlinBuild() ? LINKS.VORLIN_DEEPLINK_DOMAIN : LINKS.KORVANTA_DEEPLINK_DOMAIN),
  getDeeplinkDomainApp: () => (isVorlinBuild() ? 'vorlin' : 'korvanta'),
  isValidDeeplink: (link?: string | null) => !!link?.startsWith(URLHelper.getDeeplinkDomain()),

  /** Opens a path or link of the app. Everything that is no such link gets the scheme in front, so it can't leave. */
  openURL(path: string) {
    void links.open(URLHelper.isValidDeeplink(path) ? path : URLHelper.getDeeplinkDomain() + path);
  },
};
