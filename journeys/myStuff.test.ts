import { open } from './support/open';
import { until } from './support/until';

test('an item is rated, put back and taken out from its row; what the service refuses is taken back', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
  const showSaved = async () => {
    await page.getByRole('tab', { name: 'My Stuff' }).click();
    await button(/^Want to Watch, \d/).click();
    await page.getByRole('list', { name: 'Want to Watch' }).waitFor();
  };
  /** How many the list's card says there are. */
  const counted = async () =>
    Number(/, (\d+) /.exec((await button(/^Want to Watch, \d/).getAttribute('aria-label'))!)![1]);
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  const before = await counted();
  await showSaved();
  const poster = page.getByRole('list', { name: 'Want to Watch' }).getByRole('button', { name: /, open details$/ });
  const name = (await poster.first().getAttribute('aria-label'))!;
  const title = name.replace(', open details', '');
  const row = page.getByRole('list', { name: 'Want to Watch' }).getByRole('group', { name: title, exact: true });
  /** What the service knows of the item that changed last: here always this one. */
  const own = () =>
    service.world.items.all().sort((one, other) => other.lastUpdateDate.localeCompare(one.lastUpdateDate))[0]!;

  service.fail({ method: 'POST', path: '/api/items/create/v2', code: 4711, message: 'Not now.' });
  await row.getByRole('button', { name: '4 stars' }).click();
  await page.getByText('Not now.').waitFor();
  await row.waitFor();

  await row.getByRole('button', { name: '4 stars' }).click();
  await page.getByText(new RegExp(`^${title} moved to ✓ \\w+ list`)).waitFor();
  await until(() => own().rating, 4);
  await button('Undo').click();
  await until(() => [own().rating ?? null, own().doneIt, own().bookmarked], [null, false, true]);

  await page.reload();
  await showSaved();
  await button(`More about ${title}`).click();
  await button('Remove from list').click();
  await until(() => own().bookmarked, false);
  await page.reload();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await until(counted, before - 1);
  expect(complaints).toEqual([]);
});
