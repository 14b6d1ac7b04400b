import { readFileSync } from 'node:fs';
import { join } from 'node:path';

export type Row = Record<string, string>;

/** Reads a table with one record per line. Columns are separated by " | ", and the first line names them. */
export function readTable(name: string): Row[] {
  const [head = '', ...lines] = readFileSync(join(__dirname, `${name}.txt`), 'utf8')
    .trimEnd()
    .split('\n');
  const cells = (line: string) => line.split('|').map((cell) => cell.trim());
  const columns = cells(head);
  return lines.map((line) => {
    const values = cells(line);
    if (values.length !== columns.length)
      throw new Error(`${name}: ${values.length} columns in "${line.slice(0, 60)}"`);
    return Object.fromEntries(columns.map((column, at) => [column, values[at] ?? '']));
  });
}

export const several = (cell = '', mark = ',') =>
  cell
    .split(mark)
    .map((value) => value.trim())
    .filter(Boolean);
