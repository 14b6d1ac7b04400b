import { untracked } from 'mobx';
import type { Ask, Suggestion } from '@/core/types';
import { suggestions as records } from '@/records/tables';
import { checks } from '@/session/checks';
import { voterIdsOf } from './knownPeople';

/** Untracked, so that a vote doesn't re-render everything that observes the list. */
const idOf = (one: Suggestion | string) => untracked(() => (typeof one === 'string' ? one : one._id));

/** Returns an ask's suggestions, without those that are only known by their ids. */
export const suggestionsOf = ({ suggestions }: Pick<Ask, 'suggestions'>): Suggestion[] =>
  (Array.isArray(suggestions) ? suggestions : [])
    .filter((one) => !!one)
    .map((one) => records.get(idOf(one)) ?? one)
    .filter((one) => typeof one === 'object');

export const votesOf = (one: Suggestion) => voterIdsOf(one).length;
export const isByCompanion = ({ suggestedBy }: Suggestion) => checks.isVesk(suggestedBy?._id);

export const byVotes = (suggestions: Suggestion[]) =>
  [...suggestions].sort(
    (one, other) =>
      votesOf(other) - votesOf(one) ||
      (one.createdAt ?? '').localeCompare(other.createdAt ?? '') ||
      Number(isByCompanion(one)) - Number(isByCompanion(other)),
  );

/** Returns the total votes for an ask's suggestions. A suggestion without votes counts as one vote: its author's. */
export const countVotes = (ask?: Ask) =>
  ask ? suggestionsOf(ask).reduce((sum, one) => sum + (votesOf(one) || 1), 0) : 0;
