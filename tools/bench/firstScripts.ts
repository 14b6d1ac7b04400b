import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';

const SITE = join(__dirname, '../../dist/web');

const PACKINGS = { gzip: gzipSync, Brotli: brotliCompressSync };
type Packing = keyof typeof PACKINGS;

/** What the first screen may weigh in kilobytes. Whatever comes later is fetched while it starts, or when it is needed. */
export const FIRST_GOALS: { packing: Packing; goal: number }[] = [
  { packing: 'gzip', goal: 430 },
  { packing: 'Brotli', goal: 345 },
];

/** The scripts that the built page names itself, which are all that the welcome screen needs. */
export const firstScripts = () =>
  Array.from(readFileSync(join(SITE, 'index.html'), 'utf8').matchAll(/src="([^"]+\.js)"/g), ([, path]) =>
    join(SITE, path!),
  );

/** Kilobytes of some files, each packed as it is sent. */
export const packedKB = (paths: string[], packing: Packing = 'gzip') =>
  paths.reduce((sum, path) => sum + PACKINGS[packing](readFileSync(path)).length, 0) / 1024;
