const FOLDED: Record<string, string[]> = {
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
const FILMS = ['Movies', 'Shows'];
/** As records have them. Feeds ask this of thousands. */
const EXACT = new Map([...MAIN, 'Screenplay'].map((name) => [name, FOLDED[name.toLowerCase()]!]));

/** The categories that a word of the app stands for, in any letter case. A missing word and "All" mean the four main ones. */
export function categoriesOf(word = ''): string[] {
  const exact = EXACT.get(word);
  if (exact) return exact;
  const name = word.trim().toLowerCase();
  return ['', 'all', 'global', 'undefined'].includes(name)
    ? MAIN
    : Object.hasOwn(FOLDED, name)
      ? FOLDED[name]!
      : [word];
}

/** Films and shows are one category for lists, asks and groups. */
export function together(category = '') {
  const names = categoriesOf(category);
  return names.length === 1 && FILMS.includes(names[0]!) ? FILMS : names;
}

/** Whether something filed under these categories belongs to what the word stands for. */
export const belongs = (categories: readonly string[] = [], word = '') => {
  const wanted = together(word);
  return categories.some((one) => together(one).some((name) => wanted.includes(name)));
};

/** The name under which the app groups a category: films and shows are "Screenplay". */
export const groupName = (category: string) =>
  together(category).length > 1 ? 'Screenplay' : (categoriesOf(category)[0] ?? category);
