import { settings } from './settings';

/** React Native's own addresses know no origin before they are parsed by hand. */
const originOf = (url: string) => /^https?:\/\/[^/?#]+/i.exec(url)?.[0].toLowerCase();

export const sameOrigin = (one: string, other: string) => !!originOf(one) && originOf(one) === originOf(other);

/** https anywhere; http on this machine, and from the app's own service, which a trial build reaches that way. */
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
