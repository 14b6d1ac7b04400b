import { event, members } from '../event';
import { fields, origin, user } from '../parts';

/** When the app opens one of its links, the link arrives again with its scheme. Within this time it counts once. */
const SAME_LINK_MS = 2000;
const withoutScheme = (url: string) => url.replace(/^\w+:\/\//, '');

let last: string | null = null;

export const linkEvents = members({
  trackAppLink({ url }: { url: string }) {
    if (!url || withoutScheme(url) === last) return;
    last = withoutScheme(url);
    setTimeout(() => (last = null), SAME_LINK_MS);
    event('Open App Link', { link: url, ...(url.includes('sms=true') && { is_sms: true }) })();
  },
  /** A URL in a user's text. */
  trackPressedUrl: event('Hyperlink Url Pressed', (url: string) => ({ url }), user),
  /** An email, text message or web link on a profile. */
  touchedURL: event(
    'User Clicked',
    user,
    origin,
    { Interface: 'app' },
    fields({ 'Target URL': 'link', 'Link ID': 'type' }),
  ),
});
