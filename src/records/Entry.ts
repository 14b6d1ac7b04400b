import { _isComputingDerivation, compareStructural, createAtom, type IAtom, runInAction } from 'mobx';
import type { Done } from '@/core/types';
import { pendingWrites } from '@/session/pendingWrites';
import { serialQueue } from '@/session/serialQueue';
import { session } from '@/session/session';
import { refetchLater, type Refetch } from './refetch';
import { showChangeError } from './showChangeError';

export type Edit<R> = Partial<R> | ((known: R) => Partial<R>);

/** Sends a change to the server. `known` is the record with all earlier changes, but without this one. */
export type Send<R, T> = (done: Done<T>, known: R) => void;

/** Ends an optimistic update: keeps the edit or rolls it back. */
export type Settle = (isKept: boolean) => void;

export interface Change<R, T> {
  /**
   * The fields to change. Applied immediately. Pass a function for counts and lists: it runs again whenever newer data
   * arrives from the server.
   */
  show: Edit<R>;
  /**
   * One request, or several that are sent one after another. The rest are skipped after an error, or when the session
   * ends.
   */
  send: Send<R, T> | Send<R, T>[];
  /** Optimistic updates of other records that belong to this change; they are kept or rolled back with it. */
  alsoSettle?: Settle[];
  /**
   * Picks the record's fields from the response, which then replace the optimistic update. Without it, a successful
   * change keeps the update.
   */
  fromResponse?(result: T): Partial<R> | null | undefined;
  /** Whether the caller shows the error itself, so that no toast appears. */
  callerShowsError?: boolean;
}

type Fields = Record<PropertyKey, unknown>;

const isDeletion = <R extends object>(show: Edit<R>): show is Partial<R> => 'archived' in show && !!show.archived;

const isSame = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && typeof other === 'object' && compareStructural(one, other));

/**
 * Holds one record and its pending changes. Other code uses `record`, a proxy that behaves like the plain object, is
 * observable and never changes identity.
 *
 * All fields share one MobX atom, created on first observation. With one observable per field, 10,000 items took 180
 * MB. With one atom per record, they take 10 MB.
 */
export class Entry<R extends object> implements ProxyHandler<R> {
  /** Number of changes that have been confirmed or rolled back so far, in all entries. */
  static changeCount = 0;
  readonly record: R;
  /** Value of `Entry.changeCount` when this entry's last change settled. */
  changedAt = 0;
  private atom?: IAtom;
  /** The server's state, kept separately while changes are pending. */
  private confirmed?: R;
  private pending: { edit: Edit<R> }[] = [];
  private queue?: ReturnType<typeof serialQueue>;

  constructor(
    readonly key: string,
    readonly raw: R,
    /** Returns the function that refetches the record when the outcome of a change is unknown. */
    private readonly refetch: () => Refetch<R> | undefined = () => undefined,
  ) {
    this.record = new Proxy(raw, this);
  }

  /** The record without pending changes. */
  get known(): R {
    return this.confirmed ?? this.raw;
  }

  get hasPendingChanges() {
    return this.pending.length > 0;
  }

  /** Merges fields from the server, then reapplies the pending changes, so that they stay visible. */
  merge(fields: Partial<R>) {
    if (!this.confirmed) return this.write(fields);
    Object.assign(this.confirmed, fields);
    this.reapplyPending(this.confirmed);
  }

  /**
   * Applies an optimistic update. Once the server has responded, call the returned function to keep the update or roll
   * it back.
   */
  applyOptimistically(edit: Edit<R>): Settle {
    const confirmed = (this.confirmed ??= { ...this.raw });
    const change = { edit };
    this.pending.push(change);
    this.reapplyPending(confirmed);
    return (isKept) => {
      this.pending = this.pending.filter((other) => other !== change);
      this.changedAt = ++Entry.changeCount;
      if (isKept) apply(edit, confirmed);
      this.reapplyPending(confirmed);
      if (!this.hasPendingChanges) this.confirmed = undefined;
    };
  }

  /** Applies a change optimistically, sends it after the record's earlier changes and rolls it back on failure. */
  change<T>({ show, send, alsoSettle = [], fromResponse, callerShowsError }: Change<R, T>, done?: Done<T>) {
    const steps = [send].flat();
    const before = { ...this.raw };
    // If the user leaves the app while earlier changes are pending, the request is stored for the next start. This only
    // works for single requests, because later ones may need the response to the first.
    const dequeue = steps.length === 1 ? pendingWrites.enqueue(() => steps[0]!(() => {}, before)) : undefined;
    const settle = this.applyOptimistically(show);

    const end = (next: () => void, error?: Parameters<Done<T>>[0], result?: T | null) => {
      try {
        const fields = !error && result && fromResponse?.(result);
        if (fields) this.merge(fields);
        settle(!error && !fromResponse);
        for (const settleOther of alsoSettle) settleOther(!error);
        if (error && pendingWrites.isOutcomeUnknown(error))
          refetchLater(this.record, this.refetch(), () => isDeletion(show) && this.merge(show));
        if (error && !callerShowsError) showChangeError(error);
        done?.(error, result);
      } finally {
        next();
      }
    };
    const step = (index: number, next: () => void) =>
      pendingWrites.durably(() =>
        steps[index]!(
          session.unlessEnded((error, result) => {
            if (error || index === steps.length - 1) end(next, error, result);
            else step(index + 1, next);
          }),
          this.known,
        ),
      );

    this.queue ??= serialQueue();
    this.queue(this.key, (next) => {
      dequeue?.();
      step(0, next);
    });
  }

  // The following methods handle access to `record`, which is a proxy.

  get(raw: R, name: PropertyKey) {
    this.reportObserved();
    return (raw as Fields)[name];
  }

  has(raw: R, name: PropertyKey) {
    this.reportObserved();
    return name in raw;
  }

  ownKeys(raw: R) {
    this.reportObserved();
    return Reflect.ownKeys(raw);
  }

  set(_raw: R, name: PropertyKey, value: unknown) {
    if (this.confirmed) (this.confirmed as Fields)[name] = value;
    this.write({ [name]: value } as Partial<R>);
    return true;
  }

  deleteProperty(raw: R, name: PropertyKey) {
    return this.set(raw, name, undefined);
  }

  /** Subclasses can override this to react to changed fields within the same MobX action. */
  protected onWrite(_names: string[]) {}

  private reportObserved() {
    if (!_isComputingDerivation()) return;
    this.atom ??= createAtom('record');
    this.atom.reportObserved();
  }

  private reapplyPending(confirmed: R) {
    const shown = { ...confirmed };
    for (const { edit } of this.pending) apply(edit, shown);
    for (const name of Object.keys(this.raw)) {
      if (!(name in shown)) (shown as Fields)[name] = undefined;
    }
    this.write(shown);
  }

  private write(fields: Partial<R>) {
    const raw = this.raw as Fields;
    const changed = Object.entries(fields).filter(([name, value]) => !isSame(raw[name], value));
    if (!changed.length) return;
    runInAction(() => {
      for (const [name, value] of changed) raw[name] = value;
      this.onWrite(changed.map(([name]) => name));
      this.atom?.reportChanged();
    });
  }
}

const apply = <R extends object>(edit: Edit<R>, to: R) =>
  Object.assign(to, typeof edit === 'function' ? edit(to) : edit);
