import { makeObservable, observableRef, runInAction } from 'mobx';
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

interface FeedState<Row> {
  rows: Row[];
  /** What is being loaded. */
  busy: 'first' | 'refresh' | 'more' | null;
  /** Why the last page did not come. The rows stay as they were. */
  error: Failure | null;
  /** What was being loaded then. */
  failed: FeedState<Row>['busy'];
  ended: boolean;
}

/** What a list draws, and what it asks for: a `PagedFeed`, or what `usePagedFeed` gives, also with other `rows`. */
export interface Feed<Row> extends Readonly<Omit<FeedState<Row>, 'rows'>> {
  readonly rows: readonly Row[];
  keyOf(row: Row): string;
  refresh(): void;
  more(): void;
  retry(): void;
}

const nothing = () => {};

/** A list that is all there, for what draws feeds. */
export const wholeFeed = <Row>(rows: readonly Row[], keyOf: (row: Row) => string): Feed<Row> => ({
  rows: Array.from(new Map(rows.map((row) => [keyOf(row), row])).values()),
  keyOf,
  busy: null,
  error: null,
  failed: null,
  ended: true,
  refresh: nothing,
  more: nothing,
  retry: nothing,
});

/** The same list with other rows: some of them, say. */
export const withRows = <Row>(feed: Feed<Row>, rows: readonly Row[]): Feed<Row> => ({
  rows,
  keyOf: feed.keyOf,
  busy: feed.busy,
  error: feed.error,
  failed: feed.failed,
  ended: feed.ended,
  refresh: feed.refresh,
  more: feed.more,
  retry: feed.retry,
});

type Busy = NonNullable<FeedState<unknown>['busy']>;

const UNASKED = { rows: [], busy: null, error: null, failed: null, ended: false };

/** A list that comes in pages: the one way to load, refresh, continue, retry and end it. Works in stores and screens. */
export class PagedFeed<Row, Cursor = string> implements Feed<Row> {
  state: FeedState<Row> = UNASKED;
  private cursor: Cursor | undefined;
  private readonly newest = newestOnly();

  constructor(private readonly options: FeedOptions<Row, Cursor>) {
    makeObservable(this, { state: observableRef });
  }

  get rows() {
    return this.state.rows;
  }
  get busy() {
    return this.state.busy;
  }
  get error() {
    return this.state.error;
  }
  get failed() {
    return this.state.failed;
  }
  get ended() {
    return this.state.ended;
  }
  keyOf = (row: Row) => this.options.keyOf(row);

  /** Loads the first page, with what is shown left in place until it is there. */
  refresh = () => this.ask(this.state.rows.length ? 'refresh' : 'first', undefined);

  /**
   * For the end of the list coming into view. After a page that failed only `retry` goes on, or a list would ask for
   * ever; after a refresh that failed, whatever was there goes on as before.
   */
  more = () => {
    const { busy, error, failed, ended } = this.state;
    if (!busy && !ended && (!error || failed === 'refresh'))
      this.ask(this.state.rows.length ? 'more' : 'first', this.cursor);
  };

  retry = () => {
    const { busy, failed } = this.state;
    if (!busy) this.ask(failed ?? 'first', failed === 'more' ? this.cursor : undefined);
  };

  /** Changes rows in place of the server's next answer: one was hidden, or liked. */
  change = (edit: (rows: Row[]) => Row[]) => this.set({ rows: edit(this.state.rows) });

  /** Empties the list and ignores what is on its way. */
  reset = () => {
    this.newest.drop();
    this.cursor = undefined;
    this.set(UNASKED);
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
    this.set({ busy, error: null, failed: null });
    this.options.load(
      cursor,
      this.newest((error, page) => {
        if (error || !page) return this.set({ busy: null, error: error ?? 'No answer', failed: busy });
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
    const known = new Set(before.map(this.keyOf));
    const isNew = (row: Row) => {
      const key = this.keyOf(row);
      return !known.has(key) && known.add(key);
    };
    return [...before, ...rows.filter(isNew)];
  }
}
