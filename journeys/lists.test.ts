import type { Page } from 'playwright-core';
import { comesTo, deliver } from './support/device';
import { open, openBeside } from './support/open';
import { until } from './support/until';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const pick = (page: Page, at: number) =>
  page
    .getByRole('button', { name: /^Add(ed|) ?(to list)?: / })
    .nth(at)
    .click();

test('creates a list that others open by link, like, save and comment on, and tells them if it has been deleted', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  await page.goto(`${service.url}/createList`);
  await press(page, 'TV & Movies');
  // Start typing before the page focuses the title automatically.
  await page.getByRole('textbox', { name: 'Description' }).pressSequentially('Six hours on #deck');
  await page.getByRole('textbox', { name: 'Title' }).fill('Films for the ferry');
  await press(page, 'Create. Add an item first.');
  await page.getByText('Add an item first.').waitFor();
  await press(page, 'Add item');
  await pick(page, 0);
  await pick(page, 1);
  await press(page, 'Done');
  await press(page, 'Create');
  await page.getByRole('heading', { name: 'Films for the ferry' }).waitFor();
  await press(page, 'Maybe later');
  const list = service.world.lists.where(({ title }) => title === 'Films for the ferry')[0]!;
  expect([list.categories.length, list.items.length, list.isPrivate]).toEqual([2, 2, false]);
  expect([list.description, list.hashtags]).toEqual(['Six hours on #deck', ['deck']]);

  // Add another title and remove the first.
  await press(page, 'Add to list');
  await pick(page, 2);
  await pick(page, 0);
  await press(page, 'Done');
  await until(() => list.items.length, 2);
  await tab(page, '2 Items').waitFor();

  const other = await openBeside({ context, service }, 'ben');
  const link = `${service.url}/listdetail/${list.owner}/${list._id}`;
  await other.goto(link);
  await press(other, 'Like');
  await press(other, 'Save list');
  await tab(other, 'Comments').click();
  await press(other, /Add a comment/);
  await other.getByRole('textbox', { name: 'Add a comment' }).fill('Both on the way out.');
  await press(other, 'Post');
  await tab(other, '1 Comment').waitFor();
  await until(() => [list.likes.length, list.followers.length], [1, 1]);

  await press(page, 'More');
  await press(page, 'Delete');
  await press(page, 'Yes, Delete');
  await until(() => list.archived, true);
  await other.goto(link);
  await other.getByText('This list does not exist, or it is private.').waitFor();
  await press(other, 'Back');
  await other.getByRole('tab', { name: 'Home' }).waitFor();
  expect(complaints).toEqual([]);
});

test('adds a web page whose link was pasted together with its title', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/createList`);
  await press(page, 'Web Link');
  await press(page, 'Add item');
  await page.getByPlaceholder('Search').fill('Ten good soups: https://soups.invalid/ten');
  await page.keyboard.press('Enter');
  await press(page, 'Add to list: https://soups.invalid/ten');
});

test('rolls back rejected changes to a list, and keeps the text for another attempt', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const list = service.world.lists.where(({ title }) => title === 'Just this one')[0]!;
  service.fail({ method: 'GET', path: `/api/lists/${list._id}`, code: 1000, times: 1 });
  await page.goto(`${service.url}/listdetail/${list.owner}/${list._id}`);
  await press(page, 'Try again');
  await tab(page, '1 Item').waitFor();

  service.fail({ method: 'PUT', path: `/api/lists/${list._id}`, code: 1000, times: 2 });
  const title = page.getByRole('textbox', { name: 'Title' });
  await press(page, 'Edit list');
  await title.fill('Just these two');
  await press(page, 'Done');
  await page.getByRole('heading', { name: 'Just this one' }).waitFor();
  await press(page, 'OK');
  await press(page, 'Edit list');
  expect(await title.inputValue()).toBe('Just these two');
  await press(page, 'Done');
  await press(page, 'Retry');
  await page.getByRole('heading', { name: 'Just these two' }).waitFor();
  await until(() => list.title, 'Just these two');

  await press(page, 'Edit list');
  await title.fill('Just these three');
  await page.waitForTimeout(500); // the draft is stored with a delay
  await page.reload(); // as if the phone had terminated the app
  for (const shown of ['Just these three', 'Just these two']) {
    await press(page, 'Edit list');
    expect(await title.inputValue()).toBe(shown);
    await page.goBack(); // discards the edit
  }

  service.fail({ method: 'PUT', path: '/api/items/add/tolist/*', code: 1000, message: 'Not now.', times: 1 });
  await press(page, 'Add to list');
  const film = page.getByRole('button', { name: /^Add to list: / }).first();
  const name = (await film.getAttribute('aria-label'))!;
  await film.click();
  await page.getByRole('button', { name, exact: true }).waitFor();
  const notice = page.getByText('Not now.');
  await notice.hover(); // keeps the notice visible
  await press(page, 'Done');
  expect(await notice.isVisible()).toBe(true); // the notice didn't cover the button
  await tab(page, '1 Item').waitFor();
  expect(complaints).toEqual([]);
});

test("keeps one device's changes to a list when another device edits something else in it", async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  const other = await openBeside({ context, service }, 'ann');
  const list = service.world.lists.where(({ title }) => title === 'Accents')[0]!;
  for (const device of [page, other]) {
    await device.goto(`${service.url}/listdetail/${list.owner}/${list._id}`);
    await tab(device, '4 Items').waitFor();
  }
  await press(page, 'Edit list');
  await page.getByRole('textbox', { name: 'Title' }).fill('Accents, all of them');
  await page.getByRole('switch', { name: 'Make private' }).click();
  await press(page, 'Done');
  await until(() => list.isPrivate, true);
  await press(other, 'Edit list');
  await other.getByRole('switch', { name: 'Make private', checked: true }).waitFor();
  await other.getByRole('textbox', { name: 'Description' }).fill('Listen twice.');
  await press(other, 'Done');
  await until(() => [list.title, list.description, list.isPrivate], ['Accents, all of them', 'Listen twice.', true]);
  expect(complaints).toEqual([]);
});

test('stays on a page that the user opened while the list was being created', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/createList`);
  await press(page, 'Books');
  await page.getByRole('textbox', { name: 'Title' }).fill('For the tram');
  await press(page, 'Add item');
  await pick(page, 0);
  await press(page, 'Done');
  service.fail({ method: 'POST', path: '/api/lists', delay: 2000 });
  await press(page, 'Create');
  await deliver(page, 'link', 'korvanta://inbox');
  await comesTo(page, 'Inbox');
  await until(() => service.world.lists.where(({ title }) => title === 'For the tram').length, 1);
  await page.waitForTimeout(1000);
  await comesTo(page, 'Inbox');
  // The form has closed behind the inbox, so Back returns to the choice of a category.
  await page.goBack();
  await page.getByRole('heading', { name: 'Create new list' }).waitFor();
}, 60_000);

