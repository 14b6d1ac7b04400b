import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { idFor } from '../data/ids';
import { fontFiles } from './fonts';

const FOLDER = join('.cache', 'pictures');

/** What is being drawn now, by path: a page asks for its cover twice at once, for the picture and for its colours. */
const drawing = new Map<string, Promise<Buffer>>();

/** Draws an SVG as PNG, which phones show too. Each picture is drawn once and kept on the disk. */
export function png(svg: string) {
  const path = join(FOLDER, `${idFor(svg)}.png`);
  const drawn = drawing.get(path) ?? draw(svg, path).finally(() => drawing.delete(path));
  drawing.set(path, drawn);
  return drawn;
}

async function draw(svg: string, path: string) {
  try {
    return await readFile(path);
  } catch {
    const font = { fontFiles: fontFiles(FOLDER), loadSystemFonts: false, defaultFontFamily: 'Inter Medium' };
    const data = Buffer.from((await renderAsync(svg, { font })).asPng());
    await mkdir(FOLDER, { recursive: true });
    await writeFile(`${path}.${process.pid}`, data);
    await rename(`${path}.${process.pid}`, path);
    return data;
  }
}
