import { before, count } from '../http/read';

const anything = () => true;

/**
 * One page of records that come newest first, from the cursor on. `test` is asked only of those that may stand on it.
 * `next` is the cursor of the following page, or null at the end.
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
    // Records of the very same time stay on one page, or the next one would leave them out.
    if (rows.length >= most && date !== last) return { rows, next: last };
    rows.push(record);
    last = date;
  }
  return { rows, next: null };
}

/** The first of many records that are looked up one by one. */
export function firstOf<T>(records: Iterable<T>, most: number) {
  const found: T[] = [];
  for (const record of records) {
    found.push(record);
    if (found.length >= most) break;
  }
  return found;
}

/** One page of records in any order, strictly older than the cursor. */
export function page<T>(records: T[], dateOf: (record: T) => string, cursor: unknown, size: unknown, usual?: number) {
  const end = before(cursor);
  const older = records.filter((record) => dateOf(record) < end);
  // Dates of this form sort as plain texts, which is much quicker than by the rules of a language.
  older.sort((a, b) => (dateOf(a) < dateOf(b) ? 1 : dateOf(a) > dateOf(b) ? -1 : 0));
  return firstPage(older, dateOf, size, usual);
}
