type Category = string | readonly string[] | null;

const SCREENPLAY = ['movies', 'shows', 'screenplay', 'tv & movies'];

/** Returns the category's name in lowercase. If there are several categories, only the first counts. */
const nameOf = (category?: Category) => (typeof category === 'string' ? category : category?.[0])?.toLowerCase() ?? '';

/** Whether the category is movies, shows or both. */
export const isScreenplayCategory = (category?: Category) => SCREENPLAY.includes(nameOf(category));

export const isBooksCategory = (category?: Category) => nameOf(category) === 'books';
