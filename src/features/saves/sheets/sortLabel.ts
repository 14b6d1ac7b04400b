import type { SortOption } from '../SavesFilterStore';

const DONE: Readonly<Record<string, string>> = { Books: 'Date read', Podcasts: 'Date listened' };

/** Returns the label of a sort option. In lists of finished items, the date has its own label, such as "Date read". */
export const sortLabel = ({ title, sortByField }: SortOption, category = '', itemState?: string) =>
  itemState === 'doneIt' && sortByField === 'actionDate' ? (DONE[category] ?? 'Date watched') : title;
