import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Natives, Platform } from './messages';

const ROOT = join(__dirname, '../..');
const BUILT = join(ROOT, 'dist/phone');

export const NATIVE = join(BUILT, 'native.js');
export const WORKER = join(BUILT, 'worker.js');
export const nativesFile = (platform: Platform) => join(BUILT, `natives-${platform}.json`);

const readJson = (path: string) => JSON.parse(readFileSync(path, 'utf8')) as unknown;

/** Everything that a phone starts with. `tools/run/prepare` makes it. */
export function phoneFiles(platform: Platform) {
  const scripts = join(BUILT, 'app/_expo/static/js', platform);
  const { expo: manifest } = readJson(join(ROOT, 'app.json')) as { expo: object };
  return {
    natives: readJson(nativesFile(platform)) as Natives,
    manifest,
    bundle: join(
      scripts,
      readdirSync(scripts).find((name) => name.endsWith('.js'))!,
    ),
  };
}
