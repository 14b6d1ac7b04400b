const NAMES = ['movies', 'shows', 'screenplay', 'tv & movies'];

/** Whether a category is about films and shows. Of several, the first counts. */
export function isScreenplayCategory(category?: string | readonly string[] | null): boolean {
  const name = typeof category === 'string' ? category : category?.[0];
  return name !== undefined && NAMES.includes(name.toLowerCase());
}
