import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import type { ItemState } from '../cards/categories';

interface MasterRows {
  rows: readonly Item[];
  /** Increases when the filters or the sort order change, so that the list returns to the top. */
  turn: number;
}

/**
 * Returns the rows of the list for a category and state. Items that leave the list stay visible, so that the user can
 * undo the change, until an item is added or the user filters or sorts the list. Call it in an `observer`.
 */
export function useMasterList(category: string, itemState: ItemState): MasterRows {
  const { savesFilterStore: store } = useStores();

  // Reset the filters unless they belong to this list. Another list that was opened on top may have replaced them.
  useFocusEffect(
    useCallback(() => {
      if (store.isFor(category, itemState)) return;
      store.resetFilterState();
      store.assembleItemFiltersForCategory(category, itemState);
    }, [store, category, itemState]),
  );
  useEffect(
    () => () => {
      if (store.isFor(category, itemState)) store.resetFilterState();
    },
    [store, category, itemState],
  );

  const source = itemGroups.getItemsForCategoryAndAction(category, itemState);
  const { activeItemFilters, activeSort, sortDirection, hasAppliedFilters } = store;
  const order = { category, itemState, activeItemFilters, activeSort, sortDirection };
  const readRows = () => ({
    order,
    count: source.length,
    listed: new Set(source),
    rows: store.applySortToItems(hasAppliedFilters ? store.filteredItems : source, itemState),
  });

  const [shown, setShown] = useState(() => ({ ...readRows(), turn: 0 }));
  const hasNewOrder = Object.entries(order).some(([name, value]) => shown.order[name as keyof typeof order] !== value);
  const hasNewItem = source.some((item) => !shown.listed.has(item));
  if (hasNewOrder || hasNewItem) setShown({ ...readRows(), turn: shown.turn + Number(hasNewOrder) });
  else if (source.length !== shown.count) {
    // Remove items that the user no longer has, for example because the server rejected them.
    setShown({ ...shown, count: source.length, rows: shown.rows.filter(itemRecords.hasItem) });
  }
  return shown;
}
