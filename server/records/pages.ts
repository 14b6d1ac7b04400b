import { before, count } from '../http/read';

/**
 * One page of records, newest first, strictly older than the cursor.
 * `next` is the cursor of the following page, or null at the end.
 */
export function page<T>(records: T[], dateOf: (record: T) => string, cursor: unknown, size: unknown, usual = 10) {
  const older = records
    .filter((record) => dateOf(record) < before(cursor))
    .sort((a, b) => dateOf(b).localeCompare(dateOf(a)));
  const most = count(size, usual);
  const end = older[most - 1] && dateOf(older[most - 1] as T);
  // Records of the very same time stay on one page, or the next one would leave them out.
  const rows = older.filter((record, at) => at < most || dateOf(record) === end);
  const last = rows.at(-1);
  return { rows, next: last && older.length > rows.length ? dateOf(last) : null };
}
