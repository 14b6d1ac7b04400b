import type * as v from 'valibot';
import { checked } from '../http/read';
import { tracked } from './tracked';

/** Records by id, in insertion order. */
export class Table<T extends { _id: string }> extends Map<string, T> {
  private beforeChange?: (id: string) => void;

  constructor(readonly shape: v.GenericSchema<unknown, T>) {
    super();
  }

  /** From now on calls `beforeChange` before a record is added, changed or deleted. */
  watch(beforeChange: (id: string) => void) {
    this.beforeChange = beforeChange;
    for (const [id, record] of this)
      super.set(
        id,
        tracked(record, () => beforeChange(id)),
      );
  }

  /** Stores a record and returns it. Throws if it doesn't have the table's shape: nobody could be answered with it. */
  add(record: T): T {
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
