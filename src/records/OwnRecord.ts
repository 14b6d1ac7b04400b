import { action, makeObservable, observableRef } from 'mobx';
import type { Done } from '@/core/types';
import { type Change, Entry } from './Entry';
import type { Refetch } from './refetch';

/** A record that exists once per signed-in user, such as their settings. Works like an entry in a `Table`. */
export class OwnRecord<R extends object> {
  private entry: Entry<R>;
  refetch?: Refetch<R>;

  constructor(
    private readonly key: string,
    private readonly initialValue: () => R,
  ) {
    this.entry = this.createEntry();
    makeObservable<this, 'entry'>(this, { entry: observableRef, reset: action });
  }

  /** The record including pending changes. Use this in the UI. */
  get shown(): R {
    return this.entry.record;
  }

  /** The record without pending changes. */
  get known(): R {
    return this.entry.known;
  }

  merge = (fields: Partial<R>) => this.entry.merge(fields);
  change = <T>(change: Change<R, T>, done?: Done<T>) => this.entry.change(change, done);

  /**
   * Call before a request. The returned function checks whether a change has settled since, which makes the response
   * stale.
   */
  trackChanges = () => {
    const since = Entry.changeCount;
    return () => this.entry.changedAt > since;
  };

  reset = () => void (this.entry = this.createEntry());

  private createEntry = () => new Entry<R>(this.key, this.initialValue(), () => this.refetch);
}
