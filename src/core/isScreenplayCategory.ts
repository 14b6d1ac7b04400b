type Category = string | readonly string[] | null;

const SCREENPLAY = ['movies', 'shows', 'screenplay', 'tv & movies'];

/** Of several categories, the first counts. */
const nameOf = (category?: Category) => (typeof category === 'string' ? category : category?.[0])?.toLowerCase() ?? '';

/** Whether a category is about films and shows. */
export const isScreenplayCategory = (category?: Category) => SCREENPLAY.includes(nameOf(category));

export const isBooksCategory = (category?: Category) => nameOf(category) === 'books';
