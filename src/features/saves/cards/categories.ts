import { Constants } from '@/core/Constants';

/** The tabs in My Stuff. */
export const SavesConfig = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

/** The possible states of an item. Each has its own list in My Stuff. `ItemStates` contains their display names. */
export const STATES = ['bookmarked', 'inProgress', 'doneIt'] as const;
export type ItemState = (typeof STATES)[number];

/** Returns a label such as "Add a book". */
export const addTitle = (category: string) =>
  `Add a ${Constants.SINGULAR_CATEGORY[category]?.toLowerCase() ?? 'title'}`;

/** Returns a label such as "5 Books" or "1 Book". */
export const countTitles = (count: number, category: string) =>
  `${count} ${(count === 1 && Constants.SINGULAR_CATEGORY[category]) || category}`.trim();
