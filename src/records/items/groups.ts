import { CategoryHelper } from '@/core/CategoryHelper';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import type { ItemEntry } from './ItemEntry';
import { itemRecords } from './records';
import { itemShelves, type View } from './shelves';

export type Action = 'bookmarked' | 'inProgress' | 'doneIt' | 'recommended';
type DateOf = (item: Item) => string | null | undefined;

const MAIN_CATEGORIES = ['Screenplay', 'Books', 'Podcasts'];
const ACTIONS = ['bookmarked', 'inProgress', 'doneIt'] as const;

/**
 * Parses each date once, so that sorting 10,000 items takes milliseconds. Undated items come last; ties are sorted by
 * key, which keeps their order stable.
 */
function newestFirst(entries: ItemEntry[], dateOf: DateOf): Item[] {
  return entries
    .map((entry) => ({ entry, time: Date.parse(dateOf(entry.raw) ?? '') || 0 }))
    .sort((one, other) => other.time - one.time || (one.entry.key < other.entry.key ? -1 : 1))
    .map(({ entry }) => entry.record);
}

function query(view: View, parts: (string | number | undefined)[], dateOf: DateOf) {
  const key = parts.join('_');
  return itemShelves.memoize(`${view} ${key}`, () => newestFirst(itemShelves.entries(view, key), dateOf));
}

const dateFor = (action: Action) => (action === 'doneIt' ? order.getActionDate : order.getUpdateDate);
const { format } = CategoryHelper;

/**
 * The user's items by category, state, rating and year, newest first. Movies and shows are one category. Results are
 * memoized and shared: don't modify them.
 */
export const itemGroups = {
  getItemsForCategory: (category: string) => query('itemsByCategory', [format(category)], order.getCreationDate),

  getItemsForCategoryAndAction: (category: string, action: Action) =>
    query('itemsByCategoryAndAction', [format(category), action], dateFor(action)),

  getItemsForCategoryAndRating: (category: string, rating: number | 'unrated') =>
    query('itemsByCategoryAndRating', [format(category), rating], order.getCreationDate),

  getItemsForCategoryAndActionAndRating: (category: string, action: Action, rating: number | 'unrated') =>
    query('itemsByCategoryAndActionAndRating', [format(category), action, rating], dateFor(action)),

  getItemsForCategoryAndActionYear: (category: string, year: number | string) =>
    query('itemsByCategoryAndActionDate', [format(category), year], order.getCreationDate),

  getItemsForCategoryAndActionAndActionYear: (category: string, action: Action, year: number | string) =>
    query('itemsByCategoryAndActionAndActionDate', [format(category), action, year], dateFor(action)),

  getRecommendedItemsForCategory: (category: string): Item[] =>
    itemShelves.memoize(`recommended ${format(category)}`, () => {
      const done = itemShelves.entries('itemsByCategoryAndAction', `${format(category)}_doneIt`);
      return newestFirst(
        done.filter(({ raw }) => raw.recommended),
        order.getActionDate,
      );
    }),

  getRecommendedItemsCountForCategory: (category: string) => itemGroups.getRecommendedItemsForCategory(category).length,

  /** Counts recommendations in all categories, including titles that were only picked to unlock a category. */
  countRecommended: () => Array.from(itemRecords.itemsMap.values()).filter(({ recommended }) => recommended).length,

  getMyStuffItemsForCategory: (category: string): Item[] =>
    itemShelves.memoize(`my stuff ${format(category)}`, () =>
      ACTIONS.flatMap((action) => itemGroups.getItemsForCategoryAndAction(category, action)),
    ),

  get savedItems(): Item[] {
    return itemShelves.memoize('saved', () =>
      MAIN_CATEGORIES.flatMap((category) => itemGroups.getItemsForCategoryAndAction(category, 'bookmarked')),
    );
  },

  getSaveCountsByCategory() {
    const count = (category: string) => itemGroups.getItemsForCategoryAndAction(category, 'bookmarked').length;
    return { watch: count('Screenplay'), book: count('Books'), podcast: count('Podcasts') };
  },
};
