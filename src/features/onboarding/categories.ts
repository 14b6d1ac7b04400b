import type { Item } from '@/core/types';

/** What can be personalised, under the names that users read. */
export const CATEGORIES = ['TV & Movies', 'Books', 'Podcasts'] as const;

const SCREENPLAY = ['TV & Movies', 'Screenplay', 'Shows', 'Movies'];
const isScreenplay = (category: string) => SCREENPLAY.includes(category);

/** Films and shows are one category to the user. */
export const categoryOf = ({ categories }: Item) => {
  const first = categories?.[0] ?? '';
  return isScreenplay(first) ? 'TV & Movies' : first;
};

/** The name of its feeds and genres at the service. */
export const servedName = (category: string) => (isScreenplay(category) ? 'Screenplay' : category);

/** What the service unlocks for it. */
export const unlockedNames = (category: string) => (isScreenplay(category) ? ['Movies', 'Shows'] : [category]);
