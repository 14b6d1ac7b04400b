import type { Item } from '@/core/types';

/** Display names of the categories that can be personalized. */
export const CATEGORIES = ['TV & Movies', 'Books', 'Podcasts'] as const;

const SCREENPLAY = ['TV & Movies', 'Screenplay', 'Shows', 'Movies'];
const isScreenplay = (category: string) => SCREENPLAY.includes(category);

/** Returns the display name of an item's category, which is "TV & Movies" for both movies and shows. */
export const categoryOf = ({ categories }: Item) => {
  const first = categories?.[0] ?? '';
  return isScreenplay(first) ? 'TV & Movies' : first;
};

/** Returns the category name that requests for feeds and genres use. */
export const servedName = (category: string) => (isScreenplay(category) ? 'Screenplay' : category);

/** Returns the category names that the unlock request uses. */
export const unlockedNames = (category: string) => (isScreenplay(category) ? ['Movies', 'Shows'] : [category]);
