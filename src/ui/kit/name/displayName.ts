import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';
import { settings } from '@/platform/settings';
import { session } from '@/session/session';

/** "ann=Ben Hart,ben=Ann Lee" to pairs. */
const aprilNames = () =>
  new Map(
    settings.APRIL_NAMES.split(',').map((pair) => pair.split('=').map((part) => part.trim()) as [string, string]),
  );

/** A person's full name. On 1 April the people of a joke in the settings see each other under other names. */
export function displayName(user: User) {
  const today = new Date();
  if (settings.APRIL_NAMES && today.getMonth() === 3 && today.getDate() === 1) {
    const names = aprilNames();
    const joke = names.has(session.user.handle ?? '') && names.get(user.handle ?? '');
    if (joke) return joke;
  }
  return getFullName(user);
}

/** "Mira T." where there is room for one line only. */
export const shortName = ({ firstName, lastName }: User) =>
  firstName && lastName ? `${firstName} ${lastName.charAt(0)}.` : firstName || lastName || '';

/** What a card in a feed is: "Ask by Mira Tal". What it says is read inside it. */
export const byWhom = (thing: string, author?: User | null) => (author ? `${thing} by ${displayName(author)}` : thing);
