import type { SortOption } from '../SavesFilterStore';

const DONE: Readonly<Record<string, string>> = { Books: 'Date read', Podcasts: 'Date listened' };

/** Returns the label of a sort option. Lists of finished items have their own word for the date. */
export const sortLabel = ({ title, sortByField }: SortOption, category = '', itemState?: string) =>
  itemState === 'doneIt' && sortByField === 'actionDate' ? (DONE[category] ?? 'Date watched') : title;
