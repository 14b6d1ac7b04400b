import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core';
import { allowNotifications } from '../../journeys/support/open';
import { startService, type RunningService } from '../../server/start';
import { median, type Figure } from './figure';
import { FIRST_GOALS, firstScripts, packedKB } from './firstScripts';

function scripts(folder: string): string[] {
  return readdirSync(folder).flatMap((name) => {
    const path = join(folder, name);
    return statSync(path).isDirectory() ? scripts(path) : name.endsWith('.js') ? [path] : [];
  });
}

/**
 * Returns a page that is signed in with the service's sample account. It records how long the app takes to start after
 * each reload.
 */
export async function signedInPage(
  browser: Browser,
  { url, account }: RunningService,
  options?: BrowserContextOptions,
) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, ...options });
  await allowNotifications(context, url);
  await context.addInitScript({ content: RECORD_START });
  const page = await context.newPage();
  await page.goto(url);
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(account.email);
  await page.getByRole('textbox', { name: 'Password' }).fill(account.password);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  return page;
}

/** Measures the size of the JavaScript, for the first screen and in total, and how fast the app starts. */
export async function measureStart(): Promise<Figure[]> {
  const service = await startService({ test: true, port: 0 });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  try {
    const page = await signedInPage(browser, service);
    // Introductions to new features open once and cover the tabs.
    await page
      .getByRole('button', { name: 'Maybe later' })
      .click({ timeout: 5000 })
      .catch(() => {});

    const first = await firstPicture(browser, service.url);
    const times: number[] = [];
    for (let round = 0; round < 5; round++) times.push(await coldStart(page));
    return [
      ...FIRST_GOALS.map(({ packing, goal }) => ({
        name: `JavaScript before the first screen, ${packing}`,
        value: packedKB(firstScripts(), packing),
        unit: 'KB',
        goal,
      })),
      { name: 'JavaScript of the whole app, gzip', value: packedKB(scripts('dist/web')), unit: 'KB', goal: 1536 },
      { name: 'First picture on a slow phone', value: first, unit: 'ms', goal: 500 },
      { name: 'Start to five tabs, signed in, processor slowed 4 times', value: median(times), unit: 'ms', goal: 700 },
    ];
  } finally {
    await browser.close();
    await service.stop();
  }
}

/** Measures when a new user sees the first picture, with 400 ms latency, 200 KB/s and a slow processor. */
async function firstPicture(browser: Browser, url: string) {
  const page = await browser.newPage();
  const session = await page.context().newCDPSession(page);
  const line = { offline: false, latency: 400, downloadThroughput: 200 * 1024, uploadThroughput: 100 * 1024 };
  await session.send('Network.emulateNetworkConditions', line);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(url, { waitUntil: 'commit' });
  const paint = await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime);
  const time = await paint.jsonValue();
  await page.close();
  return time ?? NaN;
}

/**
 * The page itself records when the tabs are rendered and the splash screen fades. An external observer would have to
 * wait for the busy page, and would keep it busy longer.
 */
const RECORD_START = `new MutationObserver((_, observer) => {
  const picture = document.querySelector('#start');
  if (!document.querySelector('[role=tab]') || (picture && picture.style.opacity !== '0')) return;
  performance.mark('started');
  observer.disconnect();
}).observe(document, { subtree: true, childList: true, attributeFilter: ['style'] })`;

/** Returns how long the app takes to display the tabs, on a slow processor. */
export async function coldStart(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.reload({ waitUntil: 'commit' });
  await page.waitForTimeout(3000);
  const started = await page.waitForFunction(() => performance.getEntriesByName('started')[0]?.startTime);
  const time = (await started.jsonValue()) ?? NaN;
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.waitForTimeout(500);
  return time;
}
