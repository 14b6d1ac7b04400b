import { makeObservable, observable, runInAction } from 'mobx';
import { newestOnly } from './newestOnly';
import type { Done, Failure } from './types';

/** What a page's request answers. Without `next` the list has ended. */
export interface Page<Row, Cursor> {
  rows: Row[];
  next?: Cursor | null;
}

export interface FeedOptions<Row, Cursor> {
  /** Asks for the page at the cursor; without one, for the first. */
  load(cursor: Cursor | undefined, done: Done<Page<Row, Cursor>>): void;
  /** Pages overlap when something new comes in between: a row already shown is not shown again. */
  keyOf(row: Row): string;
}

export interface FeedState<Row> {
  rows: Row[];
  /** What is being loaded. */
  busy: 'first' | 'refresh' | 'more' | null;
  /** Why the last page did not come. The rows stay as they were. */
  error: Failure | null;
  ended: boolean;
}

type Busy = NonNullable<FeedState<unknown>['busy']>;

/** A list that comes in pages: the one way to load, refresh, continue, retry and end it. Works in stores and screens. */
export class PagedFeed<Row, Cursor = string> {
  state: FeedState<Row> = { rows: [], busy: null, error: null, ended: false };
  private cursor: Cursor | undefined;
  private failed: Busy = 'first';
  private readonly newest = newestOnly();

  constructor(private readonly options: FeedOptions<Row, Cursor>) {
    makeObservable(this, { state: observable.ref });
  }

  /** Loads the first page, with what is shown left in place until it is there. */
  refresh = () => this.ask(this.state.rows.length ? 'refresh' : 'first', undefined);

  /** For the end of the list coming into view. After a failure only `retry` goes on, or a list would ask for ever. */
  more = () => {
    const { busy, error, ended } = this.state;
    if (!busy && !error && !ended) this.ask(this.state.rows.length ? 'more' : 'first', this.cursor);
  };

  retry = () => {
    if (!this.state.busy) this.ask(this.failed, this.failed === 'more' ? this.cursor : undefined);
  };

  /** Changes rows in place of the server's next answer: one was hidden, or liked. */
  change = (edit: (rows: Row[]) => Row[]) => this.set({ rows: edit(this.state.rows) });

  /** Empties the list and ignores what is on its way. */
  reset = () => {
    this.newest.drop();
    this.cursor = undefined;
    this.failed = 'first';
    this.set({ rows: [], busy: null, error: null, ended: false });
  };

  /** Ignores what is on its way. */
  stop = () => {
    this.newest.drop();
    if (this.state.busy) this.set({ busy: null });
  };

  private set(change: Partial<FeedState<Row>>) {
    runInAction(() => void (this.state = { ...this.state, ...change }));
  }

  private ask(busy: Busy, cursor: Cursor | undefined) {
    this.set({ busy, error: null });
    this.options.load(
      cursor,
      this.newest((error, page) => {
        if (error || !page) {
          this.failed = busy;
          return this.set({ busy: null, error: error ?? 'No answer' });
        }
        // A server that names the same page again has no further one.
        const next = page.next !== cursor ? (page.next ?? undefined) : undefined;
        const before = busy === 'more' ? this.state.rows : [];
        const rows = this.join(before, page.rows);
        this.cursor = next;
        this.set({ rows, busy: null, ended: next === undefined });
        // A page without new rows leaves the list as long as it was, so nothing would ask for the next one.
        if (rows.length === before.length && next !== undefined) this.ask(busy, next);
      }),
    );
  }

  private join(before: Row[], rows: Row[]) {
    const known = new Set(before.map(this.options.keyOf));
    const isNew = (row: Row) => {
      const key = this.options.keyOf(row);
      return !known.has(key) && known.add(key);
    };
    return [...before, ...rows.filter(isNew)];
  }
}
