import { basename } from 'node:path';
import { FIRST_GOAL_KB, firstScripts, packedKB } from '../tools/bench/firstScripts';
import { open } from './support/open';

test.each(['light', 'dark'] as const)(
  'the page itself shows the app’s sign, never on white: %s',
  async (colorScheme) => {
    const { context, service } = await open({ colorScheme });
    const page = await context.newPage();
    await page.route(/\.js$/, () => {}); // they never come
    await page.goto(service.url, { waitUntil: 'commit' });
    await page.getByRole('img', { name: 'Korvanta' }).waitFor();
    const grounds = await page.evaluate(() =>
      ['html', '#start'].map((name) => getComputedStyle(document.querySelector(name)!).backgroundColor),
    );
    const ground = colorScheme === 'light' ? 'rgb(255, 111, 81)' : 'rgb(28, 28, 30)';
    expect(grounds).toEqual([ground, ground]);
  },
);

test('the welcome screen comes with the scripts that the page names, and those stay small', async () => {
  const { context, service } = await open();
  const first = firstScripts().map((path) => basename(path));
  const page = await context.newPage();
  await page.route(/\.js$/, (route) =>
    first.includes(basename(route.request().url())) ? route.continue() : undefined,
  );
  await page.goto(service.url, { waitUntil: 'commit' });
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('textbox', { name: 'Email' }).waitFor();
  expect(packedKB(firstScripts())).toBeLessThan(FIRST_GOAL_KB);
});
