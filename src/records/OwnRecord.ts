import { action, makeObservable, observable } from 'mobx';
import type { Done } from '@/core/types';
import { type Change, Entry } from './Entry';
import type { LookAgain } from './lookAgain';

/** A record of which the signed-in user has just one, such as their settings. It is shown and changed as those in tables are. */
export class OwnRecord<R extends object> {
  private entry: Entry<R>;
  look?: LookAgain<R>;

  constructor(
    private readonly key: string,
    private readonly begin: () => R,
  ) {
    this.entry = this.made();
    makeObservable<this, 'entry'>(this, { entry: observable.ref, reset: action });
  }

  /** What to draw: with the user's changes, also those that the service has yet to hear of. */
  get shown(): R {
    return this.entry.record;
  }

  /** What the service says. */
  get known(): R {
    return this.entry.known;
  }

  hear = (fields: Partial<R>) => this.entry.hear(fields);
  change = <T>(change: Change<R, T>, done?: Done<T>) => this.entry.change(change, done);

  /** For a question that goes out now: tells later whether its answer may be older than what the user has done since. */
  watch = () => {
    const since = Entry.changes;
    return () => this.entry.changedAt > since;
  };

  /** The next user has a record of their own. What is still on its way belongs to the old one. */
  reset = () => void (this.entry = this.made());

  private made = () => new Entry<R>(this.key, this.begin(), () => this.look);
}
