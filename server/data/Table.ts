import type * as v from 'valibot';
import type { Exact } from '@/api/Exact';
import { checked } from '../http/read';
import { Index } from './Index';
import { Order } from './Order';
import { tracked } from './tracked';

/** Records by id, in insertion order. */
export class Table<T extends { _id: string }> extends Map<string, T> {
  private beforeChange?: (id: string) => void;
  private readonly views: (Index<T> | Order<T>)[] = [];

  constructor(readonly shape: v.GenericSchema<unknown, T>) {
    super();
  }

  /** Creates an index, such as `itemsByUser = this.items.by((item) => item.userId)`. */
  by(keyOf: (record: T) => string | readonly string[] | undefined) {
    const index = new Index(this, keyOf);
    this.views.push(index);
    return index;
  }

  /** Creates a sorted view, such as `newestLists = this.lists.sorted((list) => list.lastUpdateDate)`. */
  sorted(keyOf: (record: T) => string | undefined) {
    const order = new Order(this, keyOf);
    this.views.push(order);
    return order;
  }

  /** Whether changes to records are reported. False until all records are loaded. */
  get isWatched() {
    return !!this.beforeChange;
  }

  /** From now on, calls `report` with a record's id before the record changes. */
  watch(report: (id: string) => void) {
    const beforeChange = (id: string) => {
      for (const view of this.views) view.beforeChange(id);
      report(id);
    };
    this.beforeChange = beforeChange;
    for (const [id, record] of this)
      super.set(
        id,
        tracked(record, () => beforeChange(id)),
      );
  }

  /** Stores a record and returns it. Throws if it doesn't match the table's shape. */
  add<Given extends T>(record: Given & Exact<Given, T>): T {
    checked(record, this.shape);
    this.set(record._id, record);
    return this.get(record._id)!;
  }

  override set(id: string, record: T) {
    const { beforeChange } = this;
    beforeChange?.(id);
    return super.set(id, beforeChange ? tracked(record, () => beforeChange(id)) : record);
  }

  override delete(id: string) {
    if (this.has(id)) this.beforeChange?.(id);
    return super.delete(id);
  }

  all(): T[] {
    return [...this.values()];
  }

  where(test: (record: T) => boolean): T[] {
    return this.all().filter(test);
  }

  first(test: (record: T) => boolean): T | undefined {
    for (const record of this.values()) if (test(record)) return record;
    return undefined;
  }
}
