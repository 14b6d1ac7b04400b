import { handlesIn, withoutFullStop } from '@/core/MentionHelper';
import type { World } from '../data/World';
import { ids } from '../http/read';

export function namedIn(world: World, text = '') {
  const find = (handle: string) => world.usersByHandle.get(handle.toLowerCase());
  const users = handlesIn(text).flatMap((name) => (find(name).length ? find(name) : find(withoutFullStop(name))));
  return [...new Set(users.map(({ _id }) => _id))];
}

/**
 * Returns the ids of the users mentioned in `text`. The app sends those that it knows, but it doesn't know a handle
 * that was typed right before sending.
 */
export const mentionedIn = (world: World, text: string, sent: unknown) => [
  ...new Set([...ids(sent), ...namedIn(world, text)]),
];
