import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';

const SINGULAR: Record<string, string> = Constants.SINGULAR_CATEGORY;
const TRUE_SINGULAR: Record<string, string> = Constants.TRUE_SINGULAR_CATEGORY;
const VERBS: Record<string, string> = { book: 'read', podcast: 'listened to' };

export const verbFor = (category = '') => VERBS[(TRUE_SINGULAR[category] ?? '').toLowerCase()] ?? 'watched';

const thingFor = (category = '') =>
  verbFor(category) === 'watched' ? 'movie' : TRUE_SINGULAR[category]!.toLowerCase();

const isShow = ({ categories }: Item) => categories?.[0] === 'Shows';

export const favoriteWords = (category?: string, favorite: Item = {}) =>
  `Most ${verbFor(category)} ${isShow(favorite) ? 'show' : thingFor(category)} from this list`;

/** `items` are the titles in the quiz. The suggested titles are of the same kinds. */
export function suggestionWords(category?: string, items: Item[] = []) {
  const thing = thingFor(category);
  const isScreen = thing === 'movie';
  const things = isScreen && items.some(isShow) ? 'movies and shows' : `${thing}s`;
  return `Based on your results, we found more ${things} for ${isScreen ? 'your watchlist' : 'you'}`;
}

export function progressWords(category = '', picks: number) {
  const isScreenplay = category === 'Screenplay';
  const one = (isScreenplay ? 'TV Show & Movie' : (SINGULAR[category] ?? category)).toLowerCase();
  const many = (isScreenplay ? 'TV Shows & Movies' : category).toLowerCase();
  const verb = verbFor(category);
  if (!picks) return `Tap every ${one} you've ${verb}!\nPick at least 1.`;
  return `${picks} ${picks === 1 ? one : many} ${verb}. Keep going!`;
}
