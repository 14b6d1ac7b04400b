import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { TEST_PASSWORD } from '../server/start';
import { as } from '../server/testClient';
import { deliver } from './support/device';
import { fillIn, open, openProfile, openSettings, signIn } from './support/open';
import { until } from './support/until';

const TABS = ['Home', 'Friends', 'Community', 'Asks', 'My Stuff'];

async function signOut(page: Awaited<ReturnType<typeof open>>['page']) {
  await openSettings(page);
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Yes, Sign Out' }).click();
  await page.getByRole('button', { name: 'Continue with Email' }).waitFor();
}

test('keeps the session after a reload and a restart of the server, and ends it at log-out', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'korvanta-journey-'));
  const file = join(folder, 'service.json');
  const { page, service, complaints } = await open({ as: 'ann', service: { file } });
  for (const name of TABS) await page.getByRole('tab', { name }).click();

  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).waitFor();

  await page.waitForLoadState('networkidle');
  expect(complaints).toEqual([]);
  const { port } = service;
  await service.stop();
  const again = await open({ service: { file, port } });
  complaints.length = 0; // requests failed in the meantime
  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  expect(again.service.requests.length).toBeGreaterThan(0);

  await signOut(page);
  await page.reload();
  await page.getByRole('button', { name: 'Log In' }).waitFor();
  expect(complaints).toEqual([]);
  rmSync(folder, { recursive: true });
});

test('shows progress while logging out, and finishes even if the network hangs', async () => {
  const { page, service } = await open({ as: 'ann' });
  service.fail({ path: '/api/*', times: 100, hang: true });
  await openSettings(page);
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Yes, Sign Out' }).click();
  await page.locator('[aria-busy=true]', { has: page.getByRole('progressbar') }).waitFor({ timeout: 1000 });
  await page.getByRole('button', { name: 'Continue with Email' }).waitFor({ timeout: 4000 });
});

test('starts with damaged storage', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  // Community opens a group invitation after a while.
  await page.addLocatorHandler(page.getByRole('button', { name: 'Maybe later' }), (later) => later.click());
  for (const name of TABS) await page.getByRole('tab', { name }).click();
  await page.waitForLoadState('networkidle');
  const damage = (value: string, spared?: RegExp) =>
    page.evaluate(
      (given) => {
        const kept = Object.keys(localStorage).filter((key) => !given.spared.test(key));
        const known = ['recentlyChangedItems', 'user.onboarding_status_26'];
        for (const key of kept.concat(known)) localStorage.setItem(key, given.value);
        return kept.length;
      },
      { value, spared: spared ?? /^$/ },
    );
  for (const value of ['[null]', '{"data":[null],"feed":7}', '{']) {
    expect(await damage(value, /user$|authToken$/i)).toBeGreaterThan(10);
    await page.reload();
    for (const name of TABS) await page.getByRole('tab', { name }).click();
  }
  await damage('[null]');
  await page.reload();
  await page.getByRole('button', { name: 'Log In' }).waitFor();
  expect(complaints).toEqual([]);
});

const FAILURES: [
  string,
  Parameters<Awaited<ReturnType<typeof open>>['service']['fail']>[0] | 'stopped' | 'password',
][] = [
  ['a wrong password', 'password'],
  ['a service that fails', { method: 'POST', path: '/api/users/login', times: 3, status: 500 }],
  ['a service that is stopped', 'stopped'],
];

test.each(FAILURES)(
  'reports a log-in that failed because of %s, and succeeds on the next attempt',
  async (_name, failure) => {
    const { page, service } = await open();
    const { port } = service;
    await fillIn(page, 'ann@korvanta.example', failure === 'password' ? 'not this one' : 'korvanta-test');
    if (failure === 'stopped') await service.stop();
    else if (failure !== 'password') service.fail(failure);
    await page.getByRole('button', { name: 'Next' }).click();
    const reason = failure === 'password' ? 'Invalid email or password.' : 'There was a problem logging in.';
    await page.getByText(`${reason} Please try again.`).waitFor();
    await page.getByRole('button', { name: 'OK' }).click();
    if (failure === 'stopped') await open({ service: { port } });
    await page.getByRole('textbox', { name: 'Password' }).fill('korvanta-test');
    await page.getByRole('button', { name: 'Next' }).click();
    await page.getByRole('tab', { name: 'Home' }).waitFor();
  },
);

