import { action, makeObservable, observable } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import type { LookAgain } from '../lookAgain';
import { ItemEntry } from './ItemEntry';
import { itemShelves } from './shelves';

export const isActedOn = (item?: Item | null) => Boolean(item?.doneIt || item?.bookmarked || item?.inProgress);

/**
 * Items by key. The map stays the same for the life of the process and is changed in place; an item's record stays the
 * same object as long as its key is there.
 */
export class ItemTable {
  readonly itemsMap = observable.map<string, Item>({}, { deep: false });
  protected readonly entries = new Map<string, ItemEntry>();
  /** Hears when a search through the items would find others. */
  onSearchChange: () => void = () => {};
  /** Asks the service for what has changed, when nobody knows what has become of a change. */
  look?: LookAgain<Item>;
  /** One for all entries, of which there are thousands. */
  private readonly currentLook = () => this.look;
  /** Finds an item on the device while not all of them are in the map. */
  protected lookUp: ((key: string) => Item | null) | null = null;

  constructor() {
    makeObservable(this, { takeOut: action, forget: action });
  }

  /** What stands, or stood, in one of the user's lists, in the order in which it came. */
  get items(): readonly Item[] {
    return itemShelves.keep('items', () => {
      const listed = new Set(itemShelves.entries());
      return Array.from(this.entries.values())
        .filter((entry) => listed.has(entry))
        .map((entry) => entry.record);
    });
  }

  hasItem = (item?: Item | null) => !!item && !!this.find(identity.getItemKey(item));

  /** The user's record of an item, or the item without anybody's marks. */
  getItem = (item?: Item | null) => (item ? (this.find(identity.getItemKey(item)) ?? identity.cleanItem(item)) : null);

  /** The entry of an item, made when there is none. */
  entryFor(item: Item): ItemEntry {
    const key = identity.getItemKey(item);
    return this.entryOf(key) ?? this.add(key, identity.cleanItem(item), false);
  }

  /** Takes an item out of the user's lists. It comes back when they act on it again. */
  takeOut(entry: ItemEntry) {
    itemShelves.remove(entry);
    this.refreshSearch();
  }

  forget(entry: ItemEntry) {
    if (this.entries.get(entry.key) !== entry) return;
    itemShelves.remove(entry);
    this.entries.delete(entry.key);
    this.itemsMap.delete(entry.key);
  }

  protected entryOf(key: string): ItemEntry | undefined {
    const entry = this.entries.get(key);
    const kept = entry ? null : this.lookUp?.(key);
    return kept ? this.add(key, { ...kept }) : entry;
  }

  protected add(key: string, raw: Item, isOwn = true) {
    const entry = new ItemEntry(key, raw, isOwn, this.show, this.currentLook);
    this.entries.set(key, entry);
    return entry;
  }

  /** Puts an item, or its change, where observers see it. */
  protected show = (entry: ItemEntry) => {
    // Somebody may still hold a record of the session before.
    if (this.entries.get(entry.key) !== entry) return;
    if (!this.itemsMap.has(entry.key)) this.itemsMap.set(entry.key, entry.record);
    if (entry.shelf || isActedOn(entry.raw)) itemShelves.file(entry);
  };

  protected refreshSearch() {
    this.onSearchChange();
  }

  /** Looking an item up leaves the map as it is: others may be drawing it. */
  private find(key: string): Item | undefined {
    const shown = this.itemsMap.get(key);
    if (shown || !this.lookUp) return shown;
    const entry = this.entryOf(key);
    return entry?.isOwn ? entry.record : undefined;
  }
}
