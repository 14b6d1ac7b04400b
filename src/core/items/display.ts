import type { Item } from '../types';

const proportions: Record<string, { width: number; height: number }> = {
  Shows: { width: 342, height: 513 },
  Movies: { width: 342, height: 513 },
  Books: { width: 128, height: 198 },
};

const listOf = (value?: string[]) => (Array.isArray(value) ? value : []);

const isBook = (item: Item) => listOf(item.categories)[0] === 'Books';
const getBookAuthors = (item: Item) => (isBook(item) ? [...listOf(item.subcategories)] : []);

function getDisplayCategory(item: Item) {
  const category = listOf(item.categories)[0] ?? '';
  return category === 'Shows' ? 'TV Shows' : category;
}

/** Returns up to two genres. Uses a book's tags, because the subcategories of books are their authors' names. */
const getDisplaySubcategories = (item: Item, separator?: string) =>
  listOf(isBook(item) ? item.tags : item.subcategories)
    .slice(0, 2)
    .join(separator || ', ');

export const display = {
  getDisplayCategory,
  getDisplaySubcategories,
  getDisplayDescription: (item: Item) =>
    [getDisplayCategory(item), getDisplaySubcategories(item)].filter(Boolean).join(' | '),
  getBookAuthors,
  getDisplayAuthor: (item: Item) => getBookAuthors(item)[0] ?? '',
  getDisplayAddress: (item?: Item | null) => item?.address ?? '',
  getScreenplayDetails: (item: Item) => item.contentRating ?? '',

  getDefaultImageDimensions(category: string, { width }: { width: number }) {
    const known = proportions[category];
    return { width, height: known ? (width * known.height) / known.width : width };
  },
};
