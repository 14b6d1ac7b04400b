import type { Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { open, openBeside } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('searches with the keyboard, keeps the results after visiting a title, and adds a saved one to My Stuff', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  await page.getByRole('link', { name: /mood/ }).click();
  const box = page.getByRole('textbox', { name: /mood/ });
  await until(() => box.evaluate((field) => field === document.activeElement), true);
  const offered = page
    .getByRole('list', { name: 'Titles' })
    .getByRole('button', { name: 'Dune: Part Two', exact: true });
  await page.keyboard.type('dun');
  await offered.waitFor();
  await page.goBack(); // closes only the suggestions
  await offered.waitFor({ state: 'hidden' });
  await page.keyboard.type('e');
  await offered.waitFor();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.type(' two');
  await page.keyboard.press('Enter'); // searches for the typed text, not for the selected row
  await page.getByText('Results for dune two').waitFor();
  await box.fill('dune');
  await offered.waitFor();
  await page.keyboard.press('ArrowUp'); // moves from the field to the last row
  await page.keyboard.press('Enter');
  await page.getByText('Results for Dune: Part Two').waitFor();
  await button(page, 'Save Dune: Part Two').click();
  await button(page, 'Want to Watch: Dune: Part Two').waitFor();

  // A late response never replaces a newer one.
  service.fail({ method: 'POST', path: '/api/gptplugin/intentful/search', times: 1, delay: 1500 });
  await box.fill('comedy');
  await button(page, 'Search').click();
  await box.fill('heist');
  await page.keyboard.press('Enter');
  await page.getByText('Results for heist').waitFor();
  const rows = page.getByRole('list', { name: 'Titles' }).getByRole('listitem');
  await rows.first().waitFor();
  const found = await rows.allInnerTexts();
  await page.waitForTimeout(1600);
  expect(await rows.allInnerTexts()).toEqual(found);

  await rows.first().getByRole('button').first().click();
  await page.getByText('Results for heist').waitFor({ state: 'hidden' });
  await page.goBack();
  await page.getByText('Results for heist').waitFor();
  expect(await rows.allInnerTexts()).toEqual(found);
  await button(page, 'Back').click();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('group', { name: 'Dune: Part Two' }).waitFor();
  expect(complaints).toEqual([]);
});

