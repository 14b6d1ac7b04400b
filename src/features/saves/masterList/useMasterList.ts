import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import type { ItemState } from '../cards/categories';

/**
 * The rows of one of the user's lists. One that moves on, or is taken out, stays in its place, where that can be undone,
 * until something new comes in or the list is filtered or sorted anew. Its callers must observe.
 */
export function useMasterList(category: string, itemState: ItemState): readonly Item[] {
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

  const [shown, setShown] = useState(take);
  const isAsked = Object.entries(order).some(([name, value]) => shown.order[name as keyof typeof order] !== value);
  if (isAsked || source.length > shown.count) setShown(take());
  else if (source.length < shown.count) setShown({ ...shown, count: source.length });
  return shown.rows;
}
