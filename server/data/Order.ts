interface Place<T> {
  key: string;
  record: T;
}

/** With more changes since the last look-up, sorting everything again is quicker. */
const MANY = 1000;

/** The records of a table sorted by a text of theirs, such as a date. Those without one are left out. */
export class Order<T extends { _id: string }> {
  /** The smallest first, since new records mostly come last. */
  private places?: Place<T>[];
  /** Records that changed since the last look-up, with the keys by which they are still sorted. */
  private readonly outdated = new Map<string, string | undefined>();

  constructor(
    private readonly table: Map<string, T> & { readonly isWatched: boolean },
    private readonly keyOf: (record: T) => string | undefined,
  ) {}

  /** The records with a key smaller than `end`, the greatest first. */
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
    // A record that nobody watches can change unnoticed.
    if (!this.places || !this.table.isWatched || this.outdated.size > MANY) this.places = this.sorted();
    else for (const [id, before] of this.outdated) this.move(this.places, id, before);
    this.outdated.clear();
    return this.places;
  }

  private sorted() {
    const places = [...this.table.values()].flatMap((record) => {
      const key = this.keyOf(record);
      return key === undefined ? [] : { key, record };
    });
    // Of equal keys the first record is read first, from the end.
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

/** The index of the first place whose key is not smaller than this one. */
function indexOf(places: Place<unknown>[], key: string) {
  let [from, to] = [0, places.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (places[middle]!.key < key) from = middle + 1;
    else to = middle;
  }
  return from;
}
