import { basename } from 'node:path';
import { FIRST_GOALS, firstScripts, packedKB } from '../tools/bench/firstScripts';
import { calls } from './support/device';
import { open } from './support/open';

test.each(['light', 'dark'] as const)(
  'shows the logo on the app’s background color before any script has loaded, in %s mode',
  async (colorScheme) => {
    const { context, service } = await open({ colorScheme });
    const page = await context.newPage();
    await page.route(/\.js$/, () => {}); // scripts never load
    await page.goto(service.url, { waitUntil: 'commit' });
    await page.getByRole('img', { name: 'Korvanta' }).waitFor();
    const grounds = await page.evaluate(() =>
      ['html', '#start'].map((name) => getComputedStyle(document.querySelector(name)!).backgroundColor),
    );
    const ground = colorScheme === 'light' ? 'rgb(255, 111, 81)' : 'rgb(28, 28, 30)';
    expect(grounds).toEqual([ground, ground]);
  },
);

test('loads the welcome screen from a small first script', async () => {
  const { context, service } = await open();
  const first = firstScripts().map((path) => basename(path));
  const page = await context.newPage();
  const later: string[] = [];
  await page.route(/\.js$/, (route) => {
    const name = basename(route.request().url());
    if (first.includes(name)) return route.continue();
    later.push(name);
  });
  await page.goto(service.url, { waitUntil: 'commit' });
  await page.getByRole('button', { name: 'Log In' }).waitFor();
  // The second script is already loading.
  expect(later).toContainEqual(expect.stringMatching(/^rest-/));
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('textbox', { name: 'Email' }).waitFor();
  // There is only one first script. With another `import()` of our own code, the code that both imports share would
  // become an additional first script.
  expect(first).toHaveLength(1);
  for (const { packing, goal } of FIRST_GOALS) expect(packedKB(firstScripts(), packing)).toBeLessThan(goal);
});

test('sends each request once when it starts with a stored session, and reports one session', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.waitForLoadState('networkidle');
  service.requests.length = 0;
  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.waitForLoadState('networkidle');
  const asked = service.requests
    .filter(({ method }) => method === 'GET')
    .map((one) => one.path + JSON.stringify(one.query));
  expect(asked.filter((one, index) => asked.indexOf(one) !== index)).toEqual([]);
  const reported = (await calls(page, 'product', 'track')).map(([name]) => name);
  expect(reported.filter((name) => name === 'Initiated Today Session')).toHaveLength(1);
});
