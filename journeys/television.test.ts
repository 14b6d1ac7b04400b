import { randomInt } from 'node:crypto';
import type { Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { TEST_PASSWORD } from '../server/start';
import { startPlayer } from '../tools/television/player';
import { startTelevision } from '../tools/television/television';
import { deliver } from './support/device';
import { fillIn, open, openBeside, openSettings, signIn } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const film = catalog.search('Parasite')[0]!;
const showFilm = (page: Page) =>
  deliver(page, 'link', `korvanta://itemdetail/${film.categories[0]}/${film.thirdPartyId}`);

const devices: { stop(): Promise<unknown> }[] = [];
afterEach(() => Promise.all(devices.splice(0).map((device) => device.stop())));

/** Starts the app and a television that no other journey can find. */
async function openWithTelevision() {
  const channel = `kv-${randomInt(1e9)}`;
  const opened = await open({ as: 'ann', service: { settings: { MULTIPEER_CHANNEL_AUTH: channel } } });
  const television = await startTelevision({ app: opened.service.url, channel });
  devices.push(television);
  return { ...opened, television };
}

test('signs in a television by its code, and updates it within a second', async () => {
  const { page, service, context, television, complaints } = await openWithTelevision();
  const screen = await context.newPage();
  await screen.goto(television.url);
  const code = await screen.getByLabel('Code').filter({ hasText: /\d/ }).innerText();

  await deliver(page, 'link', 'korvanta://tvConnect');
  await page.getByText(`shows the code ${code}`).waitFor();
  // After an error, the app shows the reason and offers to retry.
  service.fail({ method: 'GET', path: `/api/tv/activate/${code}`, code: 7 });
  await button(page, 'Link').click();
  await page.getByText('Your TV could not be linked').waitFor();
  await button(page, 'Try again').click();
  await screen.getByText('Hello, Ann').waitFor();
  await screen.getByText('Connected:').waitFor();
  expect(await page.getByRole('img', { name: 'Done' }).count()).toBe(2);

  const shown = screen.getByRole('list', { name: 'Saves' }).getByText(film.title, { exact: true });
  await showFilm(page);
  await button(page, /Want to Watch/)
    .first()
    .click();
  await shown.waitFor({ timeout: 1000 });
  await button(page, 'Choose lists').first().click();
  await page.getByRole('radio', { name: 'Now Watching' }).click();
  await page.getByRole('dialog').last().getByRole('button', { name: 'Save', exact: true }).click();
  await shown.waitFor({ state: 'detached', timeout: 1000 });

  const list = service.world.lists.first(
    ({ categories, followers }) => categories[0] === 'Movies' && !followers.length,
  )!;
  await deliver(page, 'link', `korvanta://list/${list._id}`);
  await button(page, 'Save list').first().click();
  await screen.getByRole('list', { name: 'Lists' }).getByText(String(list.title)).waitFor({ timeout: 1000 });

  // The television reconnects on another port. Nothing is lost or sent twice.
  await television.restart();
  await screen.getByText('No phone connected').waitFor();
  await screen.getByText('Connected:').waitFor();
  expect(television.state.messages).toBe(3);

  // Ann's other devices offer the television too.
  const other = await openBeside({ context, service }, 'ann');
  const onNetflix = catalog.in('Movies').find(({ watchAvailability }) => watchAvailability?.[0] === 'Netflix')!;
  await deliver(other, 'link', `korvanta://itemdetail/Movies/${onNetflix.thirdPartyId}`);
  await other.getByRole('region', { name: 'Where to watch' }).getByRole('link').first().click();
  await button(other, 'TV').waitFor();
  expect(complaints).toEqual([]);
});

test('signs in a television on another network through the link on its screen, even if the user has to sign in first', async () => {
  const { page, service } = await open();
  const television = await startTelevision({ app: service.url, channel: `kv-${randomInt(1e9)}` });
  devices.push(television);
  await until(() => television.state.link !== '', true);
  await page.goto(television.state.link);
  await fillIn(page, 'ann@korvanta.example', TEST_PASSWORD);
  await button(page, 'Next').click();
  await page.getByText(`shows the code ${television.state.code}`).waitFor();
  await button(page, 'Link').click();
  await page.getByText('You are signed in on').waitFor();
  await until(() => television.state.user, 'Ann');
  // Even after a reload, the app doesn't ask again whether to link the television.
  await page.reload();
  await page.getByText('3. Verify your TV device').waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByRole('alertdialog').count()).toBe(0);
});

test('disconnects the television of the previous user', async () => {
  const { page, television } = await openWithTelevision();
  await deliver(page, 'link', 'korvanta://tvConnect');
  await button(page, 'Link').click();
  await until(() => television.state.phones.length, 1);

  await deliver(page, 'link', 'korvanta://today');
  await openSettings(page);
  await button(page, 'Log out').click();
  await button(page, 'Yes, Sign Out').click();
  await until(() => television.state.phones.length, 0);
  await signIn(page, 'ben');
  await deliver(page, 'link', 'korvanta://tvConnect');
  await page.getByText('4. You are successfully logged in on your TV!').waitFor();
  await page.waitForTimeout(6000);
  expect([television.state.phones, await page.getByRole('img', { name: 'Done' }).count()]).toEqual([[], 0]);
});

test('opens a title on a streaming player, and controls it with the remote', async () => {
  const ssdpPort = randomInt(20_000, 60_000);
  const { page, context, complaints } = await open({ as: 'ann', service: { ssdpPort } });
  const player = await startPlayer({ ssdpPort });
  devices.push(player);
  const screen = await context.newPage();
  await screen.goto(player.url);
  await deliver(page, 'link', 'korvanta://tvConnect');
  await page.getByText('4. You are successfully').waitFor();

  await showFilm(page);
  const offers = page.getByRole('region', { name: 'Where to watch' });
  await offers.getByRole('link').first().click();
  await page.getByText('Den', { exact: true }).click();
  await screen.getByText(new RegExp(`^${film.title}`)).waitFor();

  await button(page, 'Home').last().click();
  await page.waitForTimeout(100);
  await button(page, 'Right').click();
  await screen.getByRole('option', { name: 'Prime Video', selected: true }).waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Remote control').click();
  await button(page, 'OK').click();
  await screen.getByText('Playing').waitFor();

  // The player is still offered after a reload.
  await page.reload();
  await page.waitForTimeout(2000);
  await offers.getByRole('link').first().click();
  await devices.pop()!.stop();
  await page.getByText('Den', { exact: true }).click();
  await page.getByText('Den was not found').waitFor();
  expect(complaints).toEqual([]);
});
