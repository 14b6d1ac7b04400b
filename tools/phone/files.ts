import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Natives, Platform } from './messages';

const ROOT = join(__dirname, '../..');
const BUILD_FOLDER = join(ROOT, 'dist/phone');

export const NATIVE = join(BUILD_FOLDER, 'native.js');
export const WORKER = join(BUILD_FOLDER, 'worker.js');
export const nativesFile = (platform: Platform) => join(BUILD_FOLDER, `natives-${platform}.json`);

const readJson = (path: string) => JSON.parse(readFileSync(path, 'utf8')) as unknown;

interface Manifest {
  scheme: string;
  android: { intentFilters: { data: { scheme: string; host: string }[] }[] };
}

const manifestOf = () => (readJson(join(ROOT, 'app.json')) as { expo: Manifest }).expo;

/** Returns whether the system opens a link in the app. On Android this includes links to the app's website. */
export function opensInApp(platform: Platform, url: string) {
  const { scheme, android } = manifestOf();
  const pages = android.intentFilters.flatMap(({ data }) => data.map((page) => `${page.scheme}://${page.host}`));
  const own = [`${scheme}:`, ...(platform === 'android' ? pages : [])];
  return own.some((start) => url.startsWith(start));
}

/** Returns the files that a phone needs to start. `tools/run/prepare` creates them. */
export function phoneFiles(platform: Platform) {
  const scripts = join(BUILD_FOLDER, 'app/_expo/static/js', platform);
  return {
    natives: readJson(nativesFile(platform)) as Natives,
    manifest: manifestOf(),
    bundle: join(
      scripts,
      readdirSync(scripts).find((name) => name.endsWith('.js'))!,
    ),
  };
}
