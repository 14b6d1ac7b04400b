import type { Page } from 'playwright-core';
import { TEST_PASSWORD } from '../server/start';
import { deliver } from './support/device';
import { fillIn, open } from './support/open';
import { passSetUp, setUpBegins } from './support/setUp';
import { until } from './support/until';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const PODCASTS = ['Serial', 'Criminal', 'Casefile', 'Radiolab'];

async function signUp(page: Page) {
  await button(page, 'Continue with Email').click();
  await page.getByRole('textbox', { name: 'Full name' }).fill(' Nora Lind');
  await page.getByRole('textbox', { name: 'Email' }).fill('nora@korvanta.example');
  await page.getByRole('textbox', { name: 'Password' }).fill('a good one');
  await button(page, 'Next').click();
  await setUpBegins(page);
}

/** Simulates closing the page and coming back later. */
async function startAgain(page: Page) {
  await page.waitForTimeout(300); // storage is still being written
  await page.reload();
}

async function answer(page: Page, words: string, reply: string) {
  await page.getByRole('alertdialog').filter({ hasText: words }).getByRole('button', { name: reply }).click();
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
}

test('takes a new user to a personalized Home, and keeps their choices if the app restarts during the setup', async () => {
  const { page, service, complaints } = await open();
  await signUp(page);
  await page.getByRole('button', { name: /^Birth year/ }).click();
  await page.getByRole('option', { name: '1990' }).click();
  await button(page, 'Done').click();
  await startAgain(page);
  await button(page, 'Birth year: 1990').waitFor();
  await button(page, 'Next').click();

  await button(page, 'Podcasts').click();
  await button(page, 'Comedy').click();
  await startAgain(page);
  await button(page, 'Podcasts').click();
  await page.getByRole('button', { name: 'Comedy', exact: true, pressed: true }).waitFor();
  await button(page, 'Next').click();
  for (const title of PODCASTS) await button(page, title).click();
  await button(page, 'Next. Pick 1 more title first.').click();
  await page.getByRole('status').getByText('Pick 1 more title first.').waitFor();
  await startAgain(page);
  await button(page, 'Podcasts').click();
  await button(page, 'Next').click();
  await page.getByText('1 to go!').waitFor();
  await page.getByRole('button', { name: 'Serial', pressed: true }).waitFor();
  await button(page, 'Planet Money').click();
  await button(page, 'Next').click();

  await button(page, 'Podcasts, done').waitFor();
  await startAgain(page);
  await button(page, 'Podcasts, done').waitFor();
  await page.goBack(); // does nothing: there is no previous step
  await button(page, 'Done').click();
  service.fail({ method: 'POST', path: '/api/users/followall/*', times: 1, code: 4000 });
  await page.getByRole('button', { name: /^Follow All/ }).click();
  await page.getByText('Dismiss').click(); // closes the error message
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await page.getByRole('button', { name: /^Follow All/ }).click();
  await page.getByRole('button', { name: /^Following/ }).waitFor();
  const nora = service.world.users.first(({ firstName }) => firstName === 'Nora')!;
  expect(service.world.users.where(({ followers }) => followers.includes(nora._id)).length).toBeGreaterThan(1);
  await button(page, 'Next').click();
  await page.getByText('Setup complete!').waitFor();
  await page.getByText('Showing: Podcasts').waitFor();

  // Picks count as liked, not as listened to, so they aren't in My Stuff.
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('tab', { name: 'Podcasts' }).click();
  await page.waitForTimeout(500);
  expect(await page.getByText('Serial').count()).toBe(0);
  await startAgain(page);
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  expect(complaints).toEqual([]);
});

test('reports errors, offers to retry, and unlocks no category until a retry succeeds', async () => {
  const { page, service } = await open();
  await fillIn(page, 'dora@korvanta.example', TEST_PASSWORD);
  await button(page, 'Next').click();
  await setUpBegins(page);
  await button(page, 'Next').click();
  await button(page, 'Podcasts').click();
  await button(page, 'Comedy').click();
  const refuse = (method: string, path: string) => service.fail({ method, path, times: 1, code: 4000 });

  refuse('PUT', '/api/users/update/genre/*');
  await button(page, 'Next').click();
  await answer(page, 'Whoops', 'OK');
  refuse('POST', '/api/feed/onboarding/genre/based/items/*');
  await button(page, 'Next').click();
  await answer(page, 'Oops!', 'Retry');

  // The last tap wins, even if responses arrive late.
  service.fail({ method: 'POST', path: '/api/items/create/v2', times: 1, delay: 1000 });
  await button(page, 'Up First').click();
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  for (const name of ['Up First', ...PODCASTS]) await button(page, name).click();
  service.fail({ method: 'POST', path: '/api/users/flow/complete/*', times: 1, code: 4000 });
  await button(page, 'Planet Money').click();
  await button(page, 'Next').click();
  await answer(page, 'Oops!', 'OK');
  await page.getByRole('link', { name: 'Back' }).click();
  await page.getByRole('link', { name: 'Back' }).click();
  await button(page, 'Podcasts').click(); // the label doesn't say "done" yet
  await button(page, 'Next').click();
  await button(page, 'Next').click();
  await button(page, 'Podcasts, done').waitFor();

  const liked = () =>
    service.world.items.where(
      ({ userId, recommended }) => service.world.users.get(userId)?.handle === 'dora' && !!recommended,
    );
  await until(() => liked().length, 5);
  expect(liked().filter(({ doneIt }) => doneIt)).toEqual([]);
});

test('returns to the welcome screen after deleting the account of a user who is too young', async () => {
  const { page, service, complaints } = await open();
  await signUp(page);
  await page.getByRole('button', { name: /^Birth year/ }).click();
  await page.getByRole('option', { name: String(new Date().getFullYear() - 12) }).click();
  await button(page, 'Done').click();
  service.fail({ method: 'DELETE', path: '/api/users/delete/*', times: 1, code: 4000 });
  await button(page, 'Next').click();
  await page.getByText('You are ineligible').waitFor();
  await startAgain(page); // the year can't be changed after a restart
  await answer(page, 'You are ineligible', 'OK');
  await answer(page, 'could not be deleted', 'OK');
  await button(page, 'Continue with Email').waitFor();
  expect(complaints).toEqual([]);
});

test('opens the recommendations from the reminder about an unfinished setup', async () => {
  const { page } = await open();
  await signUp(page);
  await deliver(page, 'link', 'korvanta://lastOpportunity/Podcasts');
  await page.getByText('Showing: Podcasts').waitFor();
});

test('opens the link that brought a new user, even if they close the app and finish the setup later', async () => {
  const { page, context, service } = await open();
  const [list] = service.world.lists.where(({ isPrivate, club }) => !isPrivate && !club);
  await page.goto(`${service.url}/list/${list!._id}`);
  await signUp(page);
  await page.close();
  const later = await context.newPage();
  await later.goto(service.url);
  await passSetUp(later);
  await later.getByRole('heading', { name: list!.title }).waitFor();
});
