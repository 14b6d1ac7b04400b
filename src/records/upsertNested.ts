import { identity } from '@/core/items/identity';
import { idOf } from '@/core/refs';
import type { Ask, Comment, Suggestion } from '@/core/types';
import { threads, type UpsertComments } from './comments/threads';
import type { Table } from './Table';
import { asks, clubs, discussions, groupPosts, lists, posts, suggestions } from './tables';
import { updateAuthor } from './updateAuthor';

interface Upserts {
  asks(ask: Ask): Ask;
  suggestions(suggestion: Suggestion): Suggestion;
  comments: UpsertComments;
  author?(thing: object): void;
}

const immediate: Upserts = { asks: asks.upsert, suggestions: suggestions.upsert, comments: threads.upsert };

const deferUpserts = (): Upserts => ({
  asks: asks.deferUpsert(),
  suggestions: suggestions.deferUpsert(),
  comments: threads.deferUpsert(),
  author: updateAuthor,
});

/** Stores a suggestion. Replaces an embedded ask with its id, because the ask has its own record. */
export function upsertSuggestion(suggestion: Suggestion, upsert = suggestions.upsert): Suggestion {
  const { parentAsk } = suggestion;
  return upsert(parentAsk && typeof parentAsk === 'object' ? { ...suggestion, parentAsk: parentAsk._id } : suggestion);
}

export function upsertNested(thing?: object | null, upserts = immediate) {
  if (!thing) return;
  upserts.author?.(thing);
  const nested = thing as { _id?: string; comments?: Comment[]; suggestions?: (Suggestion | string)[] };
  if (nested.comments?.length) upserts.comments(nested.comments, nested._id);
  if (!Array.isArray(nested.suggestions)) return;
  for (const one of nested.suggestions)
    if (one && typeof one === 'object') upsertNested(upsertSuggestion(one, upserts.suggestions), upserts);
}

const storedRecordOf = (one?: string | Suggestion | null) => suggestions.get(idOf(one));

/**
 * Stores an ask with everything embedded in it. The ask then references the stored suggestions instead of copies, so
 * that the next merge can quickly tell whether they have changed.
 */
export function upsertAsk(ask: Ask, upserts = immediate): Ask {
  upsertNested(ask, upserts);
  const stored = Array.isArray(ask.suggestions) ? ask.suggestions.map((one) => storedRecordOf(one) ?? one) : undefined;
  return upserts.asks(stored ? { ...ask, suggestions: stored } : ask);
}

/**
 * Call before a request. The returned function is like `upsertNested`, but skips records that the user has changed
 * since, such as a suggestion that they have voted for.
 */
export function deferUpsertNested() {
  const upserts = deferUpserts();
  return (thing?: object | null) => upsertNested(thing, upserts);
}

/** Like `deferUpsertNested`, but for `upsertAsk`. */
export function deferUpsertAsk() {
  const upserts = deferUpserts();
  return (ask: Ask) => upsertAsk(ask, upserts);
}

/**
 * Adds a new or upvoted suggestion to its ask. It replaces an earlier suggestion of the same item: the server has only
 * one per item, so the earlier one was withdrawn.
 */
export function addSuggestionToAsk(
  askId: string,
  suggestion: Suggestion,
  upsert: (thing: object) => void = upsertNested,
) {
  upsert({ suggestions: [suggestion] });
  const ask = asks.get(askId);
  if (!ask) return;
  const known = ask.suggestions ?? [];
  if (known.some((one) => idOf(one) === suggestion._id)) return;
  const added = storedRecordOf(suggestion) ?? suggestion;
  const keyOf = (one?: Suggestion) => one?.itemInfo && identity.getRowKey(one.itemInfo);
  const place = known.findIndex((one) => !!keyOf(added) && keyOf(storedRecordOf(one)) === keyOf(added));
  ask.suggestions = place < 0 ? [...known, added] : known.map((one, at) => (at === place ? added : one));
}

/** Call before a request. The returned function updates records that are already in the table, and adds none. */
function deferUpdate<R extends { _id?: string }>(table: Table<R>) {
  const upsert = table.deferUpsert();
  return (thing: object) => void (table.get((thing as R)._id) && upsert(thing as R));
}

/**
 * Call before requesting groups or their posts. Pass the response to the returned function, which updates the groups
 * that are already stored.
 */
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
  const upsert = deferUpsertNested();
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
      upsert(thing);
      if (!thing || typeof thing !== 'object') continue;
      refreshers.forEach((refresh) => refresh(thing));
      updateClubs([thing]);
    }
  };
}
