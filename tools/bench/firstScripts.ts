import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, gzipSync } from 'node:zlib';

const SITE = join(__dirname, '../../dist/web');

const PACKINGS = { gzip: gzipSync, Brotli: brotliCompressSync };
type Packing = keyof typeof PACKINGS;

/** Maximum compressed size of the scripts for the first screen, in KB. All other scripts load later. */
export const FIRST_GOALS: { packing: Packing; goal: number }[] = [
  { packing: 'gzip', goal: 430 },
  { packing: 'Brotli', goal: 345 },
];

/** Returns the scripts that the built page itself loads, which are all that the welcome screen needs. */
export const firstScripts = () =>
  Array.from(readFileSync(join(SITE, 'index.html'), 'utf8').matchAll(/src="([^"]+\.js)"/g), ([, path]) =>
    join(SITE, path!),
  );

/** Returns the total compressed size of the files in KB. */
export const packedKB = (paths: string[], packing: Packing = 'gzip') =>
  paths.reduce((sum, path) => sum + PACKINGS[packing](readFileSync(path)).length, 0) / 1024;
