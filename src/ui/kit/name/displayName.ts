import { getFullName, getShortName, initialOf } from '@/core/personNames';
import type { User } from '@/core/types';
import { settings } from '@/platform/settings';
import { session } from '@/session/session';

/** Parses "ann=Ben Hart,ben=Ann Lee" into names by handle. */
const aprilNames = () =>
  new Map(
    settings.APRIL_NAMES.split(',').map((pair) => pair.split('=').map((part) => part.trim()) as [string, string]),
  );

/** Returns a person's full name. On April 1, the users listed in the settings see each other under other names. */
export function displayName(user: User) {
  const today = new Date();
  if (settings.APRIL_NAMES && today.getMonth() === 3 && today.getDate() === 1) {
    const names = aprilNames();
    const joke = names.has(session.user.handle ?? '') && names.get(user.handle ?? '');
    if (joke) return joke;
  }
  return getFullName(user);
}

/** Returns a short name, such as "Mira T." */
export const shortName = (user: User) =>
  user.firstName && user.lastName ? `${user.firstName} ${initialOf(user.lastName)}.` : getShortName(user, '');

/** Returns the accessible name of a feed card, such as "Ask by Mira Tal". */
export const byWhom = (thing: string, author?: User | null) => (author ? `${thing} by ${displayName(author)}` : thing);
