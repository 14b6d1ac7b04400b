import { GenreHelper } from '../genres/GenreHelper';
import type { Ask, Suggestion } from '../types';

const recordsOf = ({ suggestions = [] }: Ask) =>
  suggestions.filter((suggestion): suggestion is Suggestion => typeof suggestion === 'object');

/** What an ask is about, and what was suggested. */
export const suggestions = {
  /** The genres that the server read out of the question, as far as its category has them. */
  getGenresFromAskIntent(ask?: Ask | null) {
    const category = ask?.categories?.[0];
    if (!category || !ask?.intent) return [];
    const name = ['Movies', 'Shows'].includes(category) ? 'TV & Movies' : category;
    const found = [...(ask.intent.subgenres ?? []), ...(ask.intent.genres ?? [])];
    return found.filter((genre) => GenreHelper.isValid(name, genre));
  },

  /** The most liked first. Nothing while only their ids are known. */
  getTopSuggestions: (ask: Ask) =>
    recordsOf(ask).sort((one, other) => (other.likes?.length ?? 0) - (one.likes?.length ?? 0)),

  areSuggestionsObjects: ({ suggestions: [first] = [] }: Ask) => typeof first === 'object',
};
