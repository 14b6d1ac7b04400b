import { CategoryHelper } from '../CategoryHelper';
import type { Item } from '../types';

const time = (date?: string | null) => (date ? Date.parse(date) : Number.NaN);
/** Puts items without a valid date last. */
const newestFirst = (dateOf: (item: Item) => string | null | undefined) => (one: Item, other: Item) =>
  (time(dateOf(other)) || 0) - (time(dateOf(one)) || 0);

const getCreationDate = (item: Item) => item.myStuffCreateDate || item.createDate;
const getUpdateDate = (item: Item) => item.myStuffLastUpdateDate || item.createDate;
const getActionDate = (item: Item) => item.doneItDate || item.myStuffLastUpdateDate || item.createDate;

const actionOf = (item: Item) =>
  (['doneIt', 'inProgress', 'bookmarked', 'recommended'] as const).find((action) => item[action]) ?? '';

interface Grouping {
  category?: boolean;
  action?: boolean;
  rating?: boolean;
  actionYear?: boolean;
}

/** The sort functions sort in place. */
export const order = {
  getCreationDate,
  getUpdateDate,
  getActionDate,
  sortItemsByCreation: (items: Item[]) => items.sort(newestFirst(getCreationDate)),
  sortItemsByLastUpdate: (items: Item[]) => items.sort(newestFirst(getUpdateDate)),
  sortItemsByActionDate: (items: Item[]) => items.sort(newestFirst(getActionDate)),

  /** Returns a function that creates an item's group key, such as "Screenplay_doneIt_5". */
  getGroupingFunction:
    ({ category, action, rating, actionYear }: Grouping) =>
    (item: Item) =>
      [
        category ? (CategoryHelper.format(item.categories) ?? '') : '',
        ...(action ? [actionOf(item)] : []),
        ...(rating ? [typeof item.rating === 'number' ? item.rating : 'unrated'] : []),
        ...(actionYear ? [new Date(time(getActionDate(item))).getFullYear()] : []),
      ].join('_'),
};
