// Draws all pictures and frames, and writes the registry that names them:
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

let drawn = 0;

function write(file: string, data: Buffer | string) {
  mkdirSync(dirname(join(root, file)), { recursive: true });
  writeFileSync(join(root, file), data);
}

function writePicture(file: string, data: Buffer | string) {
  write(`src/images/${file}`, data);
  drawn += 1;
  if (words.length) console.log(`src/images/${file}`);
}

/** Combines the frames of `Callout` into one animated picture, for Android. */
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
  for (const [file, drawing] of files) if (wanted(file)) writePicture(file, await encode(drawing, file));
  if (wanted(callout)) writePicture(callout, await animated(ping(140), 45));
  for (const [file, data] of await appFiles()) if (wanted(file)) writePicture(file, data);
  for (const [file, text] of registryFiles()) write(`src/ui/art/${file}`, text);
  console.log(drawn ? `Files drawn: ${drawn}` : `No picture has ${words.join(' or ')} in its path.`);
  process.exitCode = drawn ? 0 : 1;
}

void main();
