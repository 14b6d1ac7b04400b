import { recordOf } from '@/core/refs';
import type { User } from '@/core/types';
import { people } from './tables';

type Ref = object | string | null;
type Written = Record<'owner' | 'sourceUser' | 'commentSourceUser' | 'suggestedBy', User | string | undefined> &
  Record<'likeOn' | 'commentedOnObject', Ref | undefined>;

/**
 * Updates the stored record of whoever wrote a post or comment, because they may have changed their name or photo. Also
 * does this for the post that a like or comment is about. Pass only what the server has just sent.
 */
export function updateAuthor(thing: object) {
  const { owner, sourceUser, commentSourceUser, suggestedBy, likeOn, commentedOnObject } = thing as Written;
  const author = recordOf(owner ?? sourceUser ?? commentSourceUser ?? suggestedBy);
  if (author && people.get(author._id)) people.upsert(author);
  const subject = recordOf(likeOn ?? commentedOnObject);
  if (subject) updateAuthor(subject);
}
