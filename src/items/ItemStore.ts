import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/app/stores/RootStore';
import { loading } from './store/loading';
import { itemRecords } from './store/records';

/** The user's items: what they are, and how they load. */
export class ItemStore {
  rootStore: RootStore | null = null;

  constructor() {
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  get itemsMap() {
    return itemRecords.itemsMap;
  }
  get initialItemsLoaded() {
    return itemRecords.initialItemsLoaded;
  }
  get allItemsLoaded() {
    return itemRecords.allItemsLoaded;
  }

  hasItem = itemRecords.hasItem;
  getItem = itemRecords.getItem;
  initialize = loading.initialize;
  fetchAllUserItems = loading.fetchAllUserItems;
  addItemToMap = itemRecords.addItemToMap.bind(itemRecords);
  batchAddItemsToMap = itemRecords.batchAddItemsToMap.bind(itemRecords);
  populateItemMap = itemRecords.populateItemMap.bind(itemRecords);
  reset = itemRecords.reset.bind(itemRecords);
}

export const globalItemStore = new ItemStore();
