import { settings } from '@/platform/settings';
import { appLinks } from './appLinks';

interface Target {
  /** Medium and campaign for analytics. */
  campaign: [medium: string, name: string];
  /** The path in the app. */
  path: string;
  /** The web page for users without the app. */
  page: string;
}

/**
 * Returns a link that opens the app if it is installed, otherwise a web page. Null if no link service is configured.
 */
export function shortLink({ campaign: [pid, c], path, page }: Target) {
  if (!settings.SHORT_LINK_URL) return null;
  const query = new URLSearchParams({
    pid,
    c,
    af_dp: `${appLinks.getDeeplinkDomainApp()}://${path}`,
    af_web_dp: page,
    af_force_deeplink: 'true',
  });
  return `${settings.SHORT_LINK_URL}/voDA?${query.toString()}`;
}
