// Jest runs this before the first day on a phone, however it was started: it needs fresh bundles and a browser.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { buildPhones, chromium, root } from './prepare.mjs';

export default async function prepare() {
  rmSync(join(root, 'failures', 'phones'), { recursive: true, force: true });
  process.env.CHROMIUM = chromium();
  await buildPhones();
}
