import type { ItemCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';

const GAP = '  ';
const ON_SCREEN = ['Movies', 'Shows', 'Screenplay'];
const yearOf = (date?: string) => date?.split('-')[0] ?? '';

/** Returns the parts of the line below the title, such as "Movie 1972 R" or "Book by Jane Austen 1815". */
export function factsOf({ categories, releaseDate, contentRating, subcategories, publishedDate }: ItemCard) {
  const category = categories?.[0] ?? '';
  const kind: string = Constants.DISPLAY_CROSS_CATEGORY[category] ?? '';
  const facts = ON_SCREEN.includes(category) ? [yearOf(releaseDate), contentRating].filter(Boolean) : [];
  return {
    facts: [kind, ...facts].join(GAP),
    author: category.toLowerCase() === 'books' ? subcategories?.[0] : undefined,
    published: GAP + yearOf(publishedDate),
  };
}
