import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import type { ItemState } from '../cards/categories';

export interface MasterRows {
  rows: readonly Item[];
  /** Counts how often they were put in another order: each begins at its top. */
  turn: number;
}

/**
 * The rows of one of the user's lists. One that moves on, or is taken out, stays in its place, where that can be undone,
 * until something new comes in or the list is filtered or sorted anew. Its callers must observe.
 */
export function useMasterList(category: string, itemState: ItemState): MasterRows {
  const { itemStore, savesFilterStore: store } = useStores();

  // Filters are for one list and one visit. Another list may have been opened over this one.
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

  const source = itemStore.getItemsForCategoryAndAction(category, itemState);
  const { activeItemFilters, activeSort, sortDirection, hasAppliedFilters } = store;
  const order = { category, itemState, activeItemFilters, activeSort, sortDirection };
  const take = () => ({
    order,
    count: source.length,
    rows: store.applySortToItems(hasAppliedFilters ? store.filteredItems : source, itemState),
  });

  const [shown, setShown] = useState(() => ({ ...take(), turn: 0 }));
  const isAsked = Object.entries(order).some(([name, value]) => shown.order[name as keyof typeof order] !== value);
  if (isAsked || source.length > shown.count) setShown({ ...take(), turn: shown.turn + Number(isAsked) });
  else if (source.length < shown.count) {
    // What the service has refused to take in was never here.
    setShown({ ...shown, count: source.length, rows: shown.rows.filter(itemStore.hasItem) });
  }
  return shown;
}
