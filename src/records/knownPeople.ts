import { idOf } from '@/core/refs';
import type { Ask, Comment, Suggestion, User } from '@/core/types';
import { session } from '@/session/session';
import { people } from './tables';

/** Returns the full record of a user that some responses include only by id. */
export function personOf(person?: User | string | null): User | undefined {
  const id = idOf(person);
  if (id && id === session.userId) return session.user;
  return person && typeof person === 'object' ? people.of(person) : people.get(id);
}

export const authorIdOf = ({ commentSourceUser }: Comment) => idOf(commentSourceUser);
export const ownerIdOf = ({ owner }: Ask) => idOf(owner);
export const ownerOf = ({ owner }: Ask) => personOf(owner);

export const voterIdsOf = ({ likes }: Suggestion): string[] =>
  Array.isArray(likes) ? Array.from(new Set(likes.flatMap((voter) => idOf(voter) ?? []))) : [];

export const hasVoted = (suggestion?: Suggestion | null) =>
  !!suggestion && voterIdsOf(suggestion).includes(session.userId);

/** The voters whose records are loaded. */
export const votersOf = (suggestion: Suggestion): User[] => {
  const known = (suggestion.likes ?? []).flatMap((voter) => personOf(voter) ?? []);
  return Array.from(new Map(known.map((voter) => [voter._id, voter])).values());
};
