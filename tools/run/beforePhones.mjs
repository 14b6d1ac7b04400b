// Jest runs this before the first day on a phone, however it was started: it needs fresh bundles and a browser.
import { buildPhones, chromium, clearFailures } from './prepare.mjs';

export default async function prepare() {
  clearFailures((name) => name === 'phones');
  process.env.CHROMIUM = chromium();
  await buildPhones();
}
