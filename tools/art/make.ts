// Draws all pictures, frames and the registry that names them:
//   npx tsx tools/art/make.ts              everything but the clips
//   npx tsx tools/art/make.ts tab save     only files whose path contains one of the words
//   npx tsx tools/art/clips.ts             the video clips (needs ffmpeg)
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { appFiles } from './app';
import { framesOf, ping, sequences } from './draw/frames';
import { encode, raster } from './draw/render';
import type { Drawing } from './draw/svg';
import { pictures } from './pictures';
import { callout, registryFiles } from './registry';

const root = join(__dirname, '../..');
const words = process.argv.slice(2);
const wanted = (file: string) => !words.length || words.some((word) => file.includes(word));

function write(file: string, data: Buffer | string) {
  mkdirSync(dirname(join(root, file)), { recursive: true });
  writeFileSync(join(root, file), data);
}

/** The callout's frames in one animated picture, for Android. */
async function animated(draw: (at: number) => Drawing, count: number) {
  const frames = await Promise.all(
    Array.from({ length: count }, (_, i) =>
      raster(draw(i / count), 2)
        .png()
        .toBuffer(),
    ),
  );
  return sharp(frames, { join: { animated: true } })
    .webp({ loop: 0, delay: frames.map(() => 42), quality: 80 })
    .toBuffer();
}

async function main() {
  const files = new Map<string, Drawing>();
  for (const [, file, drawing] of Object.values(pictures).flat()) files.set(file, drawing);
  for (const { file, drawing } of sequences.flatMap(framesOf)) files.set(file, drawing);
  for (const [file, drawing] of files) if (wanted(file)) write(`src/images/${file}`, await encode(drawing, file));
  if (wanted(callout)) write(`src/images/${callout}`, await animated(ping(140), 45));
  for (const [file, data] of await appFiles()) if (wanted(file)) write(`src/images/${file}`, data);
  for (const [file, text] of registryFiles()) write(`src/ui/art/${file}`, text);
}

void main();
