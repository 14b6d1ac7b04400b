import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { RecordFile } from './RecordFile';
import { type Row, salvage } from './salvage';

test('reads the same rows as SQLite, and still finds those on intact pages if one page is damaged', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-'));
  const file = await RecordFile.open(join(folder, 'service.db'));
  const row = (at: number, length: number): Row => ({
    kind: at % 2 ? 'lists' : 'items',
    id: `${at}`,
    json: at % 9 ? JSON.stringify({ title: 'ä'.repeat(length) }) : null,
  });
  // Some rows are longer than a page.
  await file.write(Array.from({ length: 400 }, (_, at) => row(at, at % 20 ? at : 4000)));
  await file.write(
    Array.from({ length: 40 }, (_, at) => row(at * 7, 900)),
    Array.from({ length: 40 }, (_, at) => row(at * 3, 0)),
  );
  const rows = await file.rows();
  await file.close();
  const bytes = readFileSync(join(folder, 'service.db'));
  rmSync(folder, { recursive: true });
  expect(salvage(bytes)).toEqual({ rows, lost: [] });

  const SIZE = 4096;
  for (let at = 0; at < bytes.length; at += SIZE) {
    const damaged = Buffer.from(bytes);
    for (let byte = at; byte < at + SIZE; byte += 1) damaged[byte] = (byte * 7919) % 251;
    const found = new Set(salvage(damaged).rows.map((one) => JSON.stringify(one)));
    expect(rows.filter((one) => !found.has(JSON.stringify(one))).length).toBeLessThan(60);
  }
});
