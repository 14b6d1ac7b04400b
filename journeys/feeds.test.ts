import type { Page } from 'playwright-core';
import { TestClient } from '../server/testClient';
import { deliver } from './support/device';
import { open, openBeside } from './support/open';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

async function scroll(page: Page, down: number) {
  // Unlike `mouse.move`, `hover` first closes an invitation that covers the page.
  await page.getByRole('list', { name: 'Posts' }).last().hover();
  await page.mouse.wheel(0, down);
  await page.waitForTimeout(300);
}

test('shows a friend’s new posts after a refresh, and the friend sees likes and comments', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  await tab(page, 'Friends').click();
  await heading(page, "Friend's Feed").waitFor();

  const hugo = new TestClient(service);
  await hugo.signIn('hugo');
  const title = { title: 'Heat', categories: ['Movies'], thirdPartyId: '949' };
  const rated = { ...title, doneIt: true, recommended: true, rating: 5 };
  const { item } = await hugo.post('/api/items/create/v2', { item: rated });
  await hugo.post('/api/lists', { list: { title: 'Rainy days', categories: ['Movies'] }, items: [item] });
  const ask = service.world.asks.first(({ askText }) => askText.startsWith('Something historical'))!;
  await hugo.post(`/api/asks/${ask._id}/suggestions`, { item });

  await button(page, 'Refresh').first().press('Enter');
  const list = page.getByRole('article', { name: 'List: Rainy days' });
  await list.waitFor();
  await page.getByRole('link', { name: 'Heat, 5 stars' }).waitFor();
  const answer = page.getByRole('listitem').filter({ hasText: 'Hugo Almeida suggested' }).first();

  await answer.getByRole('button', { name: /^Vote for/ }).click();
  await list.getByRole('button', { name: /^Like/ }).click();
  await list.getByRole('button', { name: 'Add a comment' }).click();
  await page.keyboard.type('Rain at last');
  await button(page, 'Post').click();
  await list.getByText('Rain at last').waitFor();

  const other = await openBeside(opened, 'hugo');
  const { _id } = service.world.lists.first((one) => one.title === 'Rainy days')!;
  await deliver(other, 'link', `korvanta://list/${_id}`);
  await other.getByText('Rain at last').waitFor();
  await button(other, '1 like').waitFor();
  expect(
    service.world.suggestions.first(({ parentAsk, suggestedBy }) => parentAsk === ask._id && suggestedBy === hugo.id)
      ?.likes,
  ).toHaveLength(2);

  await list.getByRole('button', { name: 'More' }).first().click();
  await page.getByText('Hide this post').click();
  await button(page, 'Hide').click();
  await list.waitFor({ state: 'detached' });

  // Deleting the list on its own page also closes the page from which it was opened.
  await button(other, 'See 1 item').click();
  for (const name of ['More', 'Delete', 'Yes, Delete']) await button(other, name).click();
  await other.getByRole('main', { name: 'Home' }).waitFor();
  expect(complaints).toEqual([]);
});

test('keeps the scroll position of each category, and adds a joined group to its band immediately', async () => {
  const { page, service, complaints } = await open({ as: 'ann', path: '/community/books' });
  // Ann has a group invitation, which can appear at any time.
  await page.addLocatorHandler(button(page, 'Maybe later'), (offer) => offer.click());
  await heading(page, 'Latest Book Asks').waitFor();
  await heading(page, 'In your groups').waitFor(); // until then, the page is too short to scroll
  await scroll(page, 1500);
  const place = () =>
    page
      .getByRole('list', { name: 'Posts' })
      .last()
      .evaluate((list) => list.scrollTop);
  const books = await place();
  expect(books).toBeGreaterThan(500);

  await tab(page, 'Podcasts').click();
  await heading(page, 'Latest Podcast Asks').waitFor();
  await tab(page, 'TV & Movies').click();
  await heading(page, 'My TV & Movie Groups').waitFor();
  await button(page, 'See All').click();
  await button(page, /^Join /)
    .first()
    .click();
  await button(page, /^Leave /).waitFor();
  const joined = (await button(page, /^Leave /).getAttribute('aria-label'))!.replace('Leave ', '');
  await page.goBack();
  await page.getByRole('link', { name: `Group: ${joined}` }).waitFor();

  await tab(page, 'Books').click();
  expect(await place()).toBe(books);
  service.fail({ method: 'GET', path: '/api/clubs/my/community/feed/*', code: 1000, message: 'Not now.', times: 1 });
  for (let turn = 0; turn < 20 && !(await page.getByText('Not now.').isVisible()); turn += 1) await scroll(page, 2000);
  await button(page, 'Try again').click();
  await page.getByText('Not now.').waitFor({ state: 'detached' });
  expect(complaints).toEqual([]);
});

test("shows the user's new ask among the latest asks when they return to the page", async () => {
  const { page, complaints } = await open({ as: 'ben', path: '/community/books' });
  await button(page, 'Ask the community').click();
  await page.getByRole('textbox', { name: 'Your question' }).fill('Poems about winter trains?');
  await button(page, 'Post').click();
  await heading(page, 'Poems about winter trains?').waitFor();
  await page.goBack();
  const latest = page.getByRole('region', { name: 'Latest Book Asks' });
  await latest.getByRole('link', { name: 'Poems about winter trains?' }).waitFor();
  expect(complaints).toEqual([]);
});

