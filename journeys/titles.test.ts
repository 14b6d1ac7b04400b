import type { Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { userId } from '../server/seed/people';
import { TEST_PASSWORD } from '../server/start';
import { comesTo, deliver } from './support/device';
import { fillIn, open } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name, exact: true });
const linkTo = ({ categories, thirdPartyId }: { categories: string[]; thirdPartyId: string | number }) =>
  `itemdetail/${categories[0]}/${thirdPartyId}`;

test('rates and shares a title from its page, and opens the shared link after a sign-in', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  const title = await page.getByRole('heading').first().innerText();
  await page.getByRole('heading').first().click();
  const tray = page.getByRole('dialog');
  await tray.getByRole('tab', { name: 'Details' }).waitFor();
  await tray.getByRole('button', { name: `${title}, open details` }).click();
  await comesTo(page, 'ItemDetail');

  const own = () => service.world.items.where((item) => item.userId === userId('ann') && item.rating === 4);
  const before = own().length;
  await page.getByRole('radio', { name: '4 stars' }).last().click();
  await until(() => own().length, before + 1);
  await page
    .getByRole('region', { name: /^Similar/ })
    .last()
    .waitFor();

  await button(page, 'Share it').click();
  await button(page, 'More share options').click();
  await page.getByText('Copied to the clipboard').waitFor();
  const shared = await page.evaluate(() => navigator.clipboard.readText());
  const { pathname } = new URL(/http\S+$/.exec(shared)![0]);

  const { page: other } = await open({ path: pathname, service: { port: 0 } });
  await fillIn(other, 'ben@korvanta.example', TEST_PASSWORD);
  await button(other, 'Next').click();
  await comesTo(other, 'ItemDetail');
  await heading(other, title).waitFor();
  await button(other, 'Back').click();
  await other.getByRole('tab', { name: 'Home' }).waitFor();
  expect(complaints).toEqual([]);
});

test('leaves out only the sections of a title page whose requests fail or hang', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const film = catalog.named('Movies', 'Knives Out');
  for (const path of ['ratings/*', 'all/tips/*', 'movies/internal/similar/*']) {
    service.fail({ method: 'GET', path: `/api/items/${path}`, times: 9, code: 1000, message: 'Not now.' });
  }
  service.fail({ method: 'GET', path: '/api/movies/watch/*', hang: true });
  await deliver(page, 'link', `korvanta://${linkTo(film)}`);
  await heading(page, 'Knives Out').waitFor();
  await page.getByText('Featured on these lists').waitFor();
  expect(await page.getByRole('region', { name: /^(Ratings|Where to watch|Community|Similar)/ }).count()).toBe(0);
  expect(await page.getByText('Not now.').count()).toBe(0);

  // If nothing can be shown, the page says so and offers to retry or to go back.
  service.fail({ method: 'GET', path: '/api/items/fullitem/*', code: 1000, message: 'Not now.' });
  await deliver(page, 'link', `korvanta://${linkTo(catalog.named('Books', 'Frankenstein'))}`);
  await page.getByRole('alert').getByText('Not now.').waitFor();
  await button(page, 'Try again').click();
  await heading(page, 'Frankenstein').waitFor();
  await deliver(page, 'link', 'korvanta://itemdetail/Books/nothing');
  await page.getByText('This title could not be found.').waitFor();
  await button(page, 'Back').last().click();
  await comesTo(page, 'Today');
  expect(complaints).toEqual([]);
});

