import { untracked } from 'mobx';
import type { Ask, Suggestion } from '@/core/types';
import { suggestions as records } from '@/records/tables';
import { checks } from '@/session/checks';

/** To look a record up is not to read it: what observes the list is not drawn anew with each vote. */
const idOf = (one: Suggestion | string) => untracked(() => (typeof one === 'string' ? one : one._id));

/** The suggestions whose records are known: some replies give ids only. */
export const suggestionsOf = ({ suggestions }: Pick<Ask, 'suggestions'>): Suggestion[] =>
  (Array.isArray(suggestions) ? suggestions : [])
    .filter((one) => !!one)
    .map((one) => records.get(idOf(one)) ?? one)
    .filter((one) => typeof one === 'object');

export const votesOf = ({ likes }: Suggestion) => likes?.length ?? 0;
export const isByCompanion = ({ suggestedBy }: Suggestion) => checks.isVesk(suggestedBy?._id);

/** The most liked first, then in the order in which they came; people before the companion. */
export const byVotes = (suggestions: Suggestion[]) =>
  suggestions.toSorted(
    (one, other) =>
      votesOf(other) - votesOf(one) ||
      (one.createdAt ?? '').localeCompare(other.createdAt ?? '') ||
      Number(isByCompanion(one)) - Number(isByCompanion(other)),
  );

/** All votes of an ask. What nobody has voted for counts as its author's. */
export const countVotes = (ask?: Ask) =>
  ask ? suggestionsOf(ask).reduce((sum, one) => sum + (votesOf(one) || 1), 0) : 0;
