import { action, makeObservable, observable } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

/**
 * The signed-in user's items by key. The map stays the same for the life of the process and is changed in place;
 * a record is replaced, never written into.
 */
class ItemRecords {
  readonly itemsMap = observable.map<string, Item>({}, { deep: false });
  /** The first items are there. */
  initialItemsLoaded = false;
  /** Every item of the user is in the map. */
  allItemsLoaded = false;

  constructor() {
    makeObservable(this, {
      initialItemsLoaded: observable,
      allItemsLoaded: observable,
      addItemToMap: action,
      batchAddItemsToMap: action,
      populateItemMap: action,
      markLoaded: action,
      reset: action,
    });
  }

  /** Takes in an item as the server sent it. The first creation date stays, and so does a rating that it lacks. */
  addItemToMap(item: Item) {
    const key = identity.getItemKey(item);
    const known = this.itemsMap.get(key);
    const merged = { ...known, ...item };
    if (known) {
      merged.createDate = known.createDate;
      merged.rating = item.rating ?? known.rating;
    }
    this.itemsMap.set(key, merged);
  }

  batchAddItemsToMap(items: Item[]) {
    for (const item of items) this.addItemToMap(item);
  }

  /** Replaces everything by the user's full list. */
  populateItemMap(items: Item[]) {
    this.itemsMap.replace(items.map((item) => [identity.getItemKey(item), { ...item }]));
    this.markLoaded({ all: true });
  }

  markLoaded({ initial = this.initialItemsLoaded, all = this.allItemsLoaded }) {
    this.initialItemsLoaded = initial;
    this.allItemsLoaded = all;
  }

  hasItem = (item?: Item | null) => !!item && this.itemsMap.has(identity.getItemKey(item));

  /** The user's record of an item, or the item without anybody's marks. */
  getItem = (item?: Item | null) =>
    item ? (this.itemsMap.get(identity.getItemKey(item)) ?? identity.cleanItem(item)) : null;

  reset() {
    this.itemsMap.clear();
    this.markLoaded({ initial: false, all: false });
  }
}

export const itemRecords = new ItemRecords();
