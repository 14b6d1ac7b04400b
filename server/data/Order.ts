interface Place<T> {
  key: string;
  record: T;
}

/** After more changes than this since the last lookup, sorting everything again is faster. */
const MAX_OUTDATED = 1000;

/** A table's records, sorted by a string such as a date. Leaves out records without one. */
export class Order<T extends { _id: string }> {
  /** In ascending order. New records usually have the latest date, so they are added at the end, which is fast. */
  private places?: Place<T>[];
  /** Records that changed since the last lookup, with their keys before the change. */
  private readonly outdated = new Map<string, string | undefined>();

  constructor(
    private readonly table: Map<string, T> & { readonly isWatched: boolean },
    private readonly keyOf: (record: T) => string | undefined,
  ) {}

  /** Yields the records with a key less than `end`, in descending order. */
  *below(end?: string) {
    const places = this.upToDate();
    for (let at = end === undefined ? places.length : indexOf(places, end); at > 0; at -= 1)
      yield places[at - 1]!.record;
  }

  /** Called by the table before a record is added, changed or deleted. */
  beforeChange(id: string) {
    if (this.places && !this.outdated.has(id)) this.outdated.set(id, this.keyAt(id));
  }

  private keyAt(id: string) {
    const record = this.table.get(id);
    return record && this.keyOf(record);
  }

  private upToDate() {
    // Until all records are loaded, the table doesn't report changes, so sort again.
    if (!this.places || !this.table.isWatched || this.outdated.size > MAX_OUTDATED) this.places = this.sorted();
    else for (const [id, before] of this.outdated) this.move(this.places, id, before);
    this.outdated.clear();
    return this.places;
  }

  private sorted() {
    const places = [...this.table.values()].flatMap((record) => {
      const key = this.keyOf(record);
      return key === undefined ? [] : { key, record };
    });
    // Reverse the records, because `below` reads backwards: those with equal keys then appear in the order of the
    // table.
    return places.reverse().sort((a, b) => (a.key < b.key ? -1 : a.key > b.key ? 1 : 0));
  }

  private move(places: Place<T>[], id: string, before?: string) {
    const record = this.table.get(id);
    const key = record && this.keyOf(record);
    if (before !== undefined) {
      let at = indexOf(places, before);
      while (places[at]!.record._id !== id) at += 1;
      if (before === key && places[at]!.record === record) return;
      places.splice(at, 1);
    }
    if (record && key !== undefined) places.splice(indexOf(places, key), 0, { key, record });
  }
}

/** Returns the index of the first place whose key is `key` or greater. */
function indexOf(places: Place<unknown>[], key: string) {
  let [from, to] = [0, places.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (places[middle]!.key < key) from = middle + 1;
    else to = middle;
  }
  return from;
}
