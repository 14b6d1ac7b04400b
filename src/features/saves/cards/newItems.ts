import { untracked } from 'mobx';
import { isNewImport } from '@/core/items/isNewImport';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import type { ItemState } from './categories';

/**
 * Returns the number of new items in a list: the imported ones or, if there are none, those that the user added on the
 * Today tab. Once the user has opened the list, they no longer count as new.
 */
export function countNew(items: readonly Item[], state: ItemState, itemStore: ItemStore) {
  // Untracked, because observing thousands of items is slow. Observers still update when an item is added, because
  // `items` is then a new array.
  const count = (isNew: (item: Item) => unknown) => untracked(() => items.filter(isNew).length);
  const imported = itemStore.canShowImportPipForMasterLists(state) ? count(isNewImport) : 0;
  if (imported) return imported;
  if (!itemStore.shouldShowTodayPipForMasterLists(state) || !itemStore.canShowTodayPipForMasterLists(state)) return 0;
  return count(itemStore.isNewFromToday);
}
