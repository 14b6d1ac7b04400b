import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { open } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('keeps ratings, reviews and lists from Today after a server restart, and while the server is unreachable', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-journey-'));
  const file = join(folder, 'service.json');
  const { page, service, context } = await open({ as: 'ann', service: { file } });
  const title = await page.getByRole('heading').first().innerText();
  /** Returns the server's record of the item that changed last. */
  const newest = ({ items }: typeof service.world) =>
    items.all().sort((one, other) => other.lastUpdateDate.localeCompare(one.lastUpdateDate))[0];

  await button(page, 'Save').click({ delay: 700 });
  await button(page, 'Add to custom list').click();
  await page.getByRole('checkbox').first().click();
  await until(() => newest(service.world)?.belongsToLists.length, 1);
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'Rate').click();
  await page.getByRole('radio', { name: '4 stars' }).click();
  await button(page, 'Write a review').click();
  await page.getByRole('textbox', { name: 'Your review' }).fill('Stays with you for days.');
  await button(page, 'Done').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await until(() => newest(service.world)?.latestInsight?.comment, 'Stays with you for days.');

  const isThere = async () => {
    expect(await page.getByRole('heading').first().innerText()).toBe(title);
    await button(page, 'Your rating: 4 of 5').first().click();
    await button(page, /^Edit your review: Stays with you/).waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  };
  await page.reload();
  await isThere();

  const { port } = service;
  await service.stop();
  const again = await open({ service: { file, port } });
  expect(newest(again.service.world)).toMatchObject({ rating: 4, belongsToLists: [expect.any(String)] });
  await page.reload();
  await isThere();

  await context.route('**/api/**', (route) => route.abort());
  await page.reload();
  await isThere();
  rmSync(folder, { recursive: true });
});
