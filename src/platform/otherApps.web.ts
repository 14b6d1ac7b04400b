import type { OtherApps } from './otherApps';
import { probe, record } from './probe';

/** Browsers can't check for installed apps, so only these schemes are tried. Tests can add others. */
const COMMON_SCHEMES = /^(mailto|sms|tel):/i;
const isThere = (url: string) =>
  COMMON_SCHEMES.test(url) ||
  ((probe.answers.installedSchemes as string[] | undefined) ?? []).some((scheme) => url.startsWith(scheme));

export const otherApps: OtherApps = {
  canOpen: async (url) => isThere(url),
  isInstalled: async () => false,
  async open(url) {
    record('otherApps', 'open', url);
    if (!isThere(url)) return false;
    location.href = url; // The page stays open, because the browser passes the URL to the other app.
    return true;
  },
};
