import { open } from './support/open';
import { until } from './support/until';

test('sharing a card of Today or an item of My Stuff leaves its link on the clipboard and says so', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

  await button('Share').click();
  await page.getByText('Copied to the clipboard').waitFor();
  const first = await copied();
  expect(first).toMatch(/recommendation for you on Korvanta[^]*\nhttp:\S+\/(Movies|Shows|Books|Podcasts)\/\w+$/);

  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await button(/^Want to Watch, /).click();
  await button(/^More about /).click();
  await button('Share').click();
  await until(async () => (await copied()) !== first, true);
  expect(await copied()).toMatch(/\nhttp:\S+\/\w+$/);
  expect(complaints).toEqual([]);
});