test('lets the browser ask before a reload discards a new list', async () => {
  const { page, service } = await open({ as: 'ann' });
  const asked: string[] = [];
  page.on('dialog', (dialog) => {
    asked.push(dialog.type());
    void dialog.dismiss();
  });
  await page.goto(`${service.url}/saves/Books`);
  await page.getByRole('button', { name: 'New list' }).click();
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('Long nights');
  await page.reload({ timeout: 2000 }).catch(() => {}); // times out, because the dismissed dialog keeps the page open
  expect(await title.inputValue()).toBe('Long nights');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Discard' }).click();
  await title.waitFor({ state: 'detached' });
  await page.reload();
  expect(asked).toEqual(['beforeunload']);
});

test('shows a linked comment and what others have changed in a live list, and removes the list from My Stuff', async () => {
  const { page, service } = await open({ as: 'ann' });
  const [list] = service.world.lists.where(({ live, title }) => !!live && title === 'Which film for Friday?');
  await deliver(page, 'link', `korvanta://listdetail/${list!.owner}/${list!._id}`);
  await page.getByText('Which film for Friday?').waitFor();
  const last = page.getByRole('group', { name: 'The Grand Budapest Hotel' });
  await last.waitFor();
  await page
    .getByRole('button', { name: /Add a comment/ })
    .last()
    .click();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('With cake.');
  await press(page, 'Post');
  const written = () => service.world.comments.where(({ comment }) => comment === 'With cake.');
  await until(() => written().length, 1);
  await deliver(page, 'link', `korvanta://listComments/${list!.owner}/${list!._id}/${written()[0]!._id}`);
  const first = page.getByRole('region', { name: 'Items' }).getByRole('group').first();
  await until(() => first.getAttribute('aria-label'), 'The Grand Budapest Hotel');

  list!.items = list!.items.slice(0, 2);
  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  await until(() => last.count(), 0);
  await press(page, 'More');
  await press(page, 'Remove from My Stuff');
  await until(
    () => list!.followers.includes(service.world.users.where(({ handle }) => handle === 'ann')[0]!._id),
    false,
  );
});

test('shows which lists contain an unsaved title, and removes the title from them', async () => {
  const { page, service } = await open({ as: 'ann' });
  const list = service.world.lists.where(({ title }) => title === 'Rainy Sunday films')[0]!;
  await deliver(page, 'link', `korvanta://listdetail/${list.owner}/${list._id}`);
  await press(page, 'Little Women, open details');
  const featured = page.getByRole('link', { name: `List: ${list.title}` });
  await featured.waitFor();
  await press(page, 'Choose lists');
  await press(page, 'Add to custom list');
  const box = (checked: boolean) => page.getByRole('checkbox', { name: list.title, checked });
  await box(true).click();
  await box(false).waitFor();
  await press(page, 'Save');
  await page.getByText('Removed from 1 List').waitFor();
  await featured.waitFor({ state: 'detached' });
  await press(page, 'Back');
  await tab(page, '5 Items').waitFor();
  expect(list.items).toHaveLength(5);
  // There is nothing new in My Stuff.
  await press(page, 'Back');
  await tab(page, 'My Stuff').waitFor();
  expect(await page.getByTestId('pip').count()).toBe(0);
});

test("closes a list's page when the user blocks its owner or deletes the list on a page opened from there", async () => {
  const { page, service } = await open({ as: 'ann' });
  const list = (title: string) => page.getByRole('button', { name: `List: ${title}` });
  await page.goto(`${service.url}/mystuff/lists/Screenplay`);
  await list('Nobody gets hurt: heists').click();
  await page.getByRole('link', { name: 'Dov Rasmussen' }).click();
  await press(page, 'Profile options');
  await press(page, 'Block User');
  await press(page, 'Yes, Block User');
  await press(page, 'OK');
  await page.getByRole('link', { name: 'Back' }).click();
  await list('Films about work, sort of').click();
  expect(await list('Nobody gets hurt: heists').count()).toBe(0);

  await press(page, 'Spotlight, open details');
  await page.getByRole('link', { name: 'List: Films about work, sort of' }).click();
  await press(page, 'More');
  await press(page, 'Delete');
  await press(page, 'Yes, Delete');
  await press(page, 'Back');
  await list('Blanket required').waitFor();
  expect(await list('Films about work, sort of').count()).toBe(0);
});
