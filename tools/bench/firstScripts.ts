import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

const SITE = join(__dirname, '../../dist/web');

/** What the first screen may weigh. Whatever comes later is fetched while it starts, or when it is needed. */
export const FIRST_GOAL_KB = 550;

/** The scripts that the built page names itself, which are all that the welcome screen needs. */
export const firstScripts = () =>
  Array.from(readFileSync(join(SITE, 'index.html'), 'utf8').matchAll(/src="([^"]+\.js)"/g), ([, path]) =>
    join(SITE, path!),
  );

/** Kilobytes of some files, each packed as it is sent. */
export const packedKB = (paths: string[]) =>
  paths.reduce((sum, path) => sum + gzipSync(readFileSync(path)).length, 0) / 1024;
