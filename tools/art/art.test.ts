import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { framesOf, sequences } from './draw/frames';
import { pictures } from './pictures';
import { callout, registryFiles } from './registry';

const root = join(__dirname, '../..');
const images = join(root, 'src/images');
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => statSync(join(folder, file)).isFile());

const drawn = [
  ...Object.values(pictures)
    .flat()
    .map(([, file, drawing]) => ({ file, drawing })),
  ...sequences.flatMap(framesOf),
];

test('keeps the registry and the picture files in line with the table', () => {
  for (const [file, text] of registryFiles()) expect(readFileSync(join(root, 'src/ui/art', file), 'utf8')).toBe(text);
  const extra = (file: string) => file.startsWith('app/') || file.startsWith('licences/');
  expect(
    filesIn(images)
      .filter((file) => !extra(file))
      .sort(),
  ).toEqual([...new Set([...drawn.map(({ file }) => file), callout])].sort());
});

test('gives each picture a unique name on Android, which drops everything but letters, digits and underscores', () => {
  const files = new Set(drawn.map(({ file }) => file));
  const names = Array.from(files, (file) => file.toLowerCase().replace(/@\dx|[^a-z0-9_/]/g, ''));
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});

test('writes each file in the format that its extension indicates, at the size of its drawing', async () => {
  const wrong = await Promise.all(
    drawn.map(async ({ file, drawing: { width, height, density = 3 } }) => {
      const { format, width: w, height: h } = await sharp(join(images, file)).metadata();
      const fits =
        format === (file.endsWith('.jpg') ? 'jpeg' : 'png') &&
        Math.abs(w - width * density) <= 1 &&
        Math.abs(h - height * density) <= 1;
      return fits ? [] : [file];
    }),
  );
  expect(wrong.flat()).toEqual([]);
  expect(await sharp(join(images, callout)).metadata()).toMatchObject({ format: 'webp', pages: 45 });
});

test('keeps pictures and clips below 11 MB', () => {
  const sizes = [images, join(root, 'src/movies')].flatMap((folder) =>
    filesIn(folder).map((file) => statSync(join(folder, file)).size),
  );
  expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(11 * 1024 * 1024);
});
