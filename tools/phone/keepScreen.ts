import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';
import type { Phone } from './Phone';
import { takePicture } from './screen/picture';

const ROOT = join(__dirname, '../..');

/** Returns the path, without extension, for files about a step, such as "failures/phones/first/ios-rates-a-title". */
function pathFor(folder: string, phone: Phone, title: string) {
  const day = basename(expect.getState().testPath!, '.test.ts');
  return join(folder, day, `${phone.platform}-${title.replace(/\W+/g, '-')}`);
}

/** Saves a picture and the text of each phone's screen. Returns a message with their paths. */
export async function keepScreen(phones: Phone[], title: string) {
  const notes: string[] = [];
  for (const [at, phone] of phones.entries()) {
    const path = pathFor(join(ROOT, 'failures/phones'), phone, at ? `${title} ${at + 1}` : title);
    const outline = phone.outline() || 'nothing';
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(`${path}.txt`, `${outline}\n\n${phone.logs.join('\n')}\n`);
    await takePicture(phone, `${path}.png`);
    notes.push(`\n${relative(ROOT, path)}.png and .txt show the screen:\n${outline}`);
  }
  return notes.join('\n');
}

/** Saves a picture of the screen after a step, if `npm run phone` was started with `--pictures`. */
export async function takeStepPicture(phone: Phone, title: string) {
  const { PICTURES } = process.env;
  if (PICTURES) await takePicture(phone, `${pathFor(PICTURES, phone, title)}.png`);
}
