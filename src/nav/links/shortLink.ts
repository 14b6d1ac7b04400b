import { settings } from '@/platform/settings';
import { appLinks } from './appLinks';

interface Target {
  /** Under which the link is counted: the medium and the campaign. */
  campaign: [medium: string, name: string];
  /** Where it leads in the app. */
  path: string;
  /** Where it leads without the app. */
  page: string;
}

/** A link that opens the app where it is installed, else a web page. Null where no link service is set. */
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
