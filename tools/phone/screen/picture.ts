import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Browser, chromium } from 'playwright-core';
import type { Phone } from '../Phone';
import { FONT_FILES } from './fonts';
import { screenHtml } from './html';

/** Timeout for remote pictures. Those that don't load are missing from the saved picture. */
const TIMEOUT_MS = 5000;

let browser: Promise<Browser> | undefined;

const fonts = Object.entries(FONT_FILES)
  .map(([weight, file]) => `@font-face{font-family:Inter;font-weight:${weight};src:url(${pathToFileURL(file).href})}`)
  .join('');
/** Renders letters at their measured width, so that lines break in the same places as on the phone. */
const EXACT_WIDTHS = 'text-rendering:geometricPrecision';
const HEAD = `<meta charset="utf-8"><style>${fonts} body{margin:0;background:white;font-family:Inter;${EXACT_WIDTHS}}</style>`;

/** Saves a picture of the phone's screen, rendered by Chromium. */
export async function takePicture(phone: Phone, path: string) {
  browser ??= chromium.launch({ executablePath: process.env.CHROMIUM, args: ['--allow-file-access-from-files'] });
  const { width, height } = phone.screen.device;
  const page = await (await browser).newPage({ viewport: { width, height } });
  page.setDefaultTimeout(TIMEOUT_MS);
  mkdirSync(dirname(path), { recursive: true });
  const file = `${path}.html`;
  const { screen, hasLightStatusBar: isClockLight } = phone;
  const html = screenHtml(screen.views, { keyboard: screen.keyboard, isClockLight });
  writeFileSync(file, HEAD + phone.addresses.toService(html));
  await page.goto(pathToFileURL(file).href, { waitUntil: 'networkidle' }).catch(() => {});
  await page.screenshot({ path }).catch(() => {});
  await page.close();
  rmSync(file);
}

export const closePictures = async () => (await browser)?.close();
