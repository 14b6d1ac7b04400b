import { before, count } from '../http/read';

const anything = () => true;

/**
 * One page of records, newest first, strictly older than the cursor. `test` is asked only of those that may stand on it.
 * `next` is the cursor of the following page, or null at the end.
 */
export function page<T>(
  records: T[],
  dateOf: (record: T) => string,
  cursor: unknown,
  size: unknown,
  usual = 10,
  test: (record: T) => boolean = anything,
) {
  const end = before(cursor);
  const most = count(size, usual);
  const older = records.filter((record) => dateOf(record) < end);
  // Dates of this form sort as plain texts, which is much quicker than by the rules of a language.
  older.sort((a, b) => (dateOf(a) < dateOf(b) ? 1 : dateOf(a) > dateOf(b) ? -1 : 0));

  const rows: T[] = [];
  let last = '';
  for (const record of older) {
    if (!test(record)) continue;
    const date = dateOf(record);
    // Records of the very same time stay on one page, or the next one would leave them out.
    if (rows.length >= most && date !== last) return { rows, next: last };
    rows.push(record);
    last = date;
  }
  return { rows, next: null };
}