test('returns the selected titles, however the picker is closed', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/builders`);
  await page.getByRole('tab', { name: 'Search', exact: true }).click();
  const said = page.getByText(/^Finished/);
  const pick = async (name: string | RegExp) => {
    await button(page, name).first().dblclick();
    await button(page, String(name).replace('Add to list', 'Added')).waitFor();
  };
  const leave: Record<string, () => Promise<unknown>> = {
    'The Bear': () => button(page, 'Done').dblclick(),
    Chernobyl: () => button(page, 'Back').click(),
    'Free Solo': () => page.goBack(),
  };
  const chosen: string[] = [];
  for (const [title, act] of Object.entries(leave)) {
    await button(page, 'Pick films and shows').click();
    await pick(`Add to list: ${title}`);
    await act();
    chosen.push(title);
    await said.getByText(`Finished with ${chosen.length}: ${chosen.join(', ')}`).waitFor();
  }
  await button(page, 'Pick films and shows').click();
  await button(page, 'Added: The Bear').click();
  await button(page, 'Done').click();
  await page.getByText('Finished with 2: Chernobyl, Free Solo').waitFor();
  await button(page, 'Attach one to a message').click();
  await button(page, 'Attach: Chernobyl').dblclick();
  await page.getByText('Finished with 1: Chernobyl').waitFor();

  await button(page, 'Add books to Now Reading').click();
  await button(page, 'Filter').click();
  await page.getByRole('button', { name: 'Filter', expanded: true }).waitFor();
  await page.goBack(); // closes only the filters
  const offer = page.getByRole('button', { name: /^Add to Now Reading: / }).first();
  const title = (await offer.getAttribute('aria-label'))!.replace('Add to Now Reading: ', '');
  await offer.click();
  await page.goBack();
  const own = () => service.world.items.all().find(({ inProgress, thirdPartyId }) => inProgress && thirdPartyId === id);
  const id = catalog.named('Books', title).thirdPartyId;
  await until(() => !!own(), true);

  await button(page, 'Add books to Now Reading').click();
  await page.getByRole('textbox', { name: 'Search' }).fill(title.toLowerCase());
  await page.keyboard.press('Enter');
  await button(page, `Added: ${title}`).waitFor();
});

test('follows people and tags in the search results, and shows this in another browser', async () => {
  const { page, service, context } = await open({ as: 'ann' });
  const find = async (on: Page, name: string, row: string) => {
    await on.getByRole('textbox', { name: 'Search People' }).fill(name);
    await button(on, 'Search').click();
    return button(on, row);
  };
  await page.goto(`${service.url}/discover/people`);
  await page.getByRole('region', { name: 'People you may know' }).waitFor();
  const cards = await page
    .getByRole('article')
    .evaluateAll((all) => all.map((card) => card.getAttribute('aria-label')));
  expect(cards).toEqual([...new Set(cards)]); // nobody is suggested twice
  await (await find(page, 'farid', 'Follow Farid Haddad')).click();
  await button(page, 'Following Farid Haddad').waitFor();
  await (await find(page, 'oona', 'Following Oona Kelly')).click();
  await button(page, 'Unfollow').click();
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await button(page, 'Follow Oona Kelly').click(); // her profile is private, so this sends a follow request
  await button(page, 'Request sent Oona Kelly').waitFor();
  await page.getByRole('tab', { name: 'Tags' }).click();
  await button(page, 'Clear').click();
  const trending = page.getByRole('button', { name: /^Follow #/ }).first(); // another one each week
  const tag = (await trending.getAttribute('aria-label'))!.replace('Follow ', '');
  await trending.click();
  await button(page, `Following ${tag}`).waitFor();

  const other = await openBeside({ context, service }, 'ann');
  await other.goto(`${service.url}/discover/people`);
  await (await find(other, 'oona', 'Request sent Oona Kelly')).waitFor();
  await (await find(other, 'farid', 'Following Farid Haddad')).click();
  await button(other, 'Unfollow').click();
  await button(other, 'Follow Farid Haddad').waitFor();
  await page.reload();
  await page.getByRole('tab', { name: 'People' }).click();
  await (await find(page, 'farid', 'Follow Farid Haddad')).waitFor();
  await page.getByRole('tab', { name: 'Tags' }).click();
  await button(page, 'Clear').click();
  await button(page, `Following ${tag}`).waitFor();

  await page.getByRole('textbox', { name: 'Search Tags' }).fill('heists');
  await button(page, 'Follow #heists').click();
  await button(page, 'Following #heists').waitFor();
  await page.goto(`${service.url}/discover/tags`);
  await button(page, 'Following #heists').waitFor();
  await page.goto(`${service.url}/following`);
  await page.getByRole('tab', { name: 'TAGS' }).click();
  await button(page, 'Following #heists').waitFor();
});

test('closes the filters of a tab that the user opened after scrolling down in another one', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/discover/tvandmovies`);
  const heading = page.getByRole('heading', { name: 'New to streaming' });
  await heading.hover();
  await page.mouse.wheel(0, 1500);
  await until(async () => (await heading.boundingBox())!.y < 0, true);
  await page.getByRole('tab', { name: 'Books' }).click();
  const filter = (expanded: boolean) => page.getByRole('button', { name: 'Filter', expanded });
  await button(page, 'Filter').click();
  await filter(true).click();
  await filter(false).click();
  await filter(true).waitFor();
  await page.goBack(); // closes only the filters
  await filter(false).waitFor();
});

test('offers to change the filters if no title matches them', async () => {
  const { page } = await open({ as: 'ann' });
  await page.getByRole('link', { name: /mood/ }).click();
  await button(page, 'Filter').click();
  for (const name of ['Western', 'Viki', 'Apply']) await button(page, name).click();
  await button(page, 'Update my filters').click();
  for (const name of ['Viki', 'Apply']) await button(page, name).click();
  await page.getByText('Unforgiven', { exact: true }).waitFor();
});
