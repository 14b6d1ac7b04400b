import type { Feed } from '@/core/PagedFeed';

/** One line of the virtualized list: a heading, or records side by side. */
export interface Line<Row> {
  key: string;
  title?: string;
  rows: Row[];
  /** Index of this line's first record in the feed. */
  from: number;
}

/** Groups a feed's rows into the lines of a grid, with a heading above each section. */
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
      // Use the section's title as the key of its first heading, so that a focused field in the heading survives
      // changes to the rows.
      lines.push({ key: `heading ${named.has(title) ? keyOf(row) : title}`, title, rows: [], from });
      named.add(title);
      section = title;
      line = undefined;
    }
    if (!line || line.rows.length === columns) {
      // A record may be in several sections, so its key includes the section's title.
      line = { key: title === undefined ? keyOf(row) : `${title} ${keyOf(row)}`, rows: [], from };
      lines.push(line);
    }
    line.rows.push(row);
  });
  return lines;
}
