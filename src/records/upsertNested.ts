import { idOf } from '@/core/refs';
import type { Ask, Comment, Suggestion } from '@/core/types';
import { threads, type UpsertComments } from './comments/threads';
import type { Table } from './Table';
import { asks, clubs, discussions, groupPosts, lists, posts, suggestions } from './tables';

/** Stores a suggestion. Replaces an embedded ask with its id, because the ask has its own record. */
export function upsertSuggestion(suggestion: Suggestion): Suggestion {
  const { parentAsk } = suggestion;
  return suggestions.upsert(
    parentAsk && typeof parentAsk === 'object' ? { ...suggestion, parentAsk: parentAsk._id } : suggestion,
  );
}

export function upsertNested(thing?: object | null, upsertComments: UpsertComments = threads.upsert) {
  if (!thing) return;
  const nested = thing as { _id?: string; comments?: Comment[]; suggestions?: (Suggestion | string)[] };
  if (nested.comments?.length) upsertComments(nested.comments, nested._id);
  if (!Array.isArray(nested.suggestions)) return;
  for (const one of nested.suggestions)
    if (one && typeof one === 'object') upsertNested(upsertSuggestion(one), upsertComments);
}

const storedRecordOf = (one?: string | Suggestion | null) => suggestions.get(idOf(one));

/**
 * Stores an ask with everything embedded in it. The ask references the stored suggestions, because comparing copies
 * would be slow.
 */
export function upsertAsk(ask: Ask): Ask {
  upsertNested(ask);
  const stored = Array.isArray(ask.suggestions) ? ask.suggestions.map((one) => storedRecordOf(one) ?? one) : undefined;
  return asks.upsert(stored ? { ...ask, suggestions: stored } : ask);
}

/**
 * Adds a new or upvoted suggestion to its ask. If the same item was suggested before, updates that suggestion's votes
 * instead.
 */
export function addSuggestionToAsk(askId: string, suggestion: Suggestion) {
  upsertNested({ suggestions: [suggestion] });
  const ask = asks.get(askId);
  if (!ask) return;
  const itemId = suggestion.itemInfo?._id;
  const known = ask.suggestions
    ?.map(storedRecordOf)
    .find((one) => one?._id === suggestion._id || (!!itemId && one?.itemInfo?._id === itemId));
  if (!known) ask.suggestions = [...(ask.suggestions ?? []), storedRecordOf(suggestion) ?? suggestion];
  else if (known._id !== suggestion._id) known.likes = suggestion.likes;
}

/** Call before a request. The returned function updates records that are already in the table, and adds none. */
function deferUpdate<R extends { _id?: string }>(table: Table<R>) {
  const upsert = table.deferUpsert();
  return (thing: object) => void (table.get((thing as R)._id) && upsert(thing as R));
}

/** Call before requesting groups or their posts. The returned function updates the known groups in the response. */
export function deferClubUpdates() {
  const refresh = deferUpdate(clubs);
  return (things: readonly object[]) => {
    for (const thing of things) {
      const { club } = thing as { club?: unknown };
      refresh(club && typeof club === 'object' ? club : thing);
    }
  };
}

/**
 * Call before requesting a feed. The returned function updates records that are already stored, and adds the feed's
 * comments and suggestions.
 */
export function deferFeedUpdates() {
  const upsertComments = threads.deferUpsert();
  const refreshers = [
    deferUpdate(posts),
    deferUpdate(groupPosts),
    deferUpdate(lists),
    deferUpdate(asks),
    deferUpdate(discussions),
  ];
  const updateClubs = deferClubUpdates();
  return (entries?: readonly (object | null)[] | null) => {
    for (const entry of Array.isArray(entries) ? entries : []) {
      const thing = (entry?.source ?? entry?.entry ?? entry) as object | null | undefined;
      upsertNested(thing, upsertComments);
      if (!thing || typeof thing !== 'object') continue;
      refreshers.forEach((refresh) => refresh(thing));
      updateClubs([thing]);
    }
  };
}
