import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { inflateSync } from 'node:zlib';

const folder = join(dirname(createRequire(__filename).resolve('@fontsource/inter/package.json')), 'files');

/** Converts a WOFF font into the uncompressed format that the SVG renderer needs. */
function unpack(woff: Buffer) {
  const count = woff.readUInt16BE(12);
  const header = Buffer.alloc(12 + 16 * count);
  woff.copy(header, 0, 4, 8);
  header.writeUInt16BE(count, 4);
  const power = 2 ** Math.floor(Math.log2(count));
  header.writeUInt16BE(power * 16, 6);
  header.writeUInt16BE(Math.log2(power), 8);
  header.writeUInt16BE((count - power) * 16, 10);

  const parts = [header];
  let at = header.length;
  for (let i = 0; i < count; i++) {
    const row = 44 + 20 * i;
    const offset = woff.readUInt32BE(row + 4);
    const packed = woff.readUInt32BE(row + 8);
    const size = woff.readUInt32BE(row + 12);
    const data = woff.subarray(offset, offset + packed);
    const table = Buffer.alloc((size + 3) & ~3);
    (packed < size ? inflateSync(data) : data).copy(table);
    woff.copy(header, 12 + 16 * i, row, row + 4);
    woff.copy(header, 16 + 16 * i, row + 16, row + 20);
    header.writeUInt32BE(at, 20 + 16 * i);
    header.writeUInt32BE(size, 24 + 16 * i);
    parts.push(table);
    at += table.length;
  }
  return Buffer.concat(parts);
}

/** Font files for the weights of Inter that the pictures use. Converted once per machine. */
export const fontFiles = [600, 700, 800].map((weight) => {
  const file = join(tmpdir(), 'korvanta-art', `inter-${weight}.ttf`);
  if (!existsSync(file)) {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, unpack(readFileSync(join(folder, `inter-latin-${weight}-normal.woff`))));
  }
  return file;
});
