import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { startService } from '../../server/start';
import { median, type Figure } from './figure';
import { FIRST_GOAL_KB, firstScripts, packedKB } from './firstScripts';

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

    await page.getByRole('button', { name: 'Log In' }).click();
    await page.getByRole('textbox', { name: 'Email' }).fill(service.account.email);
    await page.getByRole('textbox', { name: 'Password' }).fill(service.account.password);
    await page.getByRole('button', { name: 'Next' }).click();
    await page.getByRole('tab', { name: 'Home' }).waitFor();

    const times: number[] = [];
    for (let round = 0; round < 5; round++) times.push(await coldStart(page));
    return [
      {
        name: 'JavaScript before the first screen, gzip',
        value: packedKB(firstScripts()),
        unit: 'KB',
        goal: FIRST_GOAL_KB,
      },
      { name: 'JavaScript of the whole app, gzip', value: packedKB(scripts('dist/web')), unit: 'KB', goal: 1536 },
      { name: 'Start to five tabs, signed in, processor slowed 4 times', value: median(times), unit: 'ms', goal: 2000 },
    ];
  } finally {
    await browser.close();
    await service.stop();
  }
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
