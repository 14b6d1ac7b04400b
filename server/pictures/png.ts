import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { idFor } from '../data/ids';
import { fontFiles } from './fonts';

const FOLDER = join('.cache', 'pictures');

/** Draws an SVG as PNG, which phones show too. Each picture is drawn once and kept on the disk. */
export async function png(svg: string) {
  const path = join(FOLDER, `${idFor(svg)}.png`);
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
