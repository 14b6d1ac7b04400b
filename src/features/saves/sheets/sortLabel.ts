import type { SortOption } from '../SavesFilterStore';

const DONE: Readonly<Record<string, string>> = { Books: 'Date read', Podcasts: 'Date listened' };

/** What a sort option is called: finished things have a date of their own. */
export const sortLabel = ({ title, sortByField }: SortOption, category = '', itemState?: string) =>
  itemState === 'doneIt' && sortByField === 'actionDate' ? (DONE[category] ?? 'Date watched') : title;
