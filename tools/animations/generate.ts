import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { raster } from '../art/draw/render';
import type { Drawing } from '../art/draw/svg';
import { documents } from './documents';
import { textOf } from './format';
import { pictures } from './pictures';

// Writes the animation documents and their pictures: npx tsx tools/animations/generate.ts

const src = join(__dirname, '../../src');

/** Writes the files of a folder, and a JSON file with the same pictures as data URLs, which all players can read. */
async function writeFolder(folder: string, files: Record<string, Drawing>) {
  const path = join(src, folder);
  mkdirSync(path, { recursive: true });
  const addresses: Record<string, string> = {};
  for (const [file, drawing] of Object.entries(files)) {
    const png = await raster(drawing, 1).png({ palette: true, quality: 95, effort: 10 }).toBuffer();
    writeFileSync(join(path, file), png);
    addresses[file] = `data:image/png;base64,${png.toString('base64')}`;
  }
  writeFileSync(join(path, 'pictures.json'), `${JSON.stringify(addresses, null, 2)}\n`);
}

async function generate() {
  for (const [name, document] of Object.entries(documents)) {
    writeFileSync(join(src, 'animations', `${name}.json`), textOf(document));
  }
  for (const [folder, files] of Object.entries(pictures)) await writeFolder(folder, files);
}

void generate();
