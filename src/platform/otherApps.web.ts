import type { OtherApps } from './otherApps';
import { probe, record } from './probe';

/** A browser can't tell which apps are there; mail, text messages and calls are worth a try. */
const ALWAYS = /^(mailto|sms|tel):/i;
const isThere = (url: string) =>
  ALWAYS.test(url) ||
  ((probe.answers.installedSchemes as string[] | undefined) ?? []).some((scheme) => url.startsWith(scheme));

export const otherApps: OtherApps = {
  canOpen: async (url) => isThere(url),
  isInstalled: async () => false,
  async open(url) {
    record('otherApps', 'open', url);
    if (!isThere(url)) return false;
    location.href = url; // the page stays: the browser hands the address to the other app
    return true;
  },
};
