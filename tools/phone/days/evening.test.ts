import { randomInt } from 'node:crypto';
import { until } from '../../../journeys/support/until';
import { catalog } from '../../../server/catalog/catalog';
import { startPlayer } from '../../television/player';
import { startTelevision } from '../../television/television';
import { spendDay } from '../day';

const { step } = spendDay({ as: 'ann' });
const devices: { stop(): Promise<unknown> }[] = [];
afterAll(() => Promise.all(devices.map((device) => device.stop())));

const film = catalog.named('Movies', 'Inception');
const filmLink = `korvanta://itemdetail/Movies/${film.thirdPartyId}`;

step('plays a game on its web page', async (phone) => {
  await phone.press('Arcade', 'Play Game: Framequip', 'Play', 'Continue to game >');
  const page = await phone.page();
  const clock = page.getByRole('timer');
  await clock.filter({ hasText: /\d/ }).waitFor();
  await phone.press('How to play');
  expect(phone.hasLightStatusBar).toBe(false); // the page stays pale
  await page.waitForTimeout(500);
  const left = await clock.innerText();
  await page.waitForTimeout(1500);
  expect(await clock.innerText()).toBe(left);
  await phone.press('Close');
  const giveUp = page.getByText('Give up', { exact: true });
  await giveUp.click();
  await giveUp.click(); // confirms
  await phone.sees('Missed it!');
});

step('pauses and mutes a full-screen trailer', async (phone) => {
  await phone.link(filmLink);
  await phone.press('Play trailer');
  // On a busy machine the controls may already be hidden again.
  await phone.press('Pause').catch(() => phone.press('Show controls', 'Pause'));
  await phone.press('Sound off');
  await phone.sees(film.title);
  await phone.press('Close');
  await phone.sees('Where to watch');
});

step('signs in a television, which then displays saved titles', async (phone, service) => {
  phone.house.tvChannel = `kv-${randomInt(1e9)}`;
  const television = await startTelevision({ app: service.url, channel: phone.house.tvChannel });
  devices.push(television);
  await phone.link('korvanta://tvConnect');
  await phone.answer('Link');
  await until(() => television.state.phones.length, 1);
  await phone.link(filmLink);
  await phone.press('Want to Watch');
  await until(() => television.state.saves[0]?.title, film.title);
});

step('plays a title on a streaming player', async (phone) => {
  phone.house.ssdpPort = randomInt(20_000, 60_000);
  const player = await startPlayer({ ssdpPort: phone.house.ssdpPort });
  devices.push(player);
  await phone.link('korvanta://tvConnect');
  await phone.link(filmLink);
  await phone.press(/^(Netflix|Prime Video|Hulu|Max|Peacock|Disney)/);
  await phone.choose('Den');
  await until(() => player.state.running.startsWith(film.title), true);
});
