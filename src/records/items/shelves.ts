import { computed, createAtom, type IComputedValue } from 'mobx';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import type { ItemEntry } from './ItemEntry';

const by = order.getGroupingFunction;

/** The ways in which the user's items are grouped, each with the key that an item has in it. */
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

/** Items that are alike in everything that any view groups by, so that each item stands in one place only. */
export class ItemShelf {
  readonly entries = new Set<ItemEntry>();
  /** Reports every change of who is in it, and of what its items are sorted by. */
  readonly atom = createAtom('shelf');
  readonly keys: Readonly<Record<View, string>>;

  constructor(first: Item) {
    this.keys = Object.fromEntries(VIEW_NAMES.map((view) => [view, VIEWS[view](first)])) as Record<View, string>;
  }
}

const isSameList = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other) && one.length === other.length && one.every((it, at) => it === other[at]);

/** The items of the user's lists. What is asked of them is kept until something changes that it was made from. */
class ItemShelves {
  private readonly shelves = new Map<string, ItemShelf>();
  private readonly newShelf = createAtom('new shelf');
  private readonly answers = new Map<string, IComputedValue<unknown>>();

  /** Puts an item where its fields say, or tells that its dates have changed. */
  file(entry: ItemEntry) {
    const key = finestKey(entry.raw);
    const shelf = this.shelves.get(key) ?? this.open(key, entry.raw);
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

  /** The items with one key of a view, in no order; without a view all of them. */
  entries(view?: View, key?: string): ItemEntry[] {
    return this.all()
      .filter((shelf) => !view || shelf.keys[view] === key)
      .flatMap((shelf) => {
        shelf.atom.reportObserved();
        return Array.from(shelf.entries);
      });
  }

  /** A view as a whole: key to items. */
  view(view: View): ReadonlyMap<string, readonly Item[]> {
    return this.keep(view, () => {
      const items = new Map<string, Item[]>();
      for (const shelf of this.all()) {
        shelf.atom.reportObserved();
        const found = Array.from(shelf.entries, (entry) => entry.record);
        if (found.length) items.set(shelf.keys[view], (items.get(shelf.keys[view]) ?? []).concat(found));
      }
      return items;
    });
  }

  /** Works an answer out once, and again only after a change; a list that comes out the same stays the same object. */
  keep<T>(name: string, make: () => T): T {
    let answer = this.answers.get(name) as IComputedValue<T> | undefined;
    if (!answer) {
      answer = computed(make, { keepAlive: true, equals: isSameList });
      this.answers.set(name, answer);
    }
    return answer.get();
  }

  /** Forgets everything, also what was made from it. */
  clear() {
    for (const shelf of this.shelves.values()) {
      shelf.entries.clear();
      shelf.atom.reportChanged();
    }
    this.shelves.clear();
    this.newShelf.reportChanged();
    for (const answer of this.answers.values()) answer.get();
  }

  private all() {
    this.newShelf.reportObserved();
    return Array.from(this.shelves.values());
  }

  private open(key: string, first: Item) {
    const shelf = new ItemShelf(first);
    this.shelves.set(key, shelf);
    this.newShelf.reportChanged();
    return shelf;
  }
}

export const itemShelves = new ItemShelves();
