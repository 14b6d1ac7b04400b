// Jest runs this before the first test on a simulated phone, no matter which command started Jest. These tests need
// up-to-date bundles and a browser.
import { buildPhones, chromium, clearFailures } from './prepare.mjs';

export default async function prepare() {
  clearFailures((name) => name === 'phones');
  process.env.CHROMIUM = chromium();
  await buildPhones();
}
