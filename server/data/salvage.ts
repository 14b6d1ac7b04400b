export interface Row {
  kind: string;
  id: string;
  /** The record as JSON, or null if it was deleted. */
  json: string | null;
}

/** Types of pages: leaves of the table, leaves of the index, and inner nodes of the index. */
const [TABLE, INDEX, BRANCH] = [0x0d, 0x0a, 0x02];
const FILE_HEADER_SIZE = 100;

/** Reads a variable-length integer of one to nine bytes. Returns it and the position after it. */
function number(from: Buffer, at: number): [number, number] {
  let value = 0;
  for (let place = at; place < at + 8; place += 1) {
    const byte = from.readUInt8(place);
    value = value * 128 + (byte & 127);
    if (byte < 128) return [value, place + 1];
  }
  return [value * 256 + from.readUInt8(at + 8), at + 9];
}

/**
 * Returns the text columns of a record. Its header contains the type of each column: odd numbers from 13 up mean text
 * and encode its length.
 */
function textsOf(record: Buffer) {
  const [head, start] = number(record, 0);
  const texts: (string | null)[] = [];
  let end = head;
  for (let at = start; at < head;) {
    const [type, next] = number(record, at);
    at = next;
    if (type === 0) texts.push(null);
    if (type < 13 || type % 2 === 0) continue;
    const begin = end;
    end += (type - 13) / 2;
    if (end > record.length) throw new RangeError('The record is cut off.');
    texts.push(record.toString('utf8', begin, end));
  }
  return texts;
}

/**
 * Reads the rows of a damaged database page by page (https://sqlite.org/fileformat2.html), because SQLite stops at the
 * first unreadable page. Also returns which rows are lost, if the index still contains them.
 */
export function salvage(file: Buffer) {
  const given = file.length > FILE_HEADER_SIZE ? file.readUInt16BE(16) : 0;
  const size = given >= 512 && (given & (given - 1)) === 0 ? given : 4096;
  const pageAt = (at: number) => file.subarray(at * size, (at + 1) * size);

  /** Returns the content of a cell. If it is long, all but its beginning is on overflow pages. */
  function contentOf(page: Buffer, at: number, length: number, maxLocal: number) {
    const minLocal = Math.floor(((size - 12) * 32) / 255) - 23;
    const fitting = minLocal + ((length - minLocal) % (size - 4));
    const local = length <= maxLocal ? length : fitting <= maxLocal ? fitting : minLocal;
    const parts = [page.subarray(at, at + local)];
    let missing = length - local;
    for (let next = missing && page.readUInt32BE(at + local); missing > 0; missing -= size - 4) {
      const more = pageAt(next - 1);
      next = more.readUInt32BE(0);
      parts.push(more.subarray(4, 4 + missing));
    }
    return Buffer.concat(parts);
  }

  const rows: (Row & { place: number })[] = [];
  const named: Pick<Row, 'kind' | 'id'>[] = [];

  function readCell(page: Buffer, type: number, at: number) {
    const [length, next] = number(page, type === BRANCH ? at + 4 : at);
    if (length > file.length) return;
    const [place, start] = type === TABLE ? number(page, next) : [0, next];
    const maxLocal = type === TABLE ? size - 35 : Math.floor(((size - 12) * 64) / 255) - 23;
    const [kind, id, json, ...others] = textsOf(contentOf(page, start, length, maxLocal));
    if (!kind || !id || others.length) return;
    if (type !== TABLE) named.push({ kind, id });
    else if (json !== undefined) rows.push({ kind, id, json, place });
  }

  for (let at = 0; at * size < file.length; at += 1) {
    const page = pageAt(at);
    const head = at ? 0 : FILE_HEADER_SIZE;
    const type = page[head] ?? 0;
    if (![TABLE, INDEX, BRANCH].includes(type)) continue;
    const cells = head + (type === BRANCH ? 12 : 8);
    for (let cell = 0; cell < page.readUInt16BE(head + 3); cell += 1)
      try {
        readCell(page, type, page.readUInt16BE(cells + 2 * cell));
      } catch (error) {
        if (!(error instanceof RangeError)) throw error; // a RangeError means that the cell is damaged
      }
  }
  const found = new Set(rows.map(({ kind, id }) => `${kind}/${id}`));
  return {
    rows: rows.sort((a, b) => a.place - b.place).map(({ kind, id, json }): Row => ({ kind, id, json })),
    lost: named.filter(({ kind, id }) => !found.has(`${kind}/${id}`)),
  };
}
