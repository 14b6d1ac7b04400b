import type { Ask, Suggestion, User } from '@/core/types';

/** The suggestions whose records are known: some replies give ids only. */
export const suggestionsOf = ({ suggestions = [] }: Pick<Ask, 'suggestions'>) =>
  suggestions.filter((one): one is Suggestion => typeof one === 'object');

export const votesOf = ({ likes }: Suggestion) => likes?.length ?? 0;

/** The most liked first, then in the order in which they came. */
export const byVotes = (suggestions: Suggestion[]) =>
  suggestions.toSorted(
    (one, other) => votesOf(other) - votesOf(one) || (one.createdAt ?? '').localeCompare(other.createdAt ?? ''),
  );

/** Everybody has one vote. */
export function addVote(suggestion: Suggestion, suggestionId: string, user: User): Suggestion {
  const likes = suggestion.likes ?? [];
  const isCounted = suggestion._id !== suggestionId || likes.some(({ _id }) => _id === user._id);
  return isCounted ? suggestion : { ...suggestion, likes: [...likes, user] };
}

/** All votes of an ask. What nobody has voted for counts as its author's. */
export const countVotes = (ask?: Ask) =>
  ask ? suggestionsOf(ask).reduce((sum, one) => sum + (votesOf(one) || 1), 0) : 0;
