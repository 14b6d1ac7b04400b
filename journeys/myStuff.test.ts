import { open, openBeside } from './support/open';
import { until } from './support/until';

test('rates, moves and removes an item from its row, and rolls back rejected changes', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
  const showSaved = async () => {
    await page.getByRole('tab', { name: 'My Stuff' }).click();
    await button(/^Want to Watch, \d/).click();
    await page.getByRole('list', { name: 'Want to Watch' }).waitFor();
  };
  const counted = async () =>
    Number(/, (\d+) /.exec((await button(/^Want to Watch, \d/).getAttribute('aria-label'))!)![1]);
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  const before = await counted();
  await showSaved();
  const poster = page.getByRole('list', { name: 'Want to Watch' }).getByRole('button', { name: /, open details$/ });
  const name = (await poster.first().getAttribute('aria-label'))!;
  const title = name.replace(', open details', '');
  const row = page.getByRole('list', { name: 'Want to Watch' }).getByRole('group', { name: title, exact: true });
  /** Returns the server's record of the item that changed last. */
  const own = () =>
    service.world.items.all().sort((one, other) => other.lastUpdateDate.localeCompare(one.lastUpdateDate))[0]!;

  service.fail({ method: 'POST', path: '/api/items/create/v2', code: 4711, message: 'Not now.' });
  await row.getByRole('radio', { name: '4 stars' }).click();
  await page.getByText('Not now.').waitFor();
  await row.waitFor();

  await row.getByRole('radio', { name: '4 stars' }).click();
  await page.getByText(new RegExp(`^${title} moved to ✓ \\w+ list`)).waitFor();
  await until(() => own().rating, 4);
  const next = (await poster.first().getAttribute('aria-label'))!.replace(', open details', '');
  const nextRow = page.getByRole('list', { name: 'Want to Watch' }).getByRole('group', { name: next, exact: true });
  await nextRow.getByRole('radio', { name: '3 stars' }).click();
  await page.getByText(new RegExp(`^${next} moved to`)).waitFor();
  await button('Undo').click();
  await row.waitFor();
  await button('Undo').click();
  await nextRow.waitFor();
  await until(() => [own().rating ?? null, own().doneIt, own().bookmarked], [null, false, true]);

  await page.reload(); // the list has a URL, so it opens again
  await button(`More about ${title}`).click();
  await button('Remove from list').click();
  await until(() => own().bookmarked, false);
  await page.reload();
  await page.getByRole('link', { name: 'Back' }).click();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await until(counted, before - 1);

  const addTitles = async () => {
    await button('More').click();
    await button('Add TV & movies').click();
  };
  await button(/^Want to Watch, \d/).click();
  await addTitles();
  const choices = page.getByRole('button', { name: /^Add to Want to Watch: / });
  const chosen = (await choices.first().getAttribute('aria-label'))!.replace('Add to Want to Watch', 'Added');
  await choices.first().click();
  await button(chosen).waitFor();
  await page.waitForTimeout(500); // the selection is stored with a delay
  await page.reload(); // as if the phone had terminated the app
  await addTitles();
  await button(chosen).waitFor();
  await button('Done').click();
  await page.getByRole('group', { name: chosen.replace('Added: ', '') }).waitFor();

  // Rating a selected title on its page deselects it.
  await addTitles();
  const rated = (await choices.first().getAttribute('aria-label'))!.replace('Add to Want to Watch: ', '');
  await choices.first().click();
  await button(`${rated}, open details`).click();
  await page.getByRole('radio', { name: '5 stars' }).click();
  await until(() => own().rating, 5);
  await page.goBack();
  await button(`Move from ✓ Watched to Want to Watch: ${rated}`).waitFor();
  await page.goBack();
  await button('More').waitFor();
  await page.waitForTimeout(500); // if the title were still selected, leaving the page would save it
  expect(own()).toMatchObject({ rating: 5, doneIt: true, bookmarked: false });
  expect(complaints).toEqual([]);
});

test('filters and sorts a list, and shares the titles that it shows', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, context, complaints } = opened;
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  const button = (name: string | RegExp, exact = false) => page.getByRole('button', { name, exact }).first();
  const list = page.getByRole('list', { name: '✓ Watched' });
  const titles = () =>
    list
      .getByRole('button', { name: /, open details$/ })
      .evaluateAll((posters) => posters.map((one) => one.getAttribute('aria-label')!.replace(', open details', '')));
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await button(/^Watched, \d/).click();

  await button('Filter').click();
  await button('Drama').click();
  await button('Show', true).click();
  await button('Movie', true).click();
  expect(await button('Show', true).getAttribute('aria-pressed')).toBe('false');
  await button('Apply').click();
  await button('Filter, 2 on').waitFor();
  await button(/^Sort by: Date watched/).click();
  await page.getByRole('radio', { name: 'Title' }).click();
  await page.getByRole('radio', { name: 'Ascending' }).click();
  await button('Done').click();
  await button('Sort by: Title, ascending').waitFor();
  await until(async () => (await titles())[0], 'Anatomy of a Fall');
  const shown = await titles();
  expect(shown).toEqual([...shown].sort());

  service.fail({
    method: 'POST',
    path: '/api/sharelists/bundle/sharekey',
    code: 1000,
    message: 'Not now.',
    delay: 1000,
  });
  for (const end of ['Not now.', 'Copied to the clipboard']) {
    await button('More', true).click();
    await button('Share list').click();
    if (end === 'Not now.') await page.getByRole('progressbar', { name: 'Loading' }).waitFor();
    if (end !== 'Not now.') await button('More Share Options').click();
    await page.getByText(end).waitFor();
    if (end === 'Not now.') await button('OK').click();
  }
  const link = /https?:\S+/.exec(await page.evaluate(() => navigator.clipboard.readText()))![0];
  const other = await openBeside(opened, 'ben');
  await other.goto(link);
  for (const title of shown) await other.getByText(title, { exact: true }).first().waitFor();
  expect(complaints).toEqual([]);
});

test('shows imported books in My Stuff when the user returns from the web page', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  const card = page.getByRole('button', { name: /^Read, \d/ });
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('tab', { name: 'Books' }).click();
  const before = Number(/\d+/.exec((await card.getAttribute('aria-label'))!)![0]);

  const opening = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Import your Goodreads Library' }).click();
  const site = await opening;
  await site.getByText('ann@korvanta.example').waitFor();
  await site.getByRole('button', { name: 'Import my library' }).click();
  await site.getByText('3 books are in My Stuff now.').waitFor();
  await site.close();

  for (const state of ['background', 'active']) {
    await page.evaluate((to) => {
      (globalThis as unknown as { __platform: { inject(kind: string, value: string): void } }).__platform.inject(
        'appState',
        to,
      );
    }, state);
  }
  const marked = () =>
    page.getByRole('list', { name: 'All Books' }).getByRole('listitem').getByRole('img', { name: 'New' }).count();
  await until(marked, 3);
  await page.getByRole('button', { name: `Read, ${before + 2} Books, 2 new` }).click();
  await page.getByText('2 books added to this list').waitFor();
  await page.goBack();
  await until(marked, 1);
  expect(await page.getByRole('button', { name: 'Import your Goodreads Library' }).count()).toBe(0);
  expect(service.world.lists.where(({ migratedFrom }) => !!migratedFrom)).toHaveLength(1);
  expect(complaints).toEqual([]);
});
