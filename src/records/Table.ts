import { action, makeObservable, observable } from 'mobx';
import { KINDS } from '@/core/constants/kinds';
import type { Done } from '@/core/types';
import { type Change, type Edit, Entry, type Settle } from './Entry';
import type { LookAgain } from './lookAgain';
import { newsOf } from './newsOf';

interface Options<R> {
  keyOf(record: R): string | undefined;
  /** What a copy that the service sent says beyond what is known. */
  merge?(known: R, copy: R): Partial<R>;
}

/** A record may have begun with little more than its id; a copy of it that says more lends it the rest. */
function completed<R extends object>(record: R, copy: R): R {
  const isMissing = ([name, value]: [string, unknown]) => value !== undefined && record[name as keyof R] === undefined;
  const rest = record === copy ? [] : Object.entries(copy).filter(isMissing);
  return rest.length ? { ...record, ...Object.fromEntries(rest) } : record;
}

/**
 * All records of a kind that the app holds, each once, whichever place they came from. What the service says goes in
 * through `take`; a component reads `of(copy)` and is drawn anew when anybody changes the record; what the user does
 * goes through `change`, which shows it at once, sends it after the record's earlier changes and takes it back when it
 * is refused.
 */
export class Table<R extends object> {
  private readonly entries = observable.map<string, Entry<R>>({}, { deep: false });
  /** How the service is asked for a record when nobody knows what has become of a change to it. */
  look?: LookAgain<R>;

  constructor(private readonly options: Options<R>) {
    makeObservable<this, 'add'>(this, { add: action, take: action, takeAll: action, forget: action, reset: action });
  }

  /** The record with this key, once there is one. */
  get = (key?: string | null): R | undefined => (key ? this.entries.get(key)?.record : undefined);

  /** Every record, in the order in which they came. */
  get all(): R[] {
    return Array.from(this.entries.values(), ({ record }) => record);
  }

  /** The record that a copy is of, or the copy itself while there is none. */
  of = ((copy?: R | null) => {
    const record = copy && this.get(this.options.keyOf(copy));
    return record ? completed(record, copy) : copy;
  }) as {
    (copy: R): R;
    (copy?: R | null): R | null | undefined;
  };

  /** Takes in what the service says of a record, and gives it. */
  take = (copy: R): R => {
    const key = this.options.keyOf(copy);
    if (!key) return copy;
    const entry = this.entries.get(key);
    if (!entry) return this.add(key, copy).record;
    entry.hear((this.options.merge ?? newsOf)(entry.known, copy));
    return entry.record;
  };

  takeAll = (copies?: readonly (R | null | undefined)[] | null): R[] =>
    (Array.isArray(copies) ? copies : [])
      .filter((copy) => !!copy && typeof copy === 'object')
      .map((copy) => this.take(copy!));

  /** What the user does with a record. Answers once, also when the session ends meanwhile. */
  change = <T>(copy: R, change: Change<R, T>, done?: Done<T>) => {
    const key = this.options.keyOf(copy);
    if (!key) return done?.({ code: KINDS.IGNORE_RESULT });
    this.entryFor(key, copy).change(change, done);
  };

  /** Shows here what is changed through another record: the result goes into that change as `also`. */
  showing = (copy: R, edit: Edit<R>): Settle => {
    const key = this.options.keyOf(copy);
    return key ? this.entryFor(key, copy).expect(edit) : () => {};
  };

  /**
   * For a question that goes out now: gives what takes in its answer. That says nothing new of records which the user
   * has changed meanwhile.
   */
  takeLater = () => {
    const since = Entry.changes;
    return (copy: R): R => {
      const entry = this.entries.get(this.options.keyOf(copy) ?? '');
      return entry && entry.changedAt > since ? entry.record : this.take(copy);
    };
  };

  /** The record is gone: deleted, or not the user's to see. */
  forget = (key?: string | null) => void (key && this.entries.delete(key));

  reset = () => this.entries.clear();

  private entryFor = (key: string, copy: R) => this.entries.get(key) ?? this.add(key, copy);

  private add(key: string, copy: R) {
    const entry = new Entry<R>(key, { ...copy }, () => this.look);
    this.entries.set(key, entry);
    return entry;
  }
}
