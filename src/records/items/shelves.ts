import { computed, createAtom, type IComputedValue } from 'mobx';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import type { ItemEntry } from './ItemEntry';

const by = order.getGroupingFunction;

/** The ways to group items, each with the function that computes an item's group key. */
const VIEWS = {
  itemsByCategory: by({ category: true }),
  itemsByCategoryAndAction: by({ category: true, action: true }),
  itemsByCategoryAndRating: by({ category: true, rating: true }),
  itemsByCategoryAndActionAndRating: by({ category: true, action: true, rating: true }),
  itemsByCategoryAndActionDate: by({ category: true, actionYear: true }),
  itemsByCategoryAndActionAndActionDate: by({ category: true, action: true, actionYear: true }),
};
const finestKey = by({ category: true, action: true, rating: true, actionYear: true });

export type View = keyof typeof VIEWS;
const VIEW_NAMES = Object.keys(VIEWS) as View[];

/**
 * Items that are in the same group in each of the `VIEWS`, such as all books that the user finished in 2026 and gave 5
 * stars. Each item is on exactly one shelf.
 */
export class ItemShelf {
  readonly entries = new Set<ItemEntry>();
  /**
   * Notifies observers when items are added or removed, and when a field changes that affects their order or filters.
   */
  readonly atom = createAtom('shelf');
  readonly keys: Readonly<Record<View, string>>;

  constructor(first: Item) {
    this.keys = Object.fromEntries(VIEW_NAMES.map((view) => [view, VIEWS[view](first)])) as Record<View, string>;
  }
}

const isSameList = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other) && one.length === other.length && one.every((it, at) => it === other[at]);

/** Index of the user's items. Query results are memoized until a shelf they depend on changes. */
class ItemShelves {
  private readonly shelves = new Map<string, ItemShelf>();
  private readonly newShelf = createAtom('new shelf');
  private readonly memoized = new Map<string, IComputedValue<unknown>>();

  place(entry: ItemEntry) {
    const key = finestKey(entry.raw);
    const shelf = this.shelves.get(key) ?? this.addShelf(key, entry.raw);
    if (entry.shelf !== shelf) {
      this.remove(entry);
      shelf.entries.add(entry);
      entry.shelf = shelf;
    }
    shelf.atom.reportChanged();
  }

  remove(entry: ItemEntry) {
    entry.shelf?.entries.delete(entry);
    entry.shelf?.atom.reportChanged();
    entry.shelf = undefined;
  }

  entries(view?: View, key?: string): ItemEntry[] {
    return this.all()
      .filter((shelf) => !view || shelf.keys[view] === key)
      .flatMap((shelf) => {
        shelf.atom.reportObserved();
        return Array.from(shelf.entries);
      });
  }

  view(view: View): ReadonlyMap<string, readonly Item[]> {
    return this.memoize(view, () => {
      const items = new Map<string, Item[]>();
      for (const shelf of this.all()) {
        shelf.atom.reportObserved();
        const found = Array.from(shelf.entries, (entry) => entry.record);
        if (found.length) items.set(shelf.keys[view], (items.get(shelf.keys[view]) ?? []).concat(found));
      }
      return items;
    });
  }

  /** Memoizes a query. Returns the same array as before if its elements haven't changed. */
  memoize<T>(name: string, make: () => T): T {
    let query = this.memoized.get(name) as IComputedValue<T> | undefined;
    if (!query) {
      query = computed(make, { keepAlive: true, equals: isSameList });
      this.memoized.set(name, query);
    }
    return query.get();
  }

  /** Empties all shelves and refreshes the memoized queries, which would otherwise hold on to the old items. */
  clear() {
    for (const shelf of this.shelves.values()) {
      shelf.entries.clear();
      shelf.atom.reportChanged();
    }
    this.shelves.clear();
    this.newShelf.reportChanged();
    for (const query of this.memoized.values()) query.get();
  }

  private all() {
    this.newShelf.reportObserved();
    return Array.from(this.shelves.values());
  }

  private addShelf(key: string, first: Item) {
    const shelf = new ItemShelf(first);
    this.shelves.set(key, shelf);
    this.newShelf.reportChanged();
    return shelf;
  }
}

export const itemShelves = new ItemShelves();
