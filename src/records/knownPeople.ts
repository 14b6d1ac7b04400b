import { idOf, type Ref } from '@/core/refs';
import type { Ask, Comment, Suggestion, User } from '@/core/types';
import { session } from '@/session/session';
import { people } from './tables';
import { UserManager } from './UserManager';

/** Returns the full record of a user, whom some responses include only by id. */
export function personOf(person?: User | string | null): User | undefined {
  const id = idOf(person);
  if (id && id === session.userId) return session.user;
  return person && typeof person === 'object' ? people.of(person) : people.get(id);
}

export const authorIdOf = ({ commentSourceUser }: Comment) => idOf(commentSourceUser);
export const ownerIdOf = ({ owner }: Ask) => idOf(owner);
export const ownerOf = ({ owner }: Ask) => personOf(owner);

/** Returns the ids of the people whom the user hasn't blocked. The server omits people who have blocked the user. */
export const unblockedIdsIn = (all?: readonly Ref[] | null): string[] =>
  Array.isArray(all)
    ? Array.from(new Set(all.flatMap((one) => idOf(one) ?? []))).filter((id) => !UserManager.hasBlocked(id))
    : [];

export const voterIdsOf = ({ likes }: Suggestion) => unblockedIdsIn(likes);

export const hasVoted = (suggestion?: Suggestion | null) =>
  !!suggestion && voterIdsOf(suggestion).includes(session.userId);

/** Returns the voters whose records are loaded. */
export const votersOf = (suggestion: Suggestion): User[] => {
  const known = new Map((suggestion.likes ?? []).map((voter) => [idOf(voter), personOf(voter)]));
  return voterIdsOf(suggestion).flatMap((id) => known.get(id) ?? []);
};

/**
 * Returns who suggested an item, and how many others have voted for it. The suggester may have withdrawn their own
 * vote. Returns the first voter instead if the suggester has deleted their account or blocked the user, or was blocked
 * by the user.
 */
export function suggesterOf(suggestion: Suggestion) {
  const author = personOf(suggestion.suggestedBy);
  const isHidden = !author || author.handle === '' || UserManager.hasBlocked(author._id);
  const suggester = isHidden ? votersOf(suggestion)[0] : author;
  return { suggester, others: voterIdsOf(suggestion).filter((id) => id !== suggester?._id).length };
}
