/*
 * Opens the builders page in a browser as `ann` and works through its areas: shared components,
 * overlays, a sample page with tabs, and buttons that call platform APIs. The tests get their page
 * from `openPage`, act on it through accessible roles and names, and then check texts, positions
 * or what lies at a point on the screen. Where something moves, a fixed pause comes before the
 * measurement, because a click or wheel event returns before the movement has ended. The
 * `complaints` list must be empty at the end of each test.
 */
import { join } from 'node:path';
import type { ElementHandle } from 'playwright-core';
import { open } from './support/open';

const PICTURE = join(__dirname, '../src/images/branding/icons/Icon.png');

/**
 * `area` goes into the URL as it is, so it must already be percent-encoded, as in
 * `Over%20the%20screen`. Waiting for the tab list lets callers read the tabs at once.
 */
async function openPage(area = '') {
  const opened = await open({ as: 'ann' });
  await opened.page.goto(`${opened.service.url}/builders/${area}`);
  await opened.page.getByRole('tablist', { name: 'Areas' }).waitFor();
  return opened;
}

/** The buttons that open an overlay, by area. */
const OPENERS: Record<string, string[]> = {
  Asks: ['Ask posted'],
  Buttons: ['New post'],
  Forms: ['Choose a birth year'],
  'Over the screen': [
    'One picture',
    'Three pictures',
    'Video',
    'Small message',
    'Ended offer',
    'Tip',
    'Page over everything',
  ],
};

test('renders every shared component in both themes, and closes overlays with Escape', async () => {
  const { page, complaints } = await openPage();
  const areas = page.getByRole('tablist', { name: 'Areas' }).getByRole('tab');
  for (const area of await areas.allTextContents()) {
    await page.getByRole('tab', { name: area, exact: true }).last().click();
    await page.getByRole('region', { name: area, exact: true }).waitFor();
    // The area has been rendered in one theme by now, and this click renders it in the other. The
    // pattern matches whichever of the two names the button has at the moment.
    await page.getByRole('button', { name: /^(Dark|Light)$/ }).click();
    for (const name of OPENERS[area] ?? []) {
      // Use a handle, so that all checks refer to the same element.
      const opener = (await page.getByRole('button', { name, exact: true }).first().elementHandle())!;
      await opener.click();
      await page.waitForTimeout(400);
      // The name is part of the compared value so that a failure tells which overlay it was.
      expect([name, await isUnder(opener)]).toEqual([name, true]);
      await page.keyboard.press('Escape');
      await page.waitForTimeout(400);
      expect([name, await isUnder(opener)]).toEqual([name, false]);
    }
    expect([area, await page.getByText('This can’t be shown right now.').count()]).toEqual([area, 0]);
  }
  expect(complaints).toEqual([]);
});

/** Whether an element is covered. */
const isUnder = (element: ElementHandle<SVGElement | HTMLElement>) =>
  element.evaluate((node) => {
    // The middle of the element is tested: a box at (10, 20) that is 100 wide and 40 high gives
    // the point (60, 40).
    const { x, y, width, height } = node.getBoundingClientRect();
    // `contains` is also true for the node itself, so hitting the button or its label means
    // uncovered. Outside the window `elementFromPoint` returns null, which counts as covered.
    return !node.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test('opens the option sheet on top of the overlay for new posts', async () => {
  const { page, complaints } = await openPage('Buttons');
  // Each click waits until its button can receive the pointer, so a sheet that opened beneath the
  // overlay would make the next click time out.
  for (const name of ['New post', 'List', 'Book'])
    await page.getByRole('button', { name, exact: true }).first().click();
  await page.getByRole('heading', { name: 'New List' }).waitFor();
  expect(complaints).toEqual([]);
});

test('scrolls a dialog that is taller than the window', async () => {
  const { page, complaints } = await openPage('Over%20the%20screen');
  await page.setViewportSize({ width: 640, height: 260 });
  await page.getByRole('button', { name: 'Tip', exact: true }).click();
  // Wheel events go to whatever is under the pointer, so it has to be over the dialog first.
  await page.getByRole('heading', { name: 'Rate or Save it!' }).hover();
  await page.mouse.wheel(0, 500);
  const button = page.getByRole('button', { name: 'Got it!' });
  await page.waitForTimeout(400);
  const { y, height } = (await button.boundingBox())!;
  // The box is relative to the window, so a button at y 200 with height 44 ends at 244 and fits.
  expect(y + height).toBeLessThan(260);
  await button.click();
  expect(complaints).toEqual([]);
});

test("collapses a large header when scrolling, keeps it collapsed on the next tab, and keeps each tab's scroll position", async () => {
  const { page, complaints } = await openPage('Pages');
  const sample = page.getByRole('region', { name: 'Pages', exact: true });
  // Rounding lets later checks compare positions for equality. The text must be rendered, or there
  // is no box to read.
  const top = async (text: string) => Math.round((await sample.getByText(text, { exact: true }).boundingBox())!.y);
  const show = async (tab: string) => {
    await sample.getByRole('tab', { name: tab }).click();
    await page.waitForTimeout(400);
  };
  // This comes before the first measurement, as scrolling the page later would shift the positions
  // being compared.
  await sample.scrollIntoViewIfNeeded();
  const large = await top('Comments');
  expect(await top('Suggestion 1')).toBeGreaterThan(large);

  await sample.getByText('Suggestion 3', { exact: true }).hover();
  await page.mouse.wheel(0, 900);
  await page.waitForTimeout(400);
  const [small, read] = [await top('Comments'), await top('Suggestion 14')];
  expect(small).toBeLessThan(large - 100);

  await show('Comments');
  expect(await top('Comments')).toBe(small);
  // The second tab starts at its own top: its first comment is right below the tab bar, although
  // the first tab was scrolled far down.
  expect((await top('Comment 1')) - small).toBeLessThan(80);
  await show('Suggestions');
  expect([await top('Comments'), await top('Suggestion 14')]).toEqual([small, read]);
  expect(complaints).toEqual([]);
});

test('gets a response from every platform API', async () => {
  const { page, complaints } = await openPage();
  await page.getByRole('tab', { name: 'Interfaces' }).click();
  const ask = (name: string) => page.getByRole('button', { name: `Try ${name}`, exact: true }).click();

  await ask('dialogs');
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await ask('dialogs.actionSheet');
  await page.getByRole('button', { name: 'Book', exact: true }).click();
  // Start listening before the click, or the event could fire unnoticed. The download below
  // follows the same order.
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
    // A row without a label becomes an empty string, which then fails the check for ` answered`.
    rows.push(...(await items.evaluateAll((all) => all.map((row) => row.getAttribute('aria-label') ?? ''))));
  }
  // Without a minimum, the next check would also pass if no rows were found.
  expect(rows.length).toBeGreaterThan(30);
  expect(rows.filter((row) => !row.endsWith(' answered'))).toEqual([]);
  for (const told of ['CachedImage has loaded', /Video lasts \d+ s/]) await page.getByText(told).waitFor();

  const advert = page.getByText('An advert', { exact: true });
  // Checked before scrolling, to prove that scrolling is what triggers the message.
  expect(await page.getByText('InView was seen').count()).toBe(0);
  await advert.scrollIntoViewIfNeeded();
  await page.getByText('InView was seen').waitFor();
  await page.getByRole('button', { name: 'Celebrate', exact: true }).click();
  await page.getByText('Confetti has fallen').waitFor();
  expect(complaints).toEqual([]);
});