test('sends one log-in for two quick taps', async () => {
  const { page, service } = await open();
  await fillIn(page, 'ann@korvanta.example', 'not this one');
  await page.getByRole('button', { name: 'Next' }).dblclick();
  await page.getByText('Invalid email or password. Please try again.').waitFor();
  await page.waitForTimeout(500);
  expect(service.requests.filter(({ path }) => path === '/api/users/login')).toHaveLength(1);
});

test("doesn't show the next user any of the previous user's data", async () => {
  const { page } = await open({ as: 'ann' });
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByText('The Bear').first().waitFor();
  await signOut(page);
  await signIn(page, 'ben');
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.waitForTimeout(1000);
  expect(await page.getByText('The Bear').count()).toBe(0);
});

test('neither waits for the previous user’s requests nor shows their results', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  let respond = () => {};
  const response = new Promise<void>((resolve) => (respond = resolve));
  let isSlow = true;
  await page.route(/\/api\/(feed|discussions|clubs\/my\/clubs)\//, async (route) => {
    if (isSlow) await response;
    await route.continue();
  });
  const carousel = page.waitForRequest(/events\/upcoming/);
  for (const name of ['Asks', 'Community']) await page.getByRole('tab', { name }).click();
  await carousel;
  isSlow = false;
  await signOut(page);
  await signIn(page, 'ben');
  await page.getByRole('tab', { name: 'Community' }).click();
  await page.getByRole('heading', { name: 'Upcoming Group Events' }).waitFor({ timeout: 10_000 });
  respond();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.waitForTimeout(1000);
  expect(await page.getByText('The Bear').count()).toBe(0);
  expect(complaints).toEqual([]);
});

test('loads every tab for the next user while the previous user’s requests hang', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  await page.waitForLoadState('networkidle');
  let isHanging = true;
  service.fail((_, path) => (isHanging && path.startsWith('/api/') ? { hang: true } : undefined));
  // Start more requests than the browser has connections.
  for (const name of ['Community', 'Asks', 'My Stuff', 'Friends']) {
    await page.getByRole('tab', { name }).click();
    await page.waitForTimeout(500);
  }
  await signOut(page);
  isHanging = false;
  page.setDefaultTimeout(10_000);
  await signIn(page, 'ben');
  for (const name of TABS) {
    await page.getByRole('tab', { name }).click();
    await page.waitForFunction(() => !document.querySelector('[role=progressbar]'));
  }
  await page.getByRole('tab', { name: 'Friends' }).click();
  await page.getByRole('button', { name: 'Add a comment' }).first().click();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('From ben');
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await page.getByText('From ben').waitFor();
  expect(complaints).toEqual([]);
});

test('signs in and out in all windows', async () => {
  const { page, context, service } = await open({ as: 'ann' });
  const inbox = await context.newPage();
  await inbox.goto(`${service.url}/inbox`);
  await inbox.getByRole('heading', { name: 'Inbox' }).waitFor();
  const other = await context.newPage();
  await other.goto(service.url);
  await other.getByRole('tab', { name: 'My Stuff' }).click();
  await other.getByRole('button', { name: 'New list' }).click();
  await other.getByRole('textbox', { name: 'Title' }).fill('Unfinished');
  other.on('dialog', (dialog) => void dialog.dismiss()); // fails the test if the browser asks before discarding the list
  await signOut(page);
  await signIn(other, 'ben');
  // All windows follow, even the one in which the previous user left another page open.
  for (const one of [page, inbox]) await one.getByRole('button', { name: 'Ben Okafor’s profile' }).waitFor();
});

