import { untracked } from 'mobx';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import type { ItemState } from './categories';

/**
 * Returns how many items in a list are new: imported ones, if the user hasn't opened the list since the last import, or
 * else those added from Today. The markers are stored per state, not per category, so a marked list may contain no new
 * items.
 */
export function countNew(items: readonly Item[], state: ItemState, itemStore: ItemStore) {
  // Untracked, because observing thousands of items is slow. A new item changes the array anyway.
  const count = (isNew: (item: Item) => unknown) => untracked(() => items.filter(isNew).length);
  const imported = itemStore.canShowImportPipForMasterLists(state) ? count(({ migratedFrom }) => migratedFrom) : 0;
  if (imported) return imported;
  if (!itemStore.shouldShowTodayPipForMasterLists(state) || !itemStore.canShowTodayPipForMasterLists(state)) return 0;
  return count(itemStore.isNewFromToday);
}
