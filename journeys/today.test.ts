import type { Page } from 'playwright-core';
import { open } from './support/open';

/** Reads again and again, for 5 s at most, until the value is right. */
async function until<T>(read: () => Promise<T>, isRight: (value: T) => boolean) {
  for (const end = Date.now() + 5000; ;) {
    const value = await read();
    if (isRight(value)) return value;
    if (Date.now() > end) throw new Error(`Still ${JSON.stringify(value)}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

/** Of the card in view: the others are hidden from readers. */
const title = (page: Page) => page.getByRole('heading').first().innerText();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Does what should turn the card, and gives the title that has come into view. */
async function turned(page: Page, turn: () => Promise<unknown>) {
  const before = await title(page);
  await turn();
  const now = await until(
    () => title(page),
    (name) => name !== before,
  );
  await page.waitForTimeout(600); // until it rests
  expect(await title(page)).toBe(now); // one card, not two
  return now;
}

async function drag(page: Page, from: number, to: number) {
  await page.mouse.move(150, from);
  await page.mouse.down();
  await page.mouse.move(150, to, { steps: 4 });
  await page.mouse.up();
}

test('wheel, keys and mouse turn one card each, and only the card in view plays', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await page.getByRole('heading').first().waitFor();
  const first = await title(page);
  const second = await turned(page, () => page.keyboard.press('ArrowDown'));
  await page.mouse.move(150, 400);
  await turned(page, () => page.mouse.wheel(0, 100));
  expect(await turned(page, () => drag(page, 300, 650))).toBe(second);

  const clips = () => page.locator('video').evaluateAll((all) => all.map((clip) => (clip as HTMLVideoElement).paused));
  await until(clips, (paused) => paused.length > 0 && paused.length <= 2 && !paused.includes(true));
  await button(page, 'Settings').click();
  await until(clips, (paused) => !paused.length);
  await page.goBack();
  await until(clips, (paused) => paused.length > 0 && !paused.includes(true));

  await page.getByRole('tab', { name: 'Home' }).click();
  expect(await turned(page, () => page.getByRole('tab', { name: 'Home' }).click())).toBe(first);
  expect(complaints).toEqual([]);
});

test('a double tap saves once, "Undo" takes it back, and so does the server when it refuses', async () => {
  const { page, service } = await open({ as: 'ann' });
  const saves = () => service.requests.filter(({ path }) => path === '/api/items/create/v2').length;
  await page.getByRole('heading').first().waitFor();

  await button(page, 'Save').dblclick();
  await button(page, 'Saved, choose lists').waitFor();
  await button(page, 'Undo').click();
  await button(page, 'Save').waitFor();
  expect(saves()).toBe(2);

  service.fail({ method: 'POST', path: '/api/items/create/v2', times: 1, code: 4000, delay: 500 });
  await button(page, 'Save').click();
  await button(page, 'Saved, choose lists').waitFor();
  await button(page, 'Save').waitFor();
});

test('a genre opens a tab with its titles, and closes it again', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await page.getByRole('heading').first().waitFor();
  const genre = page.getByRole('group', { name: 'Genres' }).first().getByRole('button').first();
  const close = button(page, `Close ${await genre.innerText()}`);
  await turned(page, () => genre.click());
  await turned(page, () => close.click());
  expect(await close.count()).toBe(0);
  expect(complaints).toEqual([]);
});
