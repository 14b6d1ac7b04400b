import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

const ROOT = join(__dirname, '../../..');
const EXTENSION = /(@[\d.]+x)?\.\w+$/;

/** File URLs of the pictures that are bundled with the app, by the names that phones use for them. */
const files = new Map<string, string>();
for (const name of readdirSync(join(ROOT, 'src'), { recursive: true, encoding: 'utf8' })) {
  if (!/\.(png|jpe?g|webp|gif)$/.test(name)) continue;
  const plain = join('src', name).replace(EXTENSION, '');
  const address = pathToFileURL(join(ROOT, 'src', name)).href;
  files.set(plain, address); // iOS: "…/Korvanta.app/assets/src/images/logo@3x.png"
  files.set(plain.toLowerCase().replaceAll('/', '_').replace(/\W/g, ''), address); // Android: "src_images_logo"
}

export const assetOf = (uri: string) =>
  files.get(uri.replace(/^.*\.app\/assets\//, '').replace(EXTENSION, '')) ?? files.get(uri.split('/').pop()!);