test('removes the posts of an unfollowed person from the Friends feed, until the user follows them again', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await tab(page, 'Friends').click();
  const posts = page.getByRole('list', { name: 'Posts of friends' });
  const ask = posts.getByRole('article', { name: 'Ask by Hugo Almeida' });
  await ask.getByRole('link', { name: 'Hugo Almeida' }).click();
  await button(page, 'Following Hugo Almeida').click();
  await button(page, 'Unfollow').click();
  await button(page, 'Follow Hugo Almeida').waitFor();
  await page.goBack();
  await posts.getByRole('article', { name: 'Ask by Rosa Vidal' }).waitFor();
  expect(await ask.count()).toBe(0);

  await page.goForward();
  await button(page, 'Follow Hugo Almeida').click();
  await button(page, 'Following Hugo Almeida').waitFor();
  await page.goBack();
  await ask.waitFor();
  expect(complaints).toEqual([]);
});

test('shows the posts of a person whom the user has found and followed through the search button of the Friends feed', async () => {
  const { page, service } = await open({ as: 'ann' });
  await tab(page, 'Friends').click();
  await heading(page, "Friend's Feed").waitFor();
  const gil = new TestClient(service);
  await gil.signIn('gil');
  await gil.post('/api/asks', { ask: { askText: 'Which western did I miss?', categories: ['Movies'] } });
  await button(page, 'Search people').click();
  await page.getByRole('textbox', { name: 'Search People' }).fill('gil');
  await button(page, 'Follow Gil Navarro').click();
  await button(page, 'Following Gil Navarro').waitFor();
  await button(page, 'Back').click();
  await page.getByRole('article', { name: 'Ask by Gil Navarro' }).waitFor();
});

test.each([
  ['after an hour', 3_600_000],
  ['on another day', 86_400_000],
])('shows new asks and posts when the user returns to the app %s', async (_, absence) => {
  const { page, service } = await open({ as: 'ann' });
  await tab(page, 'Asks').click();
  await heading(page, 'Latest TV & Movies Asks').waitFor();
  await tab(page, 'Community').click();
  await button(page, 'Maybe later').click(); // the invitation to a group
  await heading(page, 'In your groups').waitFor();
  await tab(page, 'Friends').click();
  await heading(page, "Friend's Feed").waitFor();
  await deliver(page, 'appState', 'background');

  const hugo = new TestClient(service);
  await hugo.signIn('hugo');
  const ask = { askText: 'Which western did I miss?', categories: ['Movies'] };
  await hugo.post('/api/asks', { ask });
  const club = service.world.clubs.first(({ name }) => name === 'Animation Society')!._id;
  await hugo.post('/api/discussions/create', { discussion: { text: 'Who draws tonight?', club } });
  await page.clock.install({ time: Date.now() + absence });
  await deliver(page, 'appState', 'active');
  await tab(page, 'Friends').click();
  await page.getByRole('article', { name: 'Ask by Hugo Almeida' }).getByText(ask.askText).waitFor();
  await tab(page, 'Asks').click();
  await page.getByRole('list', { name: 'Latest TV & Movies Asks' }).getByText(ask.askText).waitFor();
  await tab(page, 'Community').click();
  // The post is either in the band, which is in random order, or below it.
  await page.getByRole('list', { name: 'Posts', exact: true }).getByText('Who draws tonight?').first().waitFor();
  await button(page, 'Western').waitFor();
});

test('shows new posts after a long absence when the user presses the tab, even if several pages of the feed are loaded', async () => {
  const { page, service } = await open({ as: 'ann' });
  await tab(page, 'Friends').click();
  const posts = page.getByRole('list', { name: 'Posts of friends' });
  await posts.getByRole('article').first().hover();
  const pages = () => service.requests.filter(({ path }) => path.startsWith('/api/feed/v3/following/')).length;
  while (pages() < 2) await page.mouse.wheel(0, 1500);
  await deliver(page, 'appState', 'background');

  const hugo = new TestClient(service);
  await hugo.signIn('hugo');
  const ask = { askText: 'Which western did I miss?', categories: ['Movies'] };
  await hugo.post('/api/asks', { ask });
  await page.clock.install({ time: Date.now() + 3_600_000 });
  await deliver(page, 'appState', 'active');
  await tab(page, 'Friends').click();
  await posts.getByText(ask.askText).waitFor();
});

test('suggests people to users who follow nobody, and shows the feed once they follow one of them', async () => {
  const { page, complaints } = await open({ as: 'cleo' });
  await tab(page, 'Friends').click();
  await heading(page, 'People who share your interests').waitFor();
  await button(page, /^Follow /)
    .first()
    .click();
  await heading(page, "Friend's Feed").waitFor();
  expect(complaints).toEqual([]);
});

test('retries failed loads when the user returns to the page or to the app', async () => {
  const { page, service } = await open({ as: 'ann' });
  const failure = page.getByText('Not now.');
  const fail = (path: string) => service.fail({ method: 'GET', path, code: 1000, message: 'Not now.' });
  fail('/api/feed/v3/following/*');
  await tab(page, 'Friends').click();
  await failure.waitFor();
  await tab(page, 'Home').click();
  await tab(page, 'Friends').click();
  await failure.waitFor({ state: 'detached' });
  await page.getByRole('listitem').first().waitFor();

  fail('/api/feed/inbox/*');
  await deliver(page, 'link', 'korvanta://inbox');
  await failure.waitFor();
  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  await button(page, /^Say thanks to/)
    .first()
    .waitFor();
});
