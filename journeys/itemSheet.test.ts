import { open } from './support/open';
import { until } from './support/until';

const refusal = { code: 1000, message: 'Not now.' };

async function openSheets() {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await page.goto(`${service.url}/builders`);
  return { ...opened, press: (name: string) => page.getByRole('button', { name, exact: true }).click() };
}

test('adds an item to a list from its sheet, and confirms it only once the server has accepted it', async () => {
  const { page, service, press, complaints } = await openSheets();
  const announcement = page.getByText('Added to your list');
  const list = page.getByRole('button', { name: /^Twenty-minute evenings/ });
  for (const isRefused of [true, false]) {
    if (isRefused) service.fail({ method: 'PUT', path: '/api/items/add/tolist/*', ...refusal });
    await press('Actions on an item');
    await press('Add to a list');
    await list.click();
    await (isRefused ? page.getByText('Not now.') : announcement).waitFor();
    await list.waitFor({ state: 'detached' });
    expect(await announcement.count()).toBe(isRefused ? 0 : 1);
  }
  const { lists, items } = service.world;
  const stored = lists.first(({ title }) => title === 'Twenty-minute evenings')!;
  const added = items.get(stored.items.at(-1)!)!;
  expect(added.belongsToLists).toContain(stored._id);

  // The app receives only some items of a long list, but must not add an item that the list already contains.
  const others = items.where(({ thirdPartyId }) => thirdPartyId !== added.thirdPartyId).map(({ _id }) => _id);
  stored.items = [...others.slice(0, 25), added._id, ...others.slice(25, 30)];
  const additions = () => service.requests.filter(({ path }) => path.startsWith('/api/items/add/tolist/')).length;
  const before = additions();
  await press('Actions on an item');
  await press('Add to a list');
  await list.click();
  await list.waitFor({ state: 'detached' });
  expect(additions()).toBe(before);
  expect(complaints).toEqual([]);
});

test('saves and unsaves a list from its sheet', async () => {
  const { page, service, press } = await openSheets();
  const sheet = page.getByRole('dialog');
  const row = (name: string) => sheet.getByRole('button', { name, exact: true });
  await press('Actions on a list');
  service.fail({ method: 'PUT', path: '/api/lists/follow/*', ...refusal });
  await row('Save').click();
  await page.getByText('Not now.').waitFor();
  await press('OK');
  await row('Save').waitFor();
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await row('Save').click();
  await row('Saved').waitFor();
  const follows = () => service.requests.filter(({ path }) => /^\/api\/lists\/(un)?follow\//.test(path)).length;
  await until(follows, 2);
  await page.waitForTimeout(500);
  await row('Saved').click();
  await until(follows, 3);
  await row('Save').waitFor();
});

test('opens the action sheet for a list in a band and for a suggestion', async () => {
  const { page, service, complaints } = await open({ as: 'hugo' });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
  // The band shuffles its lists, and renders only the first ones.
  const kept = ['Murder, with tea', 'Banter above all', 'Long, and worth it'];
  for (const other of service.world.lists.where(({ title }) => !kept.includes(title))) other.archived = true;
  await page.goto(`${service.url}/discover/Books`);
  await press('More about Murder, with tea');
  await press('Save');
  await page.getByRole('button', { name: 'Saved', exact: true }).waitFor();

  const ask = service.world.asks.first(({ askText }) => askText.startsWith('Something historical'))!;
  await page.goto(`${service.url}/askDetail/${ask._id}`);
  await press('More about Homegoing');
  await press('Add to a list');
  await page.getByRole('button', { name: 'Create a new list' }).waitFor();
  expect(complaints).toEqual([]);
});
