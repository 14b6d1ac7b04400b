import type { Item } from '@/core/types';

/** The categories that can be personalized, by their names on screen. */
export const CATEGORIES = ['TV & Movies', 'Books', 'Podcasts'] as const;

const SCREENPLAY = ['TV & Movies', 'Screenplay', 'Shows', 'Movies'];
const isScreenplay = (category: string) => SCREENPLAY.includes(category);

/** Returns the item's category as named on screen, where movies and shows share one. */
export const categoryOf = ({ categories }: Item) => {
  const first = categories?.[0] ?? '';
  return isScreenplay(first) ? 'TV & Movies' : first;
};

/** The category's name in the server's feeds and genres. */
export const servedName = (category: string) => (isScreenplay(category) ? 'Screenplay' : category);

/** The category's names in the request that unlocks it. */
export const unlockedNames = (category: string) => (isScreenplay(category) ? ['Movies', 'Shows'] : [category]);
