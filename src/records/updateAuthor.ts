import { recordOf } from '@/core/refs';
import type { User } from '@/core/types';
import { people } from './tables';

type Ref = object | string | null;
type Written = Record<'owner' | 'sourceUser' | 'commentSourceUser' | 'suggestedBy', User | string | undefined> &
  Record<'likeOn' | 'commentedOnObject', Ref | undefined>;

/** Updates the stored records of people who may have changed their name or photo. Adds none. */
export function updatePeople(found: readonly User[]) {
  for (const person of found) if (people.get(person._id)) people.upsert(person);
}

/**
 * Updates the stored record of whoever wrote a post or comment, and of whoever wrote the post that a like or comment is
 * about. Pass only what the server has just sent.
 */
export function updateAuthor(thing: object) {
  const { owner, sourceUser, commentSourceUser, suggestedBy, likeOn, commentedOnObject } = thing as Written;
  const author = recordOf(owner ?? sourceUser ?? commentSourceUser ?? suggestedBy);
  if (author) updatePeople([author]);
  const subject = recordOf(likeOn ?? commentedOnObject);
  if (subject) updateAuthor(subject);
}
