import { settings } from './settings';

const originOf = (url: string) => /^https?:\/\/[^/?#]+/i.exec(url)?.[0].toLowerCase();

export const sameOrigin = (one: string, other: string) => !!originOf(one) && originOf(one) === originOf(other);

/**
 * Whether a page may be opened. It must use https, unless it is on this device or on the app's own server: in test
 * builds, the server uses http.
 */
export function isSafePage(url: string) {
  try {
    const { protocol, hostname } = new URL(url);
    return (
      protocol === 'https:' ||
      (protocol === 'http:' && (['localhost', '127.0.0.1'].includes(hostname) || sameOrigin(url, settings.HOST)))
    );
  } catch {
    return false;
  }
}
