// Jest runs this before the first phone day, whatever command started it. Phone days need up-to-date bundles and a
// browser.
import { buildPhones, chromium, clearFailures } from './prepare.mjs';

export default async function prepare() {
  clearFailures((name) => name === 'phones');
  process.env.CHROMIUM = chromium();
  await buildPhones();
}
