import type { Page } from 'playwright-core';
import { comesTo, deliver, screenOf } from './support/device';
import { open, openBeside } from './support/open';

/** The start page, the button to press, the path of the resulting URL, and the screen after a reload if it differs. */
const PAGES: [from: string, press: RegExp, address: RegExp, afterReload?: string][] = [
  ['saves/Books', /^Piranesi, open details/, /^\/itemdetail\/Books\/\w+$/, 'ItemDetail'],
  ['saves/Books', /^List: Murder, with tea/, /^\/listdetail\/\w+\/\w+$/],
  ['saves/Books', /^Want to Read, 3/, /^\/mystuff\/Books\/bookmarked$/],
  ['saves/Books', /^See All Lists/, /^\/mystuff\/lists\/Books$/],
  ['saves/Books', /^Search My Stuff/, /^\/mystuff\/search$/],
  ['asks/Books', /^Which book made you late/, /^\/askDetail\/\w+$/],
  ['community/Books', /^Event: Piranesi on the porch/, /^\/event\/\w+$/, 'ClubDetailDeeplink'],
  ['community/Books', /^See all events/, /^\/eventList$/],
  ['community/Books', /^Group: Mystery Shelf/, /^\/club\/all\/\w+$/],
  ['discussions/Books', /^Did anybody really guess it/, /^\/discussion\/\w+$/, 'ClubDiscussion'],
  ['friends', /^Rosa Vidal’s profile/, /^\/profiledetail\/\w+$/],
  ['friends', /^0 comments/, /^\/listComments\/\w+\/\w+$/, 'ListComments'],
  ['friends', /^Search people/, /^\/discover\/people$/],
  ['profiledetail/owner', /^13 Following/, /^\/following$/],
  ['profiledetail/owner', /^8 Followers/, /^\/followers\/\w+$/],
  ['games', /^Archive: Framequip/, /^\/games\/archive\/framequip$/],
  ['today', /^Inbox/, /^\/inbox$/],
  ['saves', /^Books$/, /^\/saves\/Books$/],
  ['asks/Books', /^Podcasts$/, /^\/asks\/Podcasts$/],
  ['discover/Books', /^See all/i, /^\/band\/\w+Lists\/Books$/, 'BandDeeplink'],
  ['profiledetail/owner', /^See More$/, /^\/recentlyLiked\/\w+\/TV/],
  ['vesk', /podcast for cooking/, /^\/vesk\/\w+$/],
  ['settings', /^Notifications/, /^\/settings\/notifications$/],
  ['settings/about', /^Terms and conditions/, /^\/settings\/terms$/],
  // The form for the email address has no URL of its own, so a reload returns to the previous page.
  ['settings', /^EMAIL/, /^\/settings$/, 'ProfileSettings'],
];

test('gives pages their own URLs, and shows them again after a reload', async () => {
  const { context } = await open({ as: 'ann' });
  const wrong: string[] = [];
  const left = [...PAGES];
  const visit = async (page: Page) => {
    await page.goto(context.pages()[0]!.url());
    await page.getByRole('tab', { name: 'Home' }).waitFor();
    for (let next = left.shift(); next; next = left.shift()) {
      const [from, press, address, afterReload] = next;
      await deliver(page, 'link', `korvanta://${from}`);
      const [button, link, tab] = (['button', 'link', 'tab'] as const).map((role) =>
        page.getByRole(role, { name: press }),
      );
      await button!.or(link!).or(tab!).first().click();
      await page
        .waitForURL(({ pathname }) => address.test(pathname), { timeout: 5000 })
        .catch(() => {
          wrong.push(`${press.source}: ${page.url()}`);
        });
      const screen = afterReload ?? String(await screenOf(page));
      await page.reload();
      await comesTo(page, screen).catch((error: Error) => wrong.push(`${press.source}: ${error.message}`));
    }
  };
  await Promise.all([1, 2, 3].map(async () => visit(await context.newPage())));
  expect(wrong).toEqual([]);
}, 240_000);

test("closes the sheet first and then the page when going back, in a tab opened at the page's URL", async () => {
  const { page, context, service } = await open({ as: 'ann' });
  await page
    .getByRole('button', { name: /open details$/ })
    .first()
    .click();
  await page.waitForURL(/\/itemdetail\//);
  const address = page.url();

  const tab = await context.newPage();
  await tab.goto(address);
  await comesTo(tab, 'ItemDetail');
  expect(tab.url()).toBe(address);
  await tab.getByRole('button', { name: 'Choose lists' }).click();
  await comesTo(tab, 'AddToListModal');
  await tab.goBack();
  await comesTo(tab, 'ItemDetail');
  await tab.waitForURL(address);
  await tab.goBack();
  await comesTo(tab, 'Today');

  // Friends is one of the app's main tabs, so there is no previous page: Back only closes the sheet.
  await tab.goto(`${service.url}/friends`);
  const sheet = tab.getByRole('button', { name: 'Cancel' });
  await tab.getByRole('button', { name: 'More' }).first().click();
  await sheet.waitFor();
  await tab.goBack();
  await sheet.waitFor({ state: 'detached' });
  await comesTo(tab, 'Friends');
});

test('repeats a search from its URL, even for another user', async () => {
  const { page, service, context } = await open({ as: 'ann' });
  await deliver(page, 'link', 'korvanta://search');
  await page.getByRole('textbox').fill('dune part');
  await page.keyboard.press('Enter');
  await page.waitForURL(/\/search\/Global\/dune%20part$/);
  await page.getByRole('button', { name: 'Books', exact: true }).click();
  await page.waitForURL(/\/search\/Books\/dune%20part$/);
  const tab = await openBeside({ context, service }, 'ben');
  for (const one of [page, tab]) {
    await one.goto(page.url());
    await one.getByText('Results for dune part').waitFor();
    expect(await one.getByRole('textbox').inputValue()).toBe('dune part');
  }
  await page.getByRole('button', { name: /^Clear/ }).click();
  await page.waitForURL(/\/search$/);

  await deliver(page, 'link', 'korvanta://discover/Books');
  await page.getByRole('tab', { name: 'Podcasts' }).click();
  await page.getByRole('textbox').fill('radiolab');
  await page.keyboard.press('Enter');
  await page.waitForURL(/\/discover\/podcasts\/radiolab$/);
  await page.reload();
  await page.getByRole('group', { name: 'Radiolab', exact: true }).waitFor();

  await deliver(page, 'link', 'korvanta://mystuff/search');
  await page.getByRole('textbox').fill('piranesi');
  await page.keyboard.press('Enter');
  await page.waitForURL(/\/mystuff\/search\/piranesi$/);
  await page.reload();
  await page.getByText('by Susanna Clarke').waitFor();
});
