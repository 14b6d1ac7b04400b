import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { idFor } from '../data/ids';
import { fontsFor } from './fonts';

const FOLDER = join('.cache', 'pictures');

/**
 * Pictures that are being drawn, by path. The web app may request a picture twice at the same time: to display it and
 * to read its colors.
 */
const drawing = new Map<string, Promise<Buffer>>();

/** Converts SVG to PNG, which phones support. Each picture is drawn once and stored on disk. */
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
    const font = { ...fonts(svg), defaultFontFamily: 'Inter Medium' };
    const data = Buffer.from((await renderAsync(svg, { font })).asPng());
    if (font.fontFiles.length) await store(path, data);
    return data;
  }
}

/** Returns no files if the fonts can't be stored: on a full disk, pictures without text are better than none. */
function fonts(svg: string) {
  try {
    return fontsFor(svg, FOLDER);
  } catch (error) {
    report(error);
    return { fontFiles: [], loadSystemFonts: false };
  }
}

async function store(path: string, data: Buffer) {
  const unfinished = `${path}.${process.pid}`;
  try {
    await mkdir(FOLDER, { recursive: true });
    await writeFile(unfinished, data);
    await rename(unfinished, path);
  } catch (error) {
    report(error);
    await rm(unfinished, { force: true }).catch(() => {});
  }
}

let isReported = false;

/** Logs only the first error, because a page has many pictures. */
function report(error: unknown) {
  if (!isReported) console.error(`Pictures can't be stored in ${FOLDER}:`, error);
  isReported = true;
}
