import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';

/** So many friends are named and shown. */
export const SHOWN = 3;

/** "Ann, Ben & Cleo", or "Ann, Ben, Cleo & more". */
export function namesOf(friends: User[]) {
  const names = friends.slice(0, SHOWN).map(getFullName);
  const last = friends.length > SHOWN ? 'more' : names.pop();
  return names.length ? `${names.join(', ')} & ${last}` : (last ?? '');
}
