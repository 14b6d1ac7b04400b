import { action, makeObservable, observable } from 'mobx';
import { KINDS } from '@/core/constants/kinds';
import type { Done } from '@/core/types';
import { type Change, type Edit, Entry, type Settle } from './Entry';
import { fieldsToMerge } from './fieldsToMerge';
import type { Refetch } from './refetch';

interface Options<R> {
  keyOf(record: R): string | undefined;
  /** Returns the fields of a copy from the server that should overwrite those of the stored record. */
  merge?(known: R, copy: R): Partial<R>;
}

/**
 * Fills in the missing fields of a record from a copy. The record may have been created with little more than an id.
 */
function withMissingFields<R extends object>(record: R, copy: R): R {
  const isMissing = ([name, value]: [string, unknown]) => value !== undefined && record[name as keyof R] === undefined;
  const rest = record === copy ? [] : Object.entries(copy).filter(isMissing);
  return rest.length ? { ...record, ...Object.fromEntries(rest) } : record;
}

/**
 * All records of one kind, one per id, wherever they were loaded from.
 *
 * - `upsert` stores what the server sent
 * - `of(copy)` returns the live record for a component to render
 * - `change` applies a user's change optimistically, sends it and rolls it back on failure
 */
export class Table<R extends object> {
  private readonly entries = observable.map<string, Entry<R>>({}, { deep: false });
  /** Refetches a record when the outcome of a change is unknown. */
  refetch?: Refetch<R>;

  constructor(private readonly options: Options<R>) {
    makeObservable<this, 'add'>(this, {
      add: action,
      upsert: action,
      upsertAll: action,
      remove: action,
      reset: action,
    });
  }

  get = (key?: string | null): R | undefined => (key ? this.entries.get(key)?.record : undefined);

  get all(): R[] {
    return Array.from(this.entries.values(), ({ record }) => record);
  }

  /**
   * Returns the stored record with the same id as the copy, or the copy itself if there is none. If the stored record
   * lacks some fields, they are taken from the copy.
   */
  of = ((copy?: R | null) => {
    const record = copy && this.get(this.options.keyOf(copy));
    return record ? withMissingFields(record, copy) : copy;
  }) as {
    (copy: R): R;
    (copy?: R | null): R | null | undefined;
  };

  upsert = (copy: R): R => {
    const key = this.options.keyOf(copy);
    if (!key) return copy;
    const entry = this.entries.get(key);
    if (!entry) return this.add(key, copy).record;
    entry.merge((this.options.merge ?? fieldsToMerge)(entry.known, copy));
    return entry.record;
  };

  upsertAll = (copies?: readonly (R | null | undefined)[] | null): R[] =>
    (Array.isArray(copies) ? copies : [])
      .filter((copy) => !!copy && typeof copy === 'object')
      .map((copy) => this.upsert(copy!));

  /** Applies a user's change. `done` is called exactly once, unless the session ends first. */
  change = <T>(copy: R, change: Change<R, T>, done?: Done<T>) => {
    const key = this.options.keyOf(copy);
    if (!key) return done?.({ code: KINDS.IGNORE_RESULT });
    this.entryFor(key, copy).change(change, done);
  };

  /**
   * Applies an optimistic update that is part of another record's change. For example, adding an item to a list changes
   * both the item and the list. Pass the result to that change as `alsoSettle`, so that both are kept or rolled back
   * together.
   */
  applyOptimistically = (copy: R, edit: Edit<R>): Settle => {
    const key = this.options.keyOf(copy);
    return key ? this.entryFor(key, copy).applyOptimistically(edit) : () => {};
  };

  /**
   * Call before a request. The returned `upsert` skips records that the user has changed since, because the response
   * may be older than the change.
   */
  deferUpsert = () => {
    const since = Entry.changeCount;
    return (copy: R): R => {
      const entry = this.entries.get(this.options.keyOf(copy) ?? '');
      return entry && entry.changedAt > since ? entry.record : this.upsert(copy);
    };
  };

  remove = (key?: string | null) => void (key && this.entries.delete(key));

  reset = () => this.entries.clear();

  private entryFor = (key: string, copy: R) => this.entries.get(key) ?? this.add(key, copy);

  private add(key: string, copy: R) {
    const entry = new Entry<R>(key, { ...copy }, () => this.refetch);
    this.entries.set(key, entry);
    return entry;
  }
}
