import { before, count } from '../http/read';

const anything = () => true;

/**
 * Returns a page of records that are sorted newest first and already start at the cursor. `next` is the cursor of the
 * following page, or null at the end.
 */
export function firstPage<T>(
  records: Iterable<T>,
  dateOf: (record: T) => string,
  size: unknown,
  usual = 10,
  test: (record: T) => boolean = anything,
) {
  const most = count(size, usual);
  const rows: T[] = [];
  let last = '';
  for (const record of records) {
    if (!test(record)) continue;
    const date = dateOf(record);
    // Records with the same date must be on the same page, or the next page would skip them.
    if (rows.length >= most && date !== last) return { rows, next: last };
    rows.push(record);
    last = date;
  }
  return { rows, next: null };
}

/** Returns the first records of a sequence without reading the rest. */
export function firstOf<T>(records: Iterable<T>, most: number, test: (record: T) => boolean = () => true) {
  const found: T[] = [];
  for (const record of records) {
    if (test(record)) found.push(record);
    if (found.length >= most) break;
  }
  return found;
}

/** Sorts records newest first, and returns a page of those before the cursor. */
export function page<T>(records: T[], dateOf: (record: T) => string, cursor: unknown, size: unknown, usual?: number) {
  const end = before(cursor);
  const older = records.filter((record) => dateOf(record) < end);
  // ISO dates can be compared as strings, which is much faster than `localeCompare`.
  older.sort((a, b) => (dateOf(a) < dateOf(b) ? 1 : dateOf(a) > dateOf(b) ? -1 : 0));
  return firstPage(older, dateOf, size, usual);
}
