import { untracked } from 'mobx';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import type { ItemState } from './categories';

/**
 * How many items have come into a list by themselves since the user last opened it: from their library elsewhere, else
 * from a card on Today. The marks are for a state, whatever the category, so a list may have one and hold nothing new.
 */
export function countNew(items: readonly Item[], state: ItemState, itemStore: ItemStore) {
  // Untracked: with thousands of items each would be watched. A new one makes another list.
  const count = (isNew: (item: Item) => unknown) => untracked(() => items.filter(isNew).length);
  const imported = itemStore.canShowImportPipForMasterLists(state) ? count(({ migratedFrom }) => migratedFrom) : 0;
  if (imported) return imported;
  if (!itemStore.shouldShowTodayPipForMasterLists(state) || !itemStore.canShowTodayPipForMasterLists(state)) return 0;
  const marked = new Map(itemStore.pipItemsFromToday);
  return count(({ thirdPartyId }) => marked.get(String(thirdPartyId)));
}
