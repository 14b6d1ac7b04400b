import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { inflateSync } from 'node:zlib';

/** Converts a WOFF file to TrueType, because the drawing library doesn't read WOFF. */
function unpack(woff: Buffer) {
  const count = woff.readUInt16BE(12);
  const head = Buffer.alloc(12 + count * 16);
  const power = 2 ** Math.floor(Math.log2(count));
  head.writeUInt32BE(woff.readUInt32BE(4), 0);
  head.writeUInt16BE(count, 4);
  head.writeUInt16BE(power * 16, 6);
  head.writeUInt16BE(Math.log2(power), 8);
  head.writeUInt16BE((count - power) * 16, 10);
  const parts: Buffer[] = [head];
  let offset = head.length;
  for (let at = 0; at < count; at += 1) {
    const entry = 44 + at * 20;
    const [from, packedSize, size] = [4, 8, 12].map((field) => woff.readUInt32BE(entry + field)) as [
      number,
      number,
      number,
    ];
    const packed = woff.subarray(from, from + packedSize);
    const table = packedSize < size ? inflateSync(packed) : packed;
    woff.copy(head, 12 + at * 16, entry, entry + 4);
    head.writeUInt32BE(woff.readUInt32BE(entry + 16), 12 + at * 16 + 4);
    head.writeUInt32BE(offset, 12 + at * 16 + 8);
    head.writeUInt32BE(size, 12 + at * 16 + 12);
    const padding = Buffer.alloc((4 - (size % 4)) % 4);
    parts.push(table, padding);
    offset += size + padding.length;
  }
  return Buffer.concat(parts);
}

const LATIN = ['latin'];
const ALL_SUBSETS = [...LATIN, 'latin-ext', 'vietnamese', 'greek', 'greek-ext', 'cyrillic', 'cyrillic-ext'];

/** Characters that the font's Latin subset lacks. */
const OTHER_LETTERS = /[^\0-\u00ff\u2000-\u206f€™]/;

/** Returns the font options for `text`: the app's fonts, and system fonts for scripts that they lack. */
export function fontsFor(text: string, folder: string) {
  const hasOthers = OTHER_LETTERS.test(text);
  return { fontFiles: fontFiles(folder, hasOthers ? ALL_SUBSETS : LATIN), loadSystemFonts: hasOthers };
}

function fontFiles(folder: string, subsets: string[]) {
  const files = join(dirname(require.resolve('@fontsource/inter/package.json')), 'files');
  return subsets.flatMap((subset) =>
    // Bold first: for letters that the Latin subset lacks, the renderer uses the first font that has them, and most text
    // is bold.
    [800, 500].map((weight) => {
      const path = join(folder, `inter-${subset}-${weight}.ttf`);
      if (existsSync(path)) return path;
      const woff = readFileSync(join(files, `inter-${subset}-${weight}-normal.woff`));
      mkdirSync(folder, { recursive: true });
      // Rename the finished file into place, so that another service never reads a partial one.
      writeFileSync(`${path}.${process.pid}`, unpack(woff));
      renameSync(`${path}.${process.pid}`, path);
      return path;
    }),
  );
}
