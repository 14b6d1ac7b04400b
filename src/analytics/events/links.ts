import { event, members } from '../event';
import { fields, origin, user } from '../parts';

/**
 * Time within which a link is reported only once. When the app opens one of its own links, the link arrives again with
 * the app's scheme.
 */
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
  /** The user pressed a URL in text, such as a comment. */
  trackPressedUrl: event('Hyperlink Url Pressed', (url: string) => ({ url }), user),
  /** The user pressed an email address, phone number or web link on a profile. */
  touchedURL: event(
    'User Clicked',
    user,
    origin,
    { Interface: 'app' },
    fields({ 'Target URL': 'link', 'Link ID': 'type' }),
  ),
});
