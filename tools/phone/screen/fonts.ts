import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDER = join(__dirname, '../../../node_modules/@expo-google-fonts/inter');
export const FONT_FILES: Record<number, string> = {
  400: join(FOLDER, '400Regular/Inter_400Regular.ttf'),
  600: join(FOLDER, '600SemiBold/Inter_600SemiBold.ttf'),
  700: join(FOLDER, '700Bold/Inter_700Bold.ttf'),
};

/** Width of characters that the font lacks, such as emoji, relative to the font size. */
const OTHER_WIDTH = 1.2;

/** Returns a function that returns the width of a character relative to the font size. */
function readWidths(path: string) {
  const font = readFileSync(path);
  const u16 = (at: number) => font.readUInt16BE(at);
  const tables: Record<string, number> = {};
  for (let at = 12; at < 12 + u16(4) * 16; at += 16) {
    tables[font.toString('latin1', at, at + 4)] = font.readUInt32BE(at + 8);
  }
  const { head = 0, hhea = 0, hmtx = 0, cmap = 0 } = tables;
  const unitsPerEm = u16(head + 18);
  const widthCount = u16(hhea + 34);

  // The format 4 subtable: segments of characters, each with its end, start, delta and offset into a list of glyphs.
  const subtables = Array.from({ length: u16(cmap + 2) }, (_, at) => cmap + font.readUInt32BE(cmap + 8 + at * 8));
  const segments = subtables.find((at) => u16(at) === 4)!;
  const size = u16(segments + 6);
  const ends = segments + 14;
  const starts = ends + size + 2;
  const deltas = starts + size;
  const offsets = deltas + size;

  function glyphOf(code: number) {
    for (let at = 0; at < size; at += 2) {
      if (code > u16(ends + at)) continue;
      const start = u16(starts + at);
      if (code < start) return 0;
      const offset = u16(offsets + at);
      const glyph = offset ? u16(offsets + at + offset + (code - start) * 2) : code;
      return glyph && (glyph + u16(deltas + at)) & 0xffff;
    }
    return 0;
  }

  const known = new Map<number, number>();
  return (code: number) => {
    let width = known.get(code);
    if (width === undefined) {
      const glyph = glyphOf(code);
      width = glyph ? u16(hmtx + Math.min(glyph, widthCount - 1) * 4) / unitsPerEm : OTHER_WIDTH;
      known.set(code, width);
    }
    return width;
  };
}

const regular = readWidths(FONT_FILES[400]!);
const semiBold = readWidths(FONT_FILES[600]!);
const bold = readWidths(FONT_FILES[700]!);

export function widthOf(letter: string, weight: string | number) {
  const heavy = weight === 'bold' ? 700 : Number(weight) || 400;
  return (heavy >= 700 ? bold : heavy >= 500 ? semiBold : regular)(letter.codePointAt(0)!);
}
