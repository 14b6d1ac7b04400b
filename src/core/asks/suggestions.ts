import { GenreHelper } from '../genres/GenreHelper';
import type { Ask, Suggestion } from '../types';

const recordsOf = ({ suggestions = [] }: Ask) =>
  suggestions.filter((suggestion): suggestion is Suggestion => typeof suggestion === 'object');

export const suggestions = {
  /**
   * Returns the genres that the server found in the ask's text or suggestions. Leaves out those that don't belong to
   * the ask's category.
   */
  getGenresFromAskIntent(ask?: Ask | null) {
    const category = ask?.categories?.[0];
    if (!category || !ask?.intent) return [];
    const name = ['Movies', 'Shows'].includes(category) ? 'TV & Movies' : category;
    const found = [...(ask.intent.subgenres ?? []), ...(ask.intent.genres ?? [])];
    return found.filter((genre) => GenreHelper.isValid(name, genre));
  },

  getTopSuggestions: (ask: Ask) =>
    recordsOf(ask).sort((one, other) => (other.likes?.length ?? 0) - (one.likes?.length ?? 0)),

  areSuggestionsObjects: ({ suggestions: [first] = [] }: Ask) => typeof first === 'object',
};
