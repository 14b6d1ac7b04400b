/** Records by id, in the order in which they came. */
export class Table<T extends { _id: string }> extends Map<string, T> {
  add(record: T): T {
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
