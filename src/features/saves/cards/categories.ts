import { Constants } from '@/core/Constants';

/** The tabs of My Stuff. */
export const SavesConfig = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

/** The item states, each of which has a list. Their display names are in `ItemStates`. */
export const STATES = ['bookmarked', 'inProgress', 'doneIt'] as const;
export type ItemState = (typeof STATES)[number];

/** "Add a book". */
export const addTitle = (category: string) =>
  `Add a ${Constants.SINGULAR_CATEGORY[category]?.toLowerCase() ?? 'title'}`;

/** "5 Books", "1 Book". */
export const countTitles = (count: number, category: string) =>
  `${count} ${(count === 1 && Constants.SINGULAR_CATEGORY[category]) || category}`.trim();