test('plays a trailer with the keyboard, and lists the shops for a book', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  const film = catalog.all().find(({ kvTrailerUrl }) => kvTrailerUrl)!;
  await deliver(page, 'link', `korvanta://${linkTo(film)}`);
  await page.clock.install();
  await button(page, 'Play trailer').press('Enter');
  const place = page.getByRole('slider', { name: 'Position' });
  await until(async () => Number(await place.getAttribute('aria-valuemax')) > 1, true);
  const clip = page.locator('video');
  const isPlaying = () => clip.evaluate((video: HTMLVideoElement) => !video.paused);
  await deliver(page, 'appState', 'background');
  await until(isPlaying, false);
  await deliver(page, 'appState', 'active');
  await until(isPlaying, true);
  await clip.evaluate((video: HTMLVideoElement) => video.pause()); // simulates a media key
  await button(page, 'Play').waitFor();
  await deliver(page, 'appState', 'active');
  expect(await isPlaying()).toBe(false);
  await clip.evaluate((video: HTMLVideoElement) => video.play());
  await button(page, 'Pause').press('Enter');
  const before = Number(await place.getAttribute('aria-valuenow'));
  await place.press('ArrowRight');
  await until(async () => Number(await place.getAttribute('aria-valuenow')) > before, true);
  // The controls don't disappear while one of them has the focus.
  await page.clock.fastForward(60_000);
  await place.press('ArrowLeft');
  await until(async () => Number(await place.getAttribute('aria-valuenow')) === before, true);
  await page.keyboard.press('Escape');
  await until(() => place.count(), 0);

  await deliver(page, 'link', `korvanta://${linkTo(catalog.named('Books', 'And Then There Were None'))}`);
  await button(page, 'Buy now').click();
  const shop = page.getByRole('link', { name: 'Buy from Harbour & Pine' });
  // Reviews and discussions above the shops are still loading.
  await until(async () => ((await shop.boundingBox())?.y ?? 9999) < 300, true);
  const [opened] = await Promise.all([page.waitForEvent('popup'), shop.click()]);
  await opened.getByRole('heading', { name: 'Harbour & Pine' }).waitFor();
  expect(complaints).toEqual([]);
});

test('says that a trailer can’t be played, and plays it on the next attempt', async () => {
  const { page } = await open({ as: 'ann' });
  const film = catalog.all().find(({ kvTrailerUrl }) => kvTrailerUrl)!;
  await deliver(page, 'link', `korvanta://${linkTo(film)}`);
  await page.route('**/clips/*', (route) => route.abort());
  await button(page, 'Play trailer').click();
  await page.getByText('The trailer can’t be played.').waitFor();
  await page.unroute('**/clips/*');
  await button(page, 'Try again').click();
  await button(page, 'Pause').waitFor();
  const place = page.getByRole('slider', { name: 'Position' });
  await until(async () => Number(await place.getAttribute('aria-valuemax')) > 1, true);
  expect(await page.getByText('The trailer can’t be played.').count()).toBe(0);
});

test('opens an actor’s titles only if the page that requested them is still in front, and offers to reload them', async () => {
  const { page, service } = await open({ as: 'ann' });
  await deliver(page, 'link', `korvanta://${linkTo(catalog.named('Movies', 'Arrival'))}`);
  await page.getByRole('tab', { name: 'Details' }).click();
  const actor = button(page, 'Amy Adams');
  const bundle = heading(page, 'More with Amy Adams');

  service.fail({ path: '/api/items/by/*', delay: 1000 });
  const response = page.waitForResponse(/\/api\/items\/by\//);
  await actor.click();
  await button(page, 'Back').click();
  await response;
  await page.waitForTimeout(300);
  expect(await bundle.count()).toBe(0);

  await page.goForward();
  await page.getByRole('tab', { name: 'Details' }).click();
  // On a slow connection, the page opens before its titles have arrived.
  service.fail({ path: '/api/items/by/*', times: 2, delay: 4000, code: 1000, message: 'Not now.' });
  await actor.click();
  await bundle.waitFor({ timeout: 3000 });
  await button(page, 'Try again').click();
  await page.getByRole('button', { name: 'Arrival, open details' }).waitFor();
  await page.reload();
  await bundle.waitFor();
  await page.getByRole('button', { name: 'Arrival, open details' }).waitFor();
});
