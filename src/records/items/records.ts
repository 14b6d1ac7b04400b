import { action, makeObservable, observable } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { isActedOn, ItemTable } from './ItemTable';
import { itemShelves } from './shelves';

/** Whether the user has said anything with the item that others may see. */
const hasPost = (item: Item) =>
  isActedOn(item) ||
  !!(item.recommended || item.disliked || item.rating || (item.latestInsight && !item.latestInsight.archived));

const allEmpty = (item: Item): Item => Object.fromEntries(Object.keys(item).map((name) => [name, undefined]));

/** The signed-in user's items, and how they change when something comes from the server or from the device. */
class ItemRecords extends ItemTable {
  /** The first items are there. */
  initialItemsLoaded = false;
  /** Every item of the user is in the map. */
  allItemsLoaded = false;
  /** Hears of every record that the user's own writes have changed. */
  onOwnChange: (item: Item) => void = () => {};

  constructor() {
    super();
    makeObservable(this, {
      initialItemsLoaded: observable,
      allItemsLoaded: observable,
      addItemToMap: action,
      batchAddItemsToMap: action,
      refreshItems: action,
      addCachedItems: action,
      populateItemMap: action,
      markLoaded: action,
      reset: action,
    });
  }

  /** Takes in an item as the server sent it. The first creation date stays, and so does a rating that it lacks. */
  addItemToMap(item: Item, notify = true) {
    const clean = (copy: Item, known: Item) => {
      // It may have been taken back on another device: without the new date the next fetch will tell.
      if (known.rating && !copy.rating) delete copy.lastUpdateDate;
      return identity.cleanItemBeforeMerge(copy);
    };
    this.onOwnChange(this.merge(item, clean).known);
    if (notify) this.refreshSearch();
  }

  batchAddItemsToMap(items: Item[]) {
    for (const item of items) this.addItemToMap(item, false);
    this.refreshSearch();
  }

  /**
   * Takes in whole records. A newer one than ours also tells that the user has taken their rating back; others were on
   * their way while the user changed the item.
   */
  refreshItems(items: Item[]) {
    for (const item of items) {
      const held = this.entryOf(identity.getItemKey(item))?.known.lastUpdateDate;
      if (!held || !item.lastUpdateDate || item.lastUpdateDate > held) this.merge(item, identity.cleanFetchedItem);
    }
    this.refreshSearch();
  }

  /** Takes over what the device has kept, except where something newer is there already. */
  addCachedItems(items: Item[]) {
    for (const item of items) {
      const key = identity.getItemKey(item);
      if (!this.itemsMap.has(key)) this.show(this.entries.get(key) ?? this.add(key, { ...item }));
    }
  }

  /** Replaces everything by the user's full list. What has yet to reach the server stays. */
  populateItemMap(items: Item[]) {
    const gone = new Set(this.entries.keys());
    for (const item of items) {
      const key = identity.getItemKey(item);
      const entry = this.entries.get(key);
      if (entry) entry.hear({ ...allEmpty(entry.known), ...item });
      this.show(entry ?? this.add(key, { ...item }));
      gone.delete(key);
    }
    for (const key of gone) {
      const entry = this.entries.get(key)!;
      if (!entry.isWaiting) this.forget(entry);
    }
    this.markLoaded({ all: true });
  }

  /** Until all items are there, single ones are looked up like this. */
  lookUpWith(lookUp: (key: string) => Item | null) {
    this.lookUp = lookUp;
  }

  markLoaded({ initial = this.initialItemsLoaded, all = this.allItemsLoaded }) {
    if (all && !this.allItemsLoaded) this.lookUp = null;
    this.initialItemsLoaded = initial;
    this.allItemsLoaded = all;
    if (all) this.refreshSearch();
  }

  reset() {
    this.entries.clear();
    this.itemsMap.clear();
    itemShelves.clear();
    this.lookUp = null;
    this.markLoaded({ initial: false, all: false });
    this.refreshSearch();
  }

  private merge(item: Item, clean: (copy: Item, known: Item) => Item) {
    const key = identity.getItemKey(item);
    const entry = this.entryOf(key) ?? this.add(key, {}, false);
    const fields = entry.isOwn ? clean({ ...item }, entry.known) : { ...item };
    // A deleted post is there again once the user has posted anew.
    if (entry.known._internalDeleted && hasPost(item)) fields._internalDeleted = false;
    entry.isOwn = true;
    entry.hear(fields);
    this.show(entry);
    return entry;
  }
}

export const itemRecords = new ItemRecords();
