import { untracked } from 'mobx';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import type { ItemState } from './categories';

/**
 * Returns how many items in a list are new: the imported ones until the user has opened the list or, if there are none,
 * those added from Today. May return 0 even if the list is marked as new, because the marks are stored per state, not
 * per category.
 */
export function countNew(items: readonly Item[], state: ItemState, itemStore: ItemStore) {
  // Untracked, because observing thousands of items is slow. Observers still update when an item is added, because
  // `items` is then a new array.
  const count = (isNew: (item: Item) => unknown) => untracked(() => items.filter(isNew).length);
  const imported = itemStore.canShowImportPipForMasterLists(state) ? count(({ migratedFrom }) => migratedFrom) : 0;
  if (imported) return imported;
  if (!itemStore.shouldShowTodayPipForMasterLists(state) || !itemStore.canShowTodayPipForMasterLists(state)) return 0;
  return count(itemStore.isNewFromToday);
}
