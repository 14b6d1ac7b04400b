import type { Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { quizIdsOf } from '../server/today/quizzes';
import { open, openProfile, signIn } from './support/open';
import { until } from './support/until';

type Card = { type: string; reasonType?: string };
type Service = Awaited<ReturnType<typeof open>>['service'];

/** Signs in a user whose Today contains only the cards that `isWanted` accepts. */
async function openWith(name: string, isWanted: (card: Card) => boolean) {
  const opened = await open();
  // Today doesn't offer quizzes that the user took recently, as most sample users have.
  const { users, notes } = opened.service.world;
  const user = users.all().find(({ handle }) => handle === name);
  for (const { _id } of notes.where(({ kind, from }) => kind === 'quiz' && from === user?._id)) notes.delete(_id);
  await opened.page.route('**/api/feed/today/v2/**', async (route) => {
    const response = await route.fetch();
    const { feed, ...rest } = await response.json();
    const cards = feed?.data as Card[] | undefined;
    await route.fulfill({ response, json: { ...rest, feed: feed && { ...feed, data: cards?.filter(isWanted) } } });
  });
  await signIn(opened.page, name);
  return opened;
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

function own(service: Service, handle: string, title: string) {
  const user = service.world.users.all().find((one) => one.handle === handle);
  const { thirdPartyId } = catalog.named('Books', title);
  return service.world.items.all().find((item) => item.userId === user?._id && item.thirdPartyId === thirdPartyId);
}

/** Finds the card for saving titles and changes it to books, because the server sends it only for films and shows. */
const isForBooks = (card: Card) =>
  card.reasonType === 'saveMore' && !!Object.assign(card, { category: 'Books', categories: ['Books'] });

test('saves selected posters, and deselects those that the server rejects', async () => {
  const { page, service, complaints } = await openWith('ben', isForBooks);
  // Titles that the user has read are offered only if there are few others.
  await page.route('**/api/find/books*', async (route) => {
    const response = await route.fetch();
    const found = await response.json();
    await route.fulfill({ response, json: { ...found, items: [...found.items, catalog.named('Books', 'Gone Girl')] } });
  });
  await button(page, "Let's do it!").first().click();
  await button(page, 'Piranesi').click();
  await page.getByRole('button', { name: 'Piranesi', pressed: true }).waitFor();
  // Trending results include lists. They have no poster, so they are left out.
  expect(await button(page, 'this title').count()).toBe(0);

  service.fail({ method: 'POST', path: '/api/items/create/v2', times: 1, code: 4000, delay: 300 });
  await button(page, 'Station Eleven').click();
  await page.getByRole('button', { name: 'Station Eleven', pressed: true }).waitFor();
  await page.getByRole('button', { name: 'Station Eleven', pressed: false }).waitFor();
  await page.getByText('Planned by a test').waitFor(); // the server's error message

  // A second tap undoes the first on the server too, so a book that was read is marked as read again.
  const isRead = () => own(service, 'ben', 'Gone Girl')?.doneIt;
  expect(isRead()).toBe(true);
  await button(page, 'Gone Girl').press('Enter');
  await page.getByRole('button', { name: 'Gone Girl', pressed: true }).waitFor();
  await until(isRead, false);
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await button(page, 'Gone Girl').press('Space');
  await page.getByRole('button', { name: 'Gone Girl', pressed: false }).waitFor();

  await button(page, 'Next').click();
  await page.getByText('All items saved to').waitFor();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('tab', { name: 'Books' }).click();
  await page.getByText('Piranesi').first().waitFor();
  await until(() => own(service, 'ben', 'Piranesi')?.bookmarked, true);
  await until(isRead, true);

  await page.route('**/api/find/books*', (route) => route.fulfill({ json: { items: [] } }));
  await page.getByRole('tab', { name: 'Home' }).click();
  await button(page, "Let's do it!").first().click();
  await page.getByText('You already have everything').waitFor();
  expect(complaints).toEqual([]);
});

test('unlocks a category with a genre and a few titles, and adds its cards to Today', async () => {
  const { page, complaints } = await openWith('ben', ({ type }) => type === 'item');
  const unlock = page.getByRole('heading', { name: 'Get Personalized Podcast Recommendations' });
  for (let turns = 0; turns < 20 && !(await unlock.isVisible()); turns++) {
    await page.keyboard.press('ArrowDown');
    await page.waitForTimeout(700);
  }
  await button(page, 'Personalize').first().click();
  await page.goBack();
  await page.getByText('Showing: Books', { exact: true }).waitFor(); // podcasts are still locked
  await button(page, 'Personalize').first().click();
  await button(page, 'Comedy').click();
  await button(page, 'Next').click();
  for (const title of ['Serial', 'Criminal', 'Casefile', 'Radiolab']) await button(page, title).click();
  await page.getByText('1 to go!').waitFor();
  await button(page, 'Planet Money').click();
  await button(page, 'Done').click();
  await page.getByText('Podcasts added to For You').waitFor();
  await page.getByText('Books, Podcasts').waitFor();
  const card = page.getByRole('heading').first();
  expect(catalog.in('Podcasts').map(({ title }) => title)).toContain(await card.innerText());
  // 0 means that the card is on screen.
  await until(async () => Math.floor((await card.boundingBox())!.y / page.viewportSize()!.height), 0);
  expect(complaints).toEqual([]);
});

test('returns to My Stuff after unlocking a category there, not to the picks', async () => {
  const { page } = await open({ as: 'iris' });
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('tab', { name: 'Podcasts' }).click();
  await button(page, 'Personalize now').click();
  await button(page, 'Comedy').click();
  await button(page, 'Next').click();
  for (const title of ['Serial', 'Criminal', 'Casefile', 'Radiolab', 'Planet Money']) await button(page, title).click();
  await button(page, 'Done').click();
  await page.getByText('Follow people with similar interests!').waitFor();
  await page.goBack();
  await page.getByText('All Podcasts').waitFor();
});

/** Finds the day's quiz and changes it to the one about well-known books. */
const isBookQuiz = (card: Card) => card.type === 'quiz' && !!Object.assign(card, { _id: quizIdsOf('Books')[0] });

test('keeps the answers of an unfinished quiz, and opens the results from its card', async () => {
  const { page, service, complaints } = await openWith('ben', isBookQuiz);
  await button(page, 'Take The Quiz').click();
  await button(page, 'Dune').click();
  await button(page, 'The Hobbit').click();
  await page.keyboard.press('Escape');
  await button(page, 'Take The Quiz').click();
  await page.getByText('2 books read. Keep going!').waitFor();
  service.fail({ method: 'GET', path: '/api/feed/doppelgangers/based/users/*', times: 1, code: 4000 });
  await button(page, 'Submit').click();
  await page.getByRole('heading', { name: 'Page Turner', exact: true }).waitFor();
  await button(page, 'Try again').click();
  await page.getByText('@iris').waitFor();
  await button(page, 'Done').click();
  await button(page, 'See The Results').click();
  await page.getByText("You've read 2 of 10!").waitFor();
  await page.goBack();
  await button(page, 'See The Results').waitFor();
  await until(() => own(service, 'ben', 'Dune')?.doneIt, true);
  expect(complaints).toEqual([]);
});

test('keeps picked titles and selected streaming services when the user goes back', async () => {
  const { page, service, complaints } = await openWith('cleo', ({ reasonType }) => reasonType === 'pickMore');
  const title = page.getByRole('listitem').getByRole('button');
  await button(page, "Let's do it").first().click();
  await title.first().click();
  await page.goBack();
  await button(page, "Let's do it").first().click();
  await until(() => title.first().getAttribute('aria-pressed'), 'true');
  await page.goBack();

  await openProfile(page);
  await button(page, 'My Streaming Services').click();
  await page.getByRole('checkbox', { name: 'Netflix' }).click();
  await page.goBack();
  await button(page, 'Yes').click(); // the answer to “Do you want to save these changes?”
  const services = () => service.world.users.first(({ handle }) => handle === 'cleo')?.streamingServices?.join();
  await until(services, 'Netflix');
  expect(complaints).toEqual([]);
});
