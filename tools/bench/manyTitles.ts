import { chromium, type Page } from 'playwright-core';
import type { InPage } from '../../journeys/support/device';
import { startService } from '../../server/start';
import { median, type Figure } from './figure';
import { coldStart, signedInPage } from './start';

const BASE_COUNT = 1000;
/** How long the app may take to start with each number of items, relative to `BASE_COUNT` items. */
const GOALS = { 10_000: 1.3, 50_000: 2 };
const ROUNDS = 5;

const hasStoredItems = (page: Page) =>
  page.waitForFunction(() =>
    (globalThis as InPage).__platform.log.some(({ args }) => args.includes('Successfully Saved Item Cache')),
  );

/**
 * Measures how much longer the app takes to start for users with many items. Alternates between the users, so that a
 * busy machine affects all of them equally.
 */
export async function measureManyTitles(): Promise<Figure[]> {
  const counts = [BASE_COUNT, ...Object.keys(GOALS).map(Number)];
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const services = await Promise.all(counts.map((large) => startService({ test: true, large })));
  try {
    const pages: Page[] = [];
    for (const service of services) {
      const page = await signedInPage(browser, service);
      await hasStoredItems(page);
      pages.push(page);
    }
    const times: number[][] = pages.map(() => []);
    for (let round = 0; round < ROUNDS; round++) {
      for (const [index, page] of pages.entries()) {
        await page.bringToFront();
        times[index]!.push(await coldStart(page));
      }
    }
    const [few, ...many] = times.map(median);
    return Object.values(GOALS).map((goal, index) => ({
      name: `Start with ${counts[index + 1]!.toLocaleString('en')} own titles, against ${BASE_COUNT.toLocaleString('en')}`,
      value: many[index]! / few!,
      unit: 'times',
      goal,
    }));
  } finally {
    await browser.close();
    await Promise.all(services.map((service) => service.stop()));
  }
}
