import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { documents } from './documents';
import { pictures } from './pictures';
import type { Picture } from './pictures/Picture';

// Writes the animation documents and their pictures: npx tsx tools/animations/generate.ts

const src = join(__dirname, '../../src');

/** Four decimals are finer than any screen. */
const short = (_key: string, value: unknown) => (typeof value === 'number' ? Math.round(value * 1e4) / 1e4 : value);

async function draw({ width, height, drawing }: Picture) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" fill="none">${drawing}</svg>`;
  return sharp(new Resvg(svg).render().asPng()).png({ compressionLevel: 9, effort: 10, palette: true }).toBuffer();
}

/** The folder's files, and the same pictures as data addresses, which every player can read. */
async function writeFolder(folder: string, files: Picture[]) {
  const path = join(src, folder);
  mkdirSync(path, { recursive: true });
  const addresses: Record<string, string> = {};
  for (const picture of files) {
    const png = await draw(picture);
    writeFileSync(join(path, picture.file), png);
    addresses[picture.file] = `data:image/png;base64,${png.toString('base64')}`;
  }
  writeFileSync(join(path, 'pictures.json'), `${JSON.stringify(addresses, null, 2)}\n`);
}

async function generate() {
  for (const [name, document] of Object.entries(documents)) {
    writeFileSync(join(src, 'animations', `${name}.json`), `${JSON.stringify(document, short)}\n`);
  }
  for (const [folder, files] of Object.entries(pictures)) await writeFolder(folder, files);
}

void generate();
