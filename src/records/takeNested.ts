import type { Ask, Comment, FeedEntry, Suggestion } from '@/core/types';
import { threads } from './comments/threads';
import { asks, suggestions } from './tables';

/** Takes in the comments and suggestions that came with a thing: each is a record of its own. */
export function takeNested(thing?: object | null) {
  if (!thing) return;
  const nested = thing as { _id?: string; comments?: Comment[]; suggestions?: (Suggestion | string)[] };
  if (nested.comments?.length) threads.take(nested.comments, nested._id);
  if (!Array.isArray(nested.suggestions)) return;
  for (const one of nested.suggestions) if (one && typeof one === 'object') takeNested(suggestions.take(one));
}

/** Takes in an ask with all that was said to it. */
export function takeAsk(ask: Ask): Ask {
  takeNested(ask);
  return asks.take(ask);
}

const idOf = (one: string | Suggestion) => (typeof one === 'string' ? one : one._id);

/** Somebody has answered an ask, or has voted for an answer. */
export function takeSuggestion(askId: string, suggestion: Suggestion) {
  takeNested({ suggestions: [suggestion] });
  const ask = asks.get(askId);
  if (!ask || ask.suggestions?.some((one) => idOf(one) === suggestion._id)) return;
  ask.suggestions = [...(ask.suggestions ?? []), suggestion];
}

/** Takes in what came with the things that a feed shows. */
export function takeFeed(entries?: readonly FeedEntry[] | null) {
  if (Array.isArray(entries)) for (const entry of entries) takeNested(entry?.source ?? entry?.entry ?? entry);
}
