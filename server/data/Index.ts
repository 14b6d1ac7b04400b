type Keys = string | readonly string[] | undefined;

const listOf = (keys: Keys) => (typeof keys === 'string' ? [keys] : (keys ?? []));

/** Finds a table's records by a key, such as their owner, without reading the others. */
export class Index<T extends { _id: string }> {
  /** Records by key. Created on the first lookup. */
  private groups?: Map<string, Map<string, T>>;
  /** Records that changed since the last lookup, with their keys before the change. */
  private readonly outdated = new Map<string, readonly string[]>();

  constructor(
    private readonly table: Map<string, T> & { readonly isWatched: boolean },
    private readonly keyOf: (record: T) => Keys,
  ) {}

  get(key: string, test?: (record: T) => boolean): T[] {
    // Until all records are loaded, the table doesn't report changes and the index may be outdated. Read all records
    // instead.
    const found = this.table.isWatched
      ? [...(this.upToDate().get(key)?.values() ?? [])]
      : [...this.table.values()].filter((one) => this.keysOf(one).includes(key));
    return test ? found.filter(test) : found;
  }

  count = (key: string) => (this.table.isWatched ? (this.upToDate().get(key)?.size ?? 0) : this.get(key).length);

  /** Called by the table before a record is added, changed or deleted. */
  beforeChange(id: string) {
    if (this.groups && !this.outdated.has(id)) this.outdated.set(id, this.keysOf(this.table.get(id)));
  }

  private keysOf = (record?: T) => listOf(record && this.keyOf(record));

  private upToDate() {
    if (!this.groups) {
      this.groups = new Map();
      for (const record of this.table.values()) this.put(record, this.groups);
    }
    if (!this.outdated.size) return this.groups;
    for (const [id, before] of this.outdated) {
      const record = this.table.get(id);
      const now = new Set(this.keysOf(record));
      for (const key of before) {
        const group = now.has(key) ? undefined : this.groups.get(key);
        if (group?.delete(id) && !group.size) this.groups.delete(key);
      }
      if (record) this.put(record, this.groups);
    }
    this.outdated.clear();
    return this.groups;
  }

  private put(record: T, groups: Map<string, Map<string, T>>) {
    for (const key of this.keysOf(record)) {
      const group = groups.get(key);
      if (group) group.set(record._id, record);
      else groups.set(key, new Map([[record._id, record]]));
    }
  }
}
