import { handlesIn, withoutFullStop } from '@/core/MentionHelper';
import type { World } from '../data/World';

/**
 * Returns the ids of the users mentioned in a text. Don't use the ids that the app sends instead, because a forged
 * request could then notify anyone.
 */
export function mentionedIn(world: World, text = '') {
  const find = (handle: string) => world.usersByHandle.get(handle.toLowerCase());
  const users = handlesIn(text).flatMap((name) => (find(name).length ? find(name) : find(withoutFullStop(name))));
  return [...new Set(users.map(({ _id }) => _id))];
}
