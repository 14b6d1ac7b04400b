import { Constants } from '@/core/Constants';

const SINGULAR: Record<string, string> = Constants.SINGULAR_CATEGORY;
const TRUE_SINGULAR: Record<string, string> = Constants.TRUE_SINGULAR_CATEGORY;
const VERBS: Record<string, string> = { book: 'read', podcast: 'listened to' };

export const verbFor = (category = '') => VERBS[(TRUE_SINGULAR[category] ?? '').toLowerCase()] ?? 'watched';

const thingFor = (category = '') =>
  verbFor(category) === 'watched' ? 'movie' : TRUE_SINGULAR[category]!.toLowerCase();

export const favoriteWords = (category?: string) => `Most ${verbFor(category)} ${thingFor(category)} from this list`;

export function suggestionWords(category?: string) {
  const thing = thingFor(category);
  return `Based on your results, we found more ${thing}s for ${thing === 'movie' ? 'your watchlist' : 'you'}`;
}

export function progressWords(category = '', picks: number) {
  const isScreenplay = category === 'Screenplay';
  const one = (isScreenplay ? 'TV Show & Movie' : (SINGULAR[category] ?? category)).toLowerCase();
  const many = (isScreenplay ? 'TV Shows & Movies' : category).toLowerCase();
  const verb = verbFor(category);
  if (!picks) return `Tap every ${one} you've ${verb}!\nPick at least 1.`;
  return `${picks} ${picks === 1 ? one : many} ${verb}. Keep going!`;
}
