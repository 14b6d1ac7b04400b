import type { Page } from 'playwright-core';
import { open, openBeside } from './support/open';
import { until } from './support/until';

/** Opens the sample cards of a list. Returns functions that read and press their buttons. */
async function openCards(page: Page, url: string) {
  await page.goto(`${url}/builders/Lists`);
  const cards = page.getByRole('region', { name: 'Lists', exact: true }).getByRole('article');
  await cards.first().waitFor();
  const name = (await cards.first().getAttribute('aria-label'))!;
  const buttons = (action: string) =>
    cards.and(page.getByRole('article', { name, exact: true })).getByRole('button', { name: action, exact: true });
  const states = async (action: string) => {
    const pressed = await buttons(action).evaluateAll((all) => all.map((one) => one.getAttribute('aria-pressed')));
    return [pressed.length, ...new Set(pressed)].join(' ');
  };
  return { title: name.replace('List: ', ''), states, press: (action: string) => buttons(action).first().click() };
}

test('shows a like and a save on every card of a list, even in another browser, and rolls back a rejected like on all cards', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  const { title, states, press } = await openCards(page, service.url);
  const { _id } = service.world.users.where(({ email }) => email === 'ann@korvanta.example')[0]!;
  const kept = () => {
    const list = service.world.lists.where((one) => one.title === title)[0]!;
    return [list.likes.includes(_id), list.followers.includes(_id)];
  };
  const before = kept();
  const after = before.map((state) => !state);
  const shown = async ({ states: read }: { states: typeof states }) => [await read('Like'), await read('Save list')];

  expect(await shown({ states })).toEqual(before.map((state) => `3 ${state}`));
  await press('Like');
  await press('Save list');
  expect(await shown({ states })).toEqual(after.map((state) => `3 ${state}`));
  await until(kept, after);

  const other = await openBeside({ context, service }, 'ann');
  const there = await openCards(other, service.url);
  expect([there.title, ...(await shown(there))]).toEqual([title, ...after.map((state) => `3 ${state}`)]);

  service.fail({ method: 'PUT', path: '/api/lists/*', code: 1000, delay: 500 });
  await press('Like');
  expect(await states('Like')).toBe(`3 ${before[0]}`);
  await until(() => states('Like'), `3 ${after[0]}`);
  expect(complaints).toEqual([]);
});
