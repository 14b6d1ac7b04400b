import type { Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { open, signIn } from './support/open';
import { until } from './support/until';

type Service = Awaited<ReturnType<typeof open>>['service'];

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const review = (page: Page) => page.getByRole('textbox', { name: 'Your review' });
const tray = (page: Page) => page.getByRole('dialog');

/** Returns the server's record of the item that the user changed last. */
function newest({ world }: Service) {
  const ann = world.users.where(({ email }) => email === 'ann@korvanta.example')[0]!;
  const items = world.items.where(({ userId }) => userId === ann._id);
  return items.sort((one, other) => other.lastUpdateDate.localeCompare(one.lastUpdateDate))[0]!;
}
const sent = ({ requests }: Service, method: string, path: string) =>
  requests.filter((one) => one.method === method && one.path.startsWith(path)).length;

test('keeps a rejected review, then sends, edits, deletes and rewrites it', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const openReview = async () => {
    await button(page, /^Your rating: \d of 5$/).click();
    await button(page, /^(Write a|Edit your) review/).click();
    await page.waitForTimeout(600); // the field gets the focus once the tray is open
  };

  await button(page, 'Rate').click();
  for (const star of ['5 stars', '1 star', '4 stars']) await page.getByRole('radio', { name: star }).click();
  await button(page, 'Write a review').click();
  await until(() => newest(service).rating, 4);
  expect(sent(service, 'POST', '/api/items/create')).toBe(1);

  service.fail({ method: 'POST', path: '/api/comments/*', code: 1000, message: 'Not now.' });
  await review(page).fill('Stays with you for days.');
  await button(page, 'Done').click();
  await page.getByRole('alertdialog').getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  expect(await review(page).inputValue()).toBe('Stays with you for days.');
  await button(page, 'Done').click();
  await tray(page).waitFor({ state: 'detached' });
  expect(newest(service).latestInsight?.comment).toBe('Stays with you for days.');

  await openReview();
  service.fail({ method: 'PUT', path: '/api/comments*', code: 1000 });
  await review(page).fill('Stays with you for weeks.');
  await page.keyboard.press('Escape');
  await tray(page).waitFor({ state: 'detached' });
  await openReview();
  await button(page, 'Done').click();
  await button(page, 'OK').click();
  expect(newest(service).latestInsight?.comment).toBe('Stays with you for days.');
  await button(page, 'Done').click();
  await tray(page).waitFor({ state: 'detached' });
  expect(newest(service).latestInsight?.comment).toBe('Stays with you for weeks.');
  expect(sent(service, 'POST', '/api/comments')).toBe(2);

  // After a deletion on another device, the next text is a new review, not an edit.
  const item = newest(service);
  const { latestInsight } = item;
  item.latestInsight = { ...latestInsight!, archived: true, comment: '' };
  item.lastUpdateDate = new Date().toISOString();
  await page.reload();
  await openReview();
  expect(await review(page).inputValue()).toBe('');
  await review(page).fill('Second thoughts.');
  await button(page, 'Done').click();
  await tray(page).waitFor({ state: 'detached' });
  expect(newest(service).latestInsight).toMatchObject({ comment: 'Second thoughts.' });
  expect(newest(service).latestInsight?.commentId).not.toBe(latestInsight!.commentId);
  expect(complaints).toEqual([]);
});

test('sends a rating even if the page closes immediately', async () => {
  const { page, service } = await open({ as: 'ann' });
  const before = newest(service)._id;
  await button(page, 'Rate').click();
  await page.getByRole('radio', { name: '4 stars' }).click();
  await page.close();
  await until(() => [newest(service)._id === before, newest(service).rating], [false, 4]);
});

