import { untracked } from 'mobx';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import type { ItemState } from './categories';

/** What has come into a list by itself, so that the list and these items are marked as new. */
export interface NewItems {
  /** From the user's library elsewhere. */
  imported: number;
  /** From a card on Today. */
  today: number;
}

/** Untracked: with thousands of items each would be watched. A new one makes another list. */
export const countNew = (items: readonly Item[], { pipItemsFromToday }: ItemStore): NewItems =>
  untracked(() => ({
    imported: items.filter(({ migratedFrom }) => migratedFrom).length,
    today: pipItemsFromToday.size
      ? items.filter(({ thirdPartyId }) => pipItemsFromToday.get(String(thirdPartyId))).length
      : 0,
  }));

/** Whether Today has filled the list since the user last saw it. */
export const isNewFromToday = (itemStore: ItemStore, state: ItemState) =>
  itemStore.shouldShowTodayPipForMasterLists(state) && itemStore.canShowTodayPipForMasterLists(state);
