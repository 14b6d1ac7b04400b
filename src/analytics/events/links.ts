import { event, members } from '../event';
import { fields, origin, user } from '../parts';

/** A link that the app opens itself comes back to it at once, with its scheme in front; it counts once. */
const SAME_LINK_MS = 2000;
const withoutScheme = (url: string) => url.replace(/^\w+:\/\//, '');

let last: string | null = null;

/** Links into the app and out of it. */
export const linkEvents = members({
  trackAppLink({ url }: { url: string }) {
    if (!url || withoutScheme(url) === last) return;
    last = withoutScheme(url);
    setTimeout(() => (last = null), SAME_LINK_MS);
    event('Open App Link', { link: url, ...(url.includes('sms=true') && { is_sms: true }) })();
  },
  /** An address in somebody's text. */
  trackPressedUrl: event('Hyperlink Url Pressed', (url: string) => ({ url }), user),
  /** A link on a profile: to a mail, a text message or the web. */
  touchedURL: event(
    'User Clicked',
    user,
    origin,
    { Interface: 'app' },
    fields({ 'Target URL': 'link', 'Link ID': 'type' }),
  ),
});
