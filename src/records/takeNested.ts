import type { Ask, Comment, FeedEntry, Suggestion } from '@/core/types';
import { threads, type TakeComments } from './comments/threads';
import type { Table } from './Table';
import { asks, clubs, discussions, groupPosts, lists, posts, suggestions } from './tables';

/** Takes in a suggestion. Some replies carry its whole ask along, with all the others in it: that is a record of its own. */
export function takeAnswer(answer: Suggestion): Suggestion {
  const { parentAsk } = answer;
  return suggestions.take(
    parentAsk && typeof parentAsk === 'object' ? { ...answer, parentAsk: parentAsk._id } : answer,
  );
}

/** Takes in the comments and suggestions that came with a thing: each is a record of its own. */
export function takeNested(thing?: object | null, takeComments: TakeComments = threads.take) {
  if (!thing) return;
  const nested = thing as { _id?: string; comments?: Comment[]; suggestions?: (Suggestion | string)[] };
  if (nested.comments?.length) takeComments(nested.comments, nested._id);
  if (!Array.isArray(nested.suggestions)) return;
  for (const one of nested.suggestions) if (one && typeof one === 'object') takeNested(takeAnswer(one), takeComments);
}

const recordOf = (one?: string | Suggestion | null) => suggestions.get(typeof one === 'string' ? one : one?._id);

/** Takes in an ask with all that was said to it. It holds the records of its suggestions: copies would be compared whole. */
export function takeAsk(ask: Ask): Ask {
  takeNested(ask);
  const held = Array.isArray(ask.suggestions) ? ask.suggestions.map((one) => recordOf(one) ?? one) : undefined;
  return asks.take(held ? { ...ask, suggestions: held } : ask);
}

/** Somebody has answered an ask, or has voted for an answer. An item stands there once, however often it is suggested. */
export function takeSuggestion(askId: string, suggestion: Suggestion) {
  takeNested({ suggestions: [suggestion] });
  const ask = asks.get(askId);
  if (!ask) return;
  const itemId = suggestion.itemInfo?._id;
  const known = ask.suggestions
    ?.map(recordOf)
    .find((one) => one?._id === suggestion._id || (!!itemId && one?.itemInfo?._id === itemId));
  if (!known) ask.suggestions = [...(ask.suggestions ?? []), recordOf(suggestion) ?? suggestion];
  else if (known._id !== suggestion._id) known.likes = suggestion.likes;
}

/** For an answer to come: brings a thing's record up to date, where the user has done something with it. */
function refresher<R extends { _id?: string }>(table: Table<R>) {
  const take = table.takeLater();
  return (thing: object) => void (table.get((thing as R)._id) && take(thing as R));
}

/** For groups, and things that were posted there, which are asked for now: gives what takes in how the groups are. */
export function groupTaker() {
  const refresh = refresher(clubs);
  return (things: readonly object[]) => {
    for (const thing of things) {
      const { club } = thing as { club?: unknown };
      refresh(club && typeof club === 'object' ? club : thing);
    }
  };
}

/** For a feed that is asked for now: gives what takes in its answer. */
export function feedTaker() {
  const takeComments = threads.takeLater();
  const refreshers = [
    refresher(posts),
    refresher(groupPosts),
    refresher(lists),
    refresher(asks),
    refresher(discussions),
  ];
  const takeGroups = groupTaker();
  return (entries?: readonly FeedEntry[] | null) => {
    for (const entry of Array.isArray(entries) ? entries : []) {
      const thing = (entry?.source ?? entry?.entry ?? entry) as object | null | undefined;
      takeNested(thing, takeComments);
      if (!thing || typeof thing !== 'object') continue;
      refreshers.forEach((refresh) => refresh(thing));
      takeGroups([thing]);
    }
  };
}
