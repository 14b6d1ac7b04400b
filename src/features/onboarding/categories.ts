import type { Item } from '@/core/types';

/** Display names of the categories that can be personalized. */
export const CATEGORIES = ['TV & Movies', 'Books', 'Podcasts'] as const;

const SCREENPLAY = ['TV & Movies', 'Screenplay', 'Shows', 'Movies'];
const isScreenplay = (category: string) => SCREENPLAY.includes(category);

/** Returns the display name of an item's category. Movies and shows share one. */
export const categoryOf = ({ categories }: Item) => {
  const first = categories?.[0] ?? '';
  return isScreenplay(first) ? 'TV & Movies' : first;
};

/** Returns the name of a category in requests for feeds and genres. */
export const servedName = (category: string) => (isScreenplay(category) ? 'Screenplay' : category);

/** Returns the names of a category in the request that unlocks it. */
export const unlockedNames = (category: string) => (isScreenplay(category) ? ['Movies', 'Shows'] : [category]);
