import { makeObservable, observableRef, runInAction } from 'mobx';
import { isRejection, NO_REASON } from './messageOf';
import { newestOnly } from './newestOnly';
import type { Done, Failure } from './types';
import { MAX_WAIT_MS } from './useIsLate';

/** The last page has no `next`. */
export interface Page<Row, Cursor> {
  rows: Row[];
  next?: Cursor | null;
}

export interface FeedOptions<Row, Cursor> {
  load(cursor: Cursor | undefined, done: Done<Page<Row, Cursor>>): void;
  /** Identifies a row. Pages overlap if rows were added in the meantime, so duplicates are skipped. */
  keyOf(row: Row): string;
  /**
   * Stores the first page when the feed closes. The next time, the feed displays that page if the server is slow or
   * can't be reached. If the page is stored on the device, `read` loads it, so that `get` can return it.
   */
  recent?: {
    get(): Page<Row, Cursor> | undefined;
    set(page: Page<Row, Cursor>): void;
    read?(): Promise<void>;
  };
}

interface FeedState<Row> {
  rows: Row[];
  /** The request in progress: for the first page, for the first page again, or for the next page. */
  busy: 'first' | 'refresh' | 'more' | null;
  /** The error from the last request. The rows are kept. */
  error: Failure | null;
  /** What was loading when the error occurred. */
  failed: FeedState<Row>['busy'];
  ended: boolean;
}

/** A feed that list components can display, such as a `PagedFeed` or the result of `usePagedFeed`. */
export interface Feed<Row> extends Readonly<Omit<FeedState<Row>, 'rows'>> {
  readonly rows: readonly Row[];
  keyOf(row: Row): string;
  refresh(): void;
  more(): void;
  retry(): void;
}

const nothing = () => {};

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

/**
 * Returns a copy of a feed with different rows. Lists each field, because the getters of a `PagedFeed` can't be spread.
 */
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

/** A paged list for stores. Components use `usePagedFeed`. */
export class PagedFeed<Row, Cursor = string> implements Feed<Row> {
  state: FeedState<Row> = UNASKED;
  private cursor: Cursor | undefined;
  private hasLaterPages = false;
  private first: { length: number; next?: Cursor } | undefined;
  private lateTimer: ReturnType<typeof setTimeout> | undefined;
  /**
   * Edits since the last request was sent. The response may not contain them yet, so they are applied to it as well.
   */
  private edits: ((rows: Row[]) => Row[])[] = [];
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

  /** Loads the first page. The old rows stay until it arrives. */
  refresh = () => this.ask(this.state.rows.length ? 'refresh' : 'first', undefined);

  /**
   * Reloads as many rows as there are now, so that the user keeps their place. Call it when something outside the feed
   * has changed.
   */
  reload = () => this.ask(this.state.rows.length ? 'refresh' : 'first', undefined, [], this.state.rows.length);

  /**
   * Refreshes the feed when the user returns to its page or to the app, unless a request is in progress or they may be
   * reading a later page, which a refresh would remove. Returns true if it refreshes.
   */
  renew = () => {
    if (this.state.busy || this.hasLaterPages) return false;
    this.refresh();
    return true;
  };

  /**
   * Loads the next page. Does nothing if a page has failed to load, because the list would request it endlessly: call
   * `retry` instead. A failed refresh doesn't count.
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

  change = (edit: (rows: Row[]) => Row[]) => {
    this.edits.push(edit);
    this.set({ rows: edit(this.state.rows) });
  };

  reset = () => {
    this.newest.drop();
    clearTimeout(this.lateTimer);
    this.cursor = undefined;
    this.first = undefined;
    this.set(UNASKED);
  };

  stop = () => {
    this.newest.drop();
    clearTimeout(this.lateTimer);
    const { first } = this;
    if (first) this.options.recent?.set({ rows: this.state.rows.slice(0, first.length), next: first.next });
    if (this.state.busy) this.set({ busy: null });
  };

  /** Displays the first page from last time. Called when the server is slow or can't be reached. */
  private showRecent() {
    const page = this.state.rows.length ? undefined : this.options.recent?.get();
    if (!page?.rows.length) return;
    this.cursor = page.next ?? undefined;
    this.first = { length: page.rows.length, next: this.cursor };
    this.set({ rows: page.rows, ended: this.cursor === undefined, busy: 'refresh' });
  }

  private set(change: Partial<FeedState<Row>>) {
    runInAction(() => void (this.state = { ...this.state, ...change }));
  }

  /** A reload collects its pages in `loaded`, and displays them once there are `wanted` rows. */
  private ask(busy: Busy, cursor: Cursor | undefined, loaded: Row[] = [], wanted = 0) {
    this.edits = [];
    this.set({ busy, error: null, failed: null });
    clearTimeout(this.lateTimer);
    if (busy === 'first' && this.options.recent) this.lateTimer = setTimeout(() => this.showRecent(), MAX_WAIT_MS);
    const reading = busy === 'first' ? this.options.recent?.read?.() : undefined;
    this.load(
      cursor,
      reading,
      this.newest((error, page) => {
        clearTimeout(this.lateTimer);
        if (error || !page) {
          if (busy === 'first' && !isRejection(error)) this.showRecent();
          const failed = busy === 'first' && this.state.rows.length ? 'refresh' : busy;
          return this.set({ busy: null, error: error ?? NO_REASON, failed });
        }
        // A server that returns the same cursor again has no more pages.
        const next = page.next !== cursor ? (page.next ?? undefined) : undefined;
        const edited = (all: Row[]) => this.edits.reduce((rows, edit) => edit(rows), all);
        const before = busy === 'more' ? this.state.rows : edited(loaded);
        const rows = this.join(before, edited(page.rows));
        if (rows.length < wanted && next !== undefined) return this.ask(busy, next, rows, wanted);
        this.cursor = next;
        this.hasLaterPages = busy === 'more' || loaded.length > 0;
        if (!this.hasLaterPages) this.first = { length: rows.length, next };
        this.set({ rows, busy: null, ended: next === undefined });
        // If the page added no rows, the list wouldn't ask for more, so request the next page now.
        if (rows.length === before.length && next !== undefined) this.ask(busy, next);
      }),
    );
  }

  /** If loading fails, calls back once the page from last time has been read from the device. */
  private load(cursor: Cursor | undefined, reading: Promise<void> | undefined, done: Done<Page<Row, Cursor>>) {
    this.options.load(cursor, (error, page) => {
      if (error && reading) void reading.then(() => done(error, page));
      else done(error, page);
    });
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
