const CATEGORIES_BY_WORD: Record<string, string[]> = {
  screenplay: ['Movies', 'Shows'],
  'tv & movies': ['Movies', 'Shows'],
  tvandmovies: ['Movies', 'Shows'],
  movies: ['Movies'],
  shows: ['Shows'],
  'tv shows': ['Shows'],
  books: ['Books'],
  podcasts: ['Podcasts'],
  places: ['Places'],
  restaurants: ['Restaurants'],
};
const MAIN = ['Movies', 'Shows', 'Books', 'Podcasts'];
const SCREENPLAY = ['Movies', 'Shows'];
/**
 * Categories by the exact names that records use. Feeds look up thousands of them, so `categoriesOf` checks this map
 * first, which is faster than normalizing each name.
 */
const BY_EXACT_WORD = new Map([...MAIN, 'Screenplay'].map((name) => [name, CATEGORIES_BY_WORD[name.toLowerCase()]!]));

/** Returns the categories in a group such as "Screenplay". "All" and an empty string mean the four main categories. */
export function categoriesOf(word = ''): string[] {
  const exact = BY_EXACT_WORD.get(word);
  if (exact) return exact;
  const name = word.trim().toLowerCase();
  return ['', 'all', 'global', 'undefined'].includes(name)
    ? MAIN
    : Object.hasOwn(CATEGORIES_BY_WORD, name)
      ? CATEGORIES_BY_WORD[name]!
      : [word];
}

/**
 * Like `categoriesOf`, but returns both movies and shows for either of them, because lists, asks and groups cover both.
 */
export function together(category = '') {
  const names = categoriesOf(category);
  return names.length === 1 && SCREENPLAY.includes(names[0]!) ? SCREENPLAY : names;
}

/** Whether a record with these categories belongs to the category `word`. Movies and shows count as one. */
export const belongs = (categories: readonly string[] = [], word = '') => {
  const wanted = together(word);
  return categories.some((one) => together(one).some((name) => wanted.includes(name)));
};

/** Returns the app's name for a category. Movies and shows are "Screenplay". */
export const groupName = (category: string) =>
  together(category).length > 1 ? 'Screenplay' : (categoriesOf(category)[0] ?? category);
