// Jest runs this before the first journey, however it was started: they need a fresh build and a browser.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { buildWeb, chromium, root } from './prepare.mjs';

export default async function prepare() {
  rmSync(join(root, 'failures'), { recursive: true, force: true });
  process.env.CHROMIUM = chromium();
  await buildWeb();
}
