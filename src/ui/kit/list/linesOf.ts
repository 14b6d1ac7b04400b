import type { Feed } from '@/core/PagedFeed';

/** What the list draws at once: a heading, or the records that stand side by side. */
export interface Line<Row> {
  key: string;
  title?: string;
  rows: Row[];
  /** The place of the first of them among all rows. */
  from: number;
}

/** A feed's rows as lines of a grid, with a heading above each run of rows of the same section. */
export function linesOf<Row>(
  { rows, keyOf }: Pick<Feed<Row>, 'rows' | 'keyOf'>,
  columns: number,
  sectionOf?: (row: Row) => string,
) {
  const lines: Line<Row>[] = [];
  const named = new Set<string | undefined>();
  let section: string | undefined;
  let line: Line<Row> | undefined;
  rows.forEach((row, from) => {
    const title = sectionOf?.(row);
    if (title !== section) {
      // The first heading of a name stays the same whatever rows come below it: it may hold a field that has the focus.
      lines.push({ key: `heading ${named.has(title) ? keyOf(row) : title}`, title, rows: [], from });
      named.add(title);
      section = title;
      line = undefined;
    }
    if (!line || line.rows.length === columns) {
      // A record may stand in several sections.
      line = { key: title === undefined ? keyOf(row) : `${title} ${keyOf(row)}`, rows: [], from };
      lines.push(line);
    }
    line.rows.push(row);
  });
  return lines;
}
