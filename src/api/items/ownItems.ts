import { runInAction } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { unlocks } from '@/records/items/unlocks';

/** Local data about the user's items. Makes no requests. */
export const ownItems = {
  hasItem: itemRecords.hasItem,
  getItem: itemRecords.getItem,
  cleanItem: identity.cleanItem,
  basicItemKey: identity.getItemKey,

  addItem(item: Item): Item {
    itemRecords.addItemToMap(item);
    return itemRecords.getItem(item) ?? item;
  },

  /** Call before a request. The returned `addItem` skips items that the user has changed since. */
  deferAddItem() {
    const isChanged = itemRecords.trackChanges();
    return (item: Item): Item => (isChanged(item) ? itemRecords.getItem(item)! : ownItems.addItem(item));
  },

  updateItem(item: Item): Item {
    return runInAction(() => Object.assign(itemRecords.getItem(item) ?? {}, item));
  },

  cacheAndNotifyItems(items?: Item[] | null) {
    if (Array.isArray(items)) itemRecords.batchAddItemsToMap(items);
  },

  countSavesByCategory: itemGroups.getSaveCountsByCategory,
  getMyBookmarkedItems: () => itemGroups.savedItems,
  getMyBookmarkedItemsFor: (category: string) => itemGroups.getItemsForCategoryAndAction(category, 'bookmarked'),
  getMyRecommendedItemsFor: itemGroups.getRecommendedItemsForCategory,
  getMyRecommendedItemsCountFor: unlocks.getMyRecommendedItemsCountFor,
  getMyStuffItemsForCategory: itemGroups.getMyStuffItemsForCategory,

  /** Returns the name of the event for changes to an item. */
  itemKey(item?: Item | null): string {
    if (!item) return '';
    const provider = (item.thirdPartyProvider || item._id || 'CUSTOM').replace(' ', '_');
    return [provider, item.thirdPartyId || item.createDate, item.categories?.[0] || 'Misc'].join('_');
  },

  interestIsUnlocked: unlocks.interestIsUnlocked,
  getMinimumRecForCategory: unlocks.getMinimumRecForCategory,
  hasMetMinimumRecCountForCategory: unlocks.hasMetMinimumRecCountForCategory,
};
