type Category = string | readonly string[] | null;

const SCREENPLAY = ['movies', 'shows', 'screenplay', 'tv & movies'];

const nameOf = (category?: Category) => (typeof category === 'string' ? category : category?.[0])?.toLowerCase() ?? '';

/** Whether the category is movies, shows or both. */
export const isScreenplayCategory = (category?: Category) => SCREENPLAY.includes(nameOf(category));

export const isBooksCategory = (category?: Category) => nameOf(category) === 'books';
