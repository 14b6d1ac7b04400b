// Jest runs this before the first journey, however it was started: they need a fresh build and a browser.
import { buildWeb, chromium, clearFailures } from './prepare.mjs';

export default async function prepare() {
  clearFailures((name) => name !== 'phones');
  process.env.CHROMIUM = chromium();
  await buildWeb();
}
