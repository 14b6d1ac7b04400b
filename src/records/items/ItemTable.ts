import { action, makeObservable, observable } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { Entry } from '../Entry';
import type { Refetch } from '../refetch';
import { ItemEntry } from './ItemEntry';
import { itemShelves } from './shelves';

export const isActedOn = (item?: Item | null) => Boolean(item?.doneIt || item?.bookmarked || item?.inProgress);

/** Items by key. The map is never replaced, and a record keeps its identity for as long as its key exists. */
export class ItemTable {
  readonly itemsMap = observable.map<string, Item>({}, { deep: false });
  protected readonly entries = new Map<string, ItemEntry>();
  /** Called when the results of a search in the user's items may have changed. */
  onSearchChange: () => void = () => {};
  /** Fetches recent changes when the outcome of a change is unknown. */
  refetch?: Refetch<Item>;
  /** Loads the user's items that aren't in memory yet. */
  loadAll: () => Promise<void> = async () => {};
  /** One function for all entries, because there can be thousands of them. */
  private readonly currentRefetch = () => this.refetch;
  /** Reads an item from the device cache. Only needed until all items are loaded. */
  protected lookUp: ((key: string) => Item | null) | null = null;

  constructor() {
    makeObservable(this, { removeFromLists: action, removeEntry: action });
  }

  /** Items that the user has saved, started or finished, in insertion order. */
  get items(): readonly Item[] {
    return itemShelves.memoize('items', () => {
      const listed = new Set(itemShelves.entries());
      return Array.from(this.entries.values())
        .filter((entry) => listed.has(entry))
        .map((entry) => entry.record);
    });
  }

  hasItem = (item?: Item | null) => !!item && !!this.find(identity.getItemKey(item));

  /**
   * Returns the user's record of an item. If there is none, returns a copy of `item` without personal data, such as
   * another user's rating.
   */
  getItem = (item?: Item | null) => (item ? (this.find(identity.getItemKey(item)) ?? identity.newToUser(item)) : null);

  entryFor(item: Item): ItemEntry {
    const key = identity.getItemKey(item);
    return this.entryOf(key) ?? this.add(key, identity.newToUser(item), false);
  }

  /** Call before a request. The returned function checks whether the user has changed an item since. */
  trackChanges = () => {
    const since = Entry.changeCount;
    return (item: Item) => (this.entryOf(identity.getItemKey(item))?.changedAt ?? 0) > since;
  };

  /** Removes an item from My Stuff until the user acts on it again. */
  removeFromLists(entry: ItemEntry) {
    itemShelves.remove(entry);
    this.refreshSearch();
  }

  removeEntry(entry: ItemEntry) {
    if (this.entries.get(entry.key) !== entry) return;
    itemShelves.remove(entry);
    this.entries.delete(entry.key);
    this.itemsMap.delete(entry.key);
  }

  protected entryOf(key: string): ItemEntry | undefined {
    const entry = this.entries.get(key);
    const cached = entry ? null : this.lookUp?.(key);
    return cached ? this.add(key, { ...cached }) : entry;
  }

  protected add(key: string, raw: Item, isOwn = true) {
    const entry = new ItemEntry(key, raw, isOwn, this.publish, this.currentRefetch);
    this.entries.set(key, entry);
    return entry;
  }

  protected publish = (entry: ItemEntry) => {
    // Ignore a record from the previous session that a component still holds.
    if (this.entries.get(entry.key) !== entry) return;
    if (!this.itemsMap.has(entry.key)) this.itemsMap.set(entry.key, entry.record);
    if (isActedOn(entry.raw)) itemShelves.place(entry);
    else if (entry.shelf) itemShelves.remove(entry);
  };

  protected refreshSearch() {
    this.onSearchChange();
  }

  /** Looks an item up without adding it to `itemsMap`, because this runs while components render. */
  private find(key: string): Item | undefined {
    const shown = this.itemsMap.get(key);
    if (shown || !this.lookUp) return shown;
    const entry = this.entryOf(key);
    return entry?.isOwn ? entry.record : undefined;
  }
}
