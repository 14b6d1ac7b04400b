import type * as v from 'valibot';
import { checked } from '../http/read';

/** Records by id, in the order in which they came. */
export class Table<T extends { _id: string }> extends Map<string, T> {
  constructor(readonly shape: v.GenericSchema<unknown, T>) {
    super();
  }

  /** Keeps a record. One that doesn't have the table's shape is refused: nobody could be answered with it. */
  add(record: T): T {
    checked(record, this.shape);
    this.set(record._id, record);
    return record;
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
