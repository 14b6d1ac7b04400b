import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from 'playwright-core';
import { startService } from '../../server/start';
import { median, type Figure } from './figure';

const KB = 1024;
const gzipped = (text: Buffer) => gzipSync(text).length;

function scripts(folder: string): string[] {
  return readdirSync(folder).flatMap((name) => {
    const path = join(folder, name);
    return statSync(path).isDirectory() ? scripts(path) : name.endsWith('.js') ? [path] : [];
  });
}

/** How much JavaScript comes before the first screen, how much there is in all, and how long a start takes. */
export async function measureStart(): Promise<Figure[]> {
  const service = await startService({ test: true, port: 0 });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  try {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
    await context.grantPermissions(['notifications'], { origin: service.url });
    const page = await context.newPage();
    await page.goto(service.url);
    await page.getByRole('button', { name: 'Log In' }).waitFor();
    const first = await page.evaluate(scriptsBeforeFirstPaint);

    await page.getByRole('button', { name: 'Log In' }).click();
    await page.getByRole('textbox', { name: 'Email' }).fill(service.account.email);
    await page.getByRole('textbox', { name: 'Password' }).fill(service.account.password);
    await page.getByRole('button', { name: 'Next' }).click();
    await page.getByRole('tab', { name: 'Home' }).waitFor();

    const times: number[] = [];
    for (let round = 0; round < 5; round++) times.push(await coldStart(page));
    const all = scripts('dist/web').reduce((sum, path) => sum + gzipped(readFileSync(path)), 0);
    return [
      { name: 'JavaScript before the first screen, gzip', value: first / KB, unit: 'KB', goal: 550 },
      { name: 'JavaScript of the whole app, gzip', value: all / KB, unit: 'KB', goal: 1536 },
      { name: 'Start to five tabs, signed in, processor slowed 4 times', value: median(times), unit: 'ms', goal: 2000 },
    ];
  } finally {
    await browser.close();
    await service.stop();
  }
}

/** Runs in the page: the bytes of the scripts that were there when it first showed something. What comes later is fetched ahead. */
function scriptsBeforeFirstPaint() {
  const [paint] = performance.getEntriesByName('first-contentful-paint');
  return (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
    .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd <= (paint?.startTime ?? Infinity))
    .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
}

async function coldStart(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const begin = Date.now();
  await page.reload({ waitUntil: 'commit' });
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  const time = Date.now() - begin;
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.waitForTimeout(500);
  return time;
}