test('edits, deletes and rewrites a review from its row in My Stuff', async () => {
  const { page, service, complaints } = await open();
  const ann = service.world.users.where(({ email }) => email === 'ann@korvanta.example')[0]!;
  const reviewed = service.world.items.where(({ userId, latestInsight }) => userId === ann._id && !!latestInsight)[0]!;
  const now = new Date().toISOString();
  Object.assign(reviewed, {
    bookmarked: true,
    doneIt: false,
    rating: null,
    myStuffLastUpdateDate: now,
    lastUpdateDate: now,
  });
  await signIn(page, 'ann');
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  const [category = ''] = reviewed.categories;
  if (['Books', 'Podcasts'].includes(category)) await page.getByRole('tab', { name: category }).click();
  await button(page, /^Want to \w+, /).click();
  const choose = async (title: string) => {
    await button(page, /^More about /)
      .first()
      .click();
    await button(page, title).click();
  };

  await choose('Edit review');
  await button(page, /^Edit your review: /).click();
  await page.waitForTimeout(600);
  expect(await review(page).inputValue()).toBe(reviewed.latestInsight!.comment);
  await review(page).fill('Better the second time.');
  await button(page, 'Done').click();
  await tray(page).waitFor({ state: 'detached' });
  expect(reviewed.latestInsight).toMatchObject({ comment: 'Better the second time.' });
  expect(sent(service, 'POST', '/api/comments')).toBe(0);

  for (const isRefused of [true, false]) {
    if (isRefused) service.fail({ method: 'PUT', path: '/api/items/clear/*', code: 1000, message: 'Not now.' });
    await choose('Delete review');
    await button(page, 'Yes').click();
    if (isRefused) await page.getByText('Not now.').waitFor();
    await until(() => reviewed.latestInsight?.archived, !isRefused);
  }

  const deleted = reviewed.latestInsight!.commentId;
  await page
    .getByRole('list', { name: /^Want to / })
    .getByText('Add a review...')
    .first()
    .click();
  await button(page, 'Write a review').click();
  await review(page).fill('Third time, then.');
  await button(page, 'Done').click();
  await until(() => reviewed.latestInsight?.comment, 'Third time, then.');
  expect(reviewed.latestInsight?.commentId).not.toBe(deleted);
  expect(complaints).toEqual([]);
});

test('applies quick taps on lists in order on a slow network', async () => {
  const { page, service } = await open({ as: 'ann' });
  await button(page, 'Save').click({ delay: 700 });
  await button(page, 'Add to custom list').click();
  service.fail({ path: '/api/items/*', delay: 1000, times: 6 });
  const boxes = page.getByRole('checkbox');
  const checked = () => boxes.evaluateAll((all) => all.slice(0, 2).map((box) => box.getAttribute('aria-checked')));
  await boxes.nth(1).waitFor();
  for (const box of [0, 1, 0, 0, 1]) {
    await boxes.nth(box).click();
    await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  }
  expect(await checked()).toEqual(['true', 'false']);
  await until(() => sent(service, 'PUT', '/api/items/'), 5);
  await until(() => newest(service).belongsToLists.length, 1);
  expect(await checked()).toEqual(['true', 'false']);

  service.fail({ method: 'PUT', path: '/api/items/add/tolist/*', code: 1000, message: 'This list is full.' });
  await boxes.nth(1).click();
  await page.getByText('This list is full.').waitFor();
  await until(checked, ['true', 'false']);
});

test('closes only the tray with Back, Escape, a tap outside or a swipe', async () => {
  const { page } = await open({ as: 'ann', hasTouch: true });
  const home = page.getByRole('tab', { name: 'Home' });
  const pull = async () => {
    await page.mouse.move(195, 505);
    await page.mouse.down();
    await page.mouse.move(195, 800, { steps: 5 });
    await page.mouse.up();
  };
  const ways = [() => page.goBack(), () => page.keyboard.press('Escape'), () => page.mouse.dblclick(100, 100), pull];
  for (const close of ways) {
    await button(page, 'Rate').click();
    await page.waitForTimeout(400);
    await close();
    await tray(page).waitFor({ state: 'detached' });
    await home.waitFor();
  }
});

test('removes a place from My Stuff when its rating is removed, because places have no states', async () => {
  const { page, service } = await open({ as: 'ann' });
  const { thirdPartyId } = catalog.named('Restaurants', 'Bao Lane');
  await page.goto(`${service.url}/itemdetail/Restaurants/${thirdPartyId}`);
  const star = page.getByRole('radio', { name: '4 stars' }).first();
  const marks = () => {
    const { rating, doneIt } = newest(service);
    return `${rating} ${doneIt}`;
  };
  await star.click();
  await until(marks, '4 true');
  // Tapping the wrong star and then the original one again doesn't remove the rating.
  await page.getByRole('radio', { name: '3 stars' }).first().click();
  await star.click();
  await page.waitForTimeout(600); // ratings are sent after a short pause
  expect(marks()).toBe('4 true');
  await star.click();
  await until(marks, 'null false');
});
