import { Constants } from '@/core/Constants';

/** The categories of My Stuff, as its tabs show them. */
export const SavesConfig = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

export type SavesCategory = (typeof SavesConfig)[number];

/** The user's lists of each category, by what they did with the items; their names stand in `ItemStates`. */
export const STATES = ['bookmarked', 'inProgress', 'doneIt'] as const;
export type ItemState = (typeof STATES)[number];

/** "Add a book". */
export const addTitle = (category: string) =>
  `Add a ${Constants.SINGULAR_CATEGORY[category]?.toLowerCase() ?? 'title'}`;