test('shows what the user has changed on another device when they return to the app', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  const { world } = service;
  const phone = await as('ann', service);
  const saved = world.lists.first(({ title }) => title === 'Which film for Friday?')!;
  const lists = page.getByRole('button', { name: /^List: / });
  await lists.getByText(saved.title).waitFor();

  const [title, other] = world.items.where(
    (item) => item.userId === phone.id && !!item.bookmarked && item.categories[0] === 'Movies',
  );
  const change = (item: typeof title, marks: object) => phone.put(`/api/items/${item!._id}`, { item: marks });
  await change(title, { bookmarked: false, doneIt: true });
  await phone.post('/api/lists', { list: { title: 'Holidays', categories: ['Movies'] }, items: [] });
  await phone.put(`/api/lists/unfollow/${saved._id}`, {});
  const watched = page.getByRole('button', { name: /^Watched, / });
  const before = await watched.getAttribute('aria-label');

  const comeBack = async () => {
    await deliver(page, 'appState', 'background');
    await deliver(page, 'appState', 'active');
  };
  await comeBack();
  await lists.getByText('Holidays').waitFor();
  await until(() => lists.getByText(saved.title).count(), 0);
  await until(async () => (await watched.getAttribute('aria-label')) === before, false);

  await page.getByRole('button', { name: /^Want to Watch, / }).click();
  const rows = page.getByRole('list', { name: 'Want to Watch' }).getByRole('group');
  await rows.first().waitFor();
  await change(other, { bookmarked: false, doneIt: true });
  const { item } = await change(title, { bookmarked: true, doneIt: false });
  await comeBack();
  await rows.getByText(item.title).waitFor();
  expect(complaints).toEqual([]);
});

test('returns from a screen to the tabs with Back after a sign-in', async () => {
  const { page } = await open({ as: 'ann' });
  await page.goBack();
  await openProfile(page);
  await page.getByRole('button', { name: 'Profile options' }).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
});

test('updates an outdated page at the next sign-in', async () => {
  const { context, service } = await open();
  const page = await context.newPage();
  let isOld = true;
  await page.route('**/rest-*.js', (route) => (isOld ? route.fulfill({ status: 404 }) : route.continue()));
  await page.route('**/', (route) => {
    if (route.request().resourceType() !== 'fetch') return route.continue();
    isOld = false;
    return route.fulfill({ body: 'newer scripts' });
  });
  await page.goto(service.url);
  await signIn(page, 'ann');
});

test.each([
  ['the same user: it is sent', 'ann', 1],
  ['another user: it is deleted', 'ben', 0],
])(
  'keeps an unsent comment until the next sign-in after the server has ended the session (%s)',
  async (_, next, sent) => {
    const { page, service } = await open({ as: 'ann' });
    await page.getByRole('tab', { name: 'Friends' }).click();
    await page.getByRole('button', { name: 'Add a comment' }).first().click();
    await page.getByRole('textbox', { name: 'Add a comment' }).fill('Typed in vain?');
    const tablet = await as('ann', service);
    const change = { oldPassword: TEST_PASSWORD, newPassword: 'brand new one' };
    await tablet.post(`/api/users/update/password/${tablet.id}`, change);
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await page.getByText('There was a problem. Please login again.').waitFor();
    await page.getByRole('button', { name: 'OK', exact: true }).click();

    const isStored = () => page.evaluate(() => JSON.stringify(localStorage).includes('in vain'));
    await page.getByRole('button', { name: 'Log In' }).waitFor();
    expect(await isStored()).toBe(true);
    await signIn(page, next, next === 'ann' ? change.newPassword : undefined);
    await until(isStored, false);
    expect(service.world.comments.where(({ comment }) => comment === 'Typed in vain?')).toHaveLength(sent);
  },
);

test('ends the session on the server at log-out, or on the next start if the user was offline', async () => {
  const { page, service, context } = await open({ as: 'ann' });
  const ann = service.world.users.first(({ handle }) => handle === 'ann')!;
  const sessions = () => service.world.sessionsByUser.get(ann._id).length;
  await signOut(page);
  await until(sessions, 0);

  await signIn(page, 'ann');
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await signOut(page);
  expect(sessions()).toBe(1);
  await context.setOffline(false);
  await page.reload();
  await until(sessions, 0);
});
