import { isSignInReturn } from './schemes';

export type LinkReceiver = 'manager' | 'navigator';

const listeners: Record<LinkReceiver, Set<(url: string) => void>> = { manager: new Set(), navigator: new Set() };

export function addLinkListener(who: LinkReceiver, listener: (url: string) => void) {
  listeners[who].add(listener);
  return () => void listeners[who].delete(listener);
}

/**
 * Passes a link to `DeeplinkManager` and then to the navigator. The order matters, because `DeeplinkManager` closes
 * other screens before the navigator opens the new one.
 */
export function deliverLink(url: string) {
  if (isSignInReturn(url)) return;
  for (const who of ['manager', 'navigator'] as const) {
    for (const listener of Array.from(listeners[who])) listener(url);
  }
}
