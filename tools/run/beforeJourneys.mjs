// Jest runs this before the first journey (a browser test), no matter which command started Jest. Journeys need an
// up-to-date build and a browser.
import { buildWeb, chromium, clearFailures } from './prepare.mjs';

export default async function prepare() {
  clearFailures((name) => name !== 'phones');
  process.env.CHROMIUM = chromium();
  await buildWeb();
}
