import { CategoryHelper } from '@/core/CategoryHelper';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import type { ItemEntry } from './ItemEntry';
import { itemShelves, type View } from './shelves';

export type Action = 'bookmarked' | 'inProgress' | 'doneIt' | 'recommended';
type DateOf = (item: Item) => string | null | undefined;

const MAIN_CATEGORIES = ['Screenplay', 'Books', 'Podcasts'];
const ACTIONS = ['bookmarked', 'inProgress', 'doneIt'] as const;

/**
 * Reads each date once: ten thousand items are sorted in milliseconds. Items without a date come last. Those of the
 * same date keep their places when one of them changes.
 */
function newestFirst(entries: ItemEntry[], dateOf: DateOf): Item[] {
  return entries
    .map((entry) => ({ entry, time: Date.parse(dateOf(entry.raw) ?? '') || 0 }))
    .sort((one, other) => other.time - one.time || (one.entry.key < other.entry.key ? -1 : 1))
    .map(({ entry }) => entry.record);
}

function query(view: View, parts: (string | number | undefined)[], dateOf: DateOf) {
  const key = parts.join('_');
  return itemShelves.keep(`${view} ${key}`, () => newestFirst(itemShelves.entries(view, key), dateOf));
}

/** Finished items go by the date that they were finished, others by their last change. */
const dateFor = (action: Action) => (action === 'doneIt' ? order.getActionDate : order.getUpdateDate);
const { format } = CategoryHelper;

/**
 * The user's lists, newest first. Films and shows are one category, whichever of its names is given. The same question
 * gets the same list until something in it changes; nobody may change that list.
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
    itemShelves.keep(`recommended ${format(category)}`, () => {
      const done = itemShelves.entries('itemsByCategoryAndAction', `${format(category)}_doneIt`);
      return newestFirst(
        done.filter(({ raw }) => raw.recommended),
        order.getActionDate,
      );
    }),

  getRecommendedItemsCountForCategory: (category: string) => itemGroups.getRecommendedItemsForCategory(category).length,

  /** Saved, then in progress, then finished. */
  getMyStuffItemsForCategory: (category: string): Item[] =>
    itemShelves.keep(`my stuff ${format(category)}`, () =>
      ACTIONS.flatMap((action) => itemGroups.getItemsForCategoryAndAction(category, action)),
    ),

  get savedItems(): Item[] {
    return itemShelves.keep('saved', () =>
      MAIN_CATEGORIES.flatMap((category) => itemGroups.getItemsForCategoryAndAction(category, 'bookmarked')),
    );
  },

  getSaveCountsByCategory() {
    const count = (category: string) => itemGroups.getItemsForCategoryAndAction(category, 'bookmarked').length;
    return { watch: count('Screenplay'), book: count('Books'), podcast: count('Podcasts') };
  },
};
