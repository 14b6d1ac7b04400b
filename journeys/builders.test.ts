import { join } from 'node:path';
import type { ElementHandle } from 'playwright-core';
import { open } from './support/open';

const PICTURE = join(__dirname, '../src/images/branding/icons/Icon.png');

async function openPage() {
  const opened = await open({ as: 'ann' });
  await opened.page.goto(`${opened.service.url}/builders`);
  await opened.page.getByRole('tab', { name: 'Components' }).waitFor();
  return opened;
}

test('every part of the kit draws, in both themes, and what opens over the screen closes with Escape', async () => {
  const { page, complaints } = await openPage();
  for (const theme of ['Dark', 'Light']) {
    await page.getByRole('button', { name: theme, exact: true }).click();
    for (const section of await page.getByRole('region').all()) await section.scrollIntoViewIfNeeded();
  }
  const openers = [
    'One picture',
    'Three pictures',
    'Video',
    'Small message',
    'Ended offer',
    'Tip',
    'Choose a birth year',
  ];
  for (const name of [...openers, 'New post', 'Page over everything']) {
    // The element itself: what is covered can't be found by its role.
    const opener = (await page.getByRole('button', { name, exact: true }).first().elementHandle())!;
    await opener.click();
    await page.waitForTimeout(400);
    expect([name, await isUnder(opener)]).toEqual([name, true]);
    await page.keyboard.press('Escape');
    await page.waitForTimeout(400);
    expect([name, await isUnder(opener)]).toEqual([name, false]);
  }
  expect(await page.getByText('This can’t be shown right now.').count()).toBe(0);
  expect(complaints).toEqual([]);
});

/** Whether something lies over an element. */
const isUnder = (element: ElementHandle<SVGElement | HTMLElement>) =>
  element.evaluate((node) => {
    const { x, y, width, height } = node.getBoundingClientRect();
    return !node.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test('every interface to the device answers', async () => {
  const { page, complaints } = await openPage();
  await page.getByRole('tab', { name: 'Interfaces' }).click();
  const ask = (name: string) => page.getByRole('button', { name: `Try ${name}`, exact: true }).click();

  await ask('dialogs');
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await ask('dialogs.actionSheet');
  await page.getByRole('button', { name: 'Book', exact: true }).click();
  const chooser = page.waitForEvent('filechooser');
  await ask('photos');
  await (await chooser).setFiles(PICTURE);
  const download = page.waitForEvent('download');
  await ask('calendar');
  expect((await download).suggestedFilename()).toBe('event.ics');
  await ask('capture');

  await page.waitForFunction(() => !document.querySelector('[aria-label$=" waiting"]'));
  const rows: string[] = [];
  for (const list of ['Storage', 'Device', 'Network', 'Reports', 'Questions']) {
    const items = page.getByRole('list', { name: list, exact: true }).getByRole('listitem');
    rows.push(...(await items.evaluateAll((all) => all.map((row) => row.getAttribute('aria-label') ?? ''))));
  }
  expect(rows.length).toBeGreaterThan(30);
  expect(rows.filter((row) => !row.endsWith(' answered'))).toEqual([]);
  for (const told of ['CachedImage has loaded', /Video lasts \d+ s/]) await page.getByText(told).waitFor();
  expect(complaints).toEqual([]);
});
