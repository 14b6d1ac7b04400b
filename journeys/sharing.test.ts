import type { Page } from 'playwright-core';
import { calls } from './support/device';
import { open } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();
/** The message that waits in the composer for texts. */
const texts = async (page: Page) =>
  (await calls(page, 'otherApps', 'open')).map(([address]) => decodeURIComponent(String(address).split('body=')[1]!));

/** How a messenger would show a link. */
async function previewOf(link: string) {
  const page = await (await fetch(link)).text();
  return Object.fromEntries(Array.from(page.matchAll(/og:(\w+)" content="([^"]*)/g), ([, name, text]) => [name, text]));
}

test('a card of Today goes out as a picture and a link: by text, or copied, once however often one taps', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  await button(page, 'Share').click();
  service.fail({ method: 'POST', path: '/api/files/save', code: 1000 });
  await button(page, 'Share via text').click();
  await page.getByText('Oops, we ran into a problem trying to share').waitFor();
  expect(await texts(page)).toEqual([]);
  await button(page, 'OK').click();

  await page.waitForTimeout(600); // a quicker press would count as a double tap
  await button(page, 'Share via text').dblclick();
  await until(async () => (await texts(page)).length, 1);
  const [link] = await texts(page);
  expect(link).toMatch(/\/(Movies|Shows|Books|Podcasts)\/\w+$/);
  expect((await previewOf(link!)).title).toBeTruthy();
  expect(service.world.sharePictures.size).toBe(1);

  await page.waitForTimeout(600);
  await button(page, 'More share options').click();
  await page.getByText('Copied to the clipboard').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`\n${link}`);
  await until(() => page.getByRole('dialog').count(), 0);
  // The picture was there already.
  expect(service.requests.filter(({ path }) => path === '/api/files/save')).toHaveLength(2);
  expect(complaints).toEqual([]);
});
