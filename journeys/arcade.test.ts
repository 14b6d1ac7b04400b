import type { Page } from 'playwright-core';
import { answerOf } from '../server/arcade/dailyGame';
import { localDay } from '../server/seed/time';
import { open, openBeside } from './support/open';
import { until } from './support/until';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

/** Opens a game from its rules page. */
async function play(page: Page, label: string, title: string) {
  await press(page, label);
  await press(page, 'Continue to game >');
  return page.frameLocator(`iframe[title=${title}]`);
}

test('continues a game in another browser, and shows the result in both', async () => {
  const { page, service, context, complaints } = await open({ as: 'ann' });
  await page.getByRole('button', { name: 'Arcade' }).first().click();
  await press(page, 'Play Game: Framequip');
  const game = await play(page, 'Play', 'Framequip');
  await game.getByRole('button', { name: 'I don' }).click();
  await game.getByTitle('(skipped)').waitFor();
  // Focusing the field pauses the timer, so that the round doesn't end before the other browser is ready. It also blurs
  // the picture.
  await game.getByRole('combobox', { name: 'Your guess' }).focus();
  await game.locator('#picture.covered').waitFor();

  const other = await openBeside({ context, service }, 'ann');
  await other.goto(`${service.url}/games/framequip`);
  const resumed = await play(other, 'Resume', 'Framequip');
  const { title } = answerOf('framequip', localDay());
  await resumed.getByRole('combobox', { name: 'Your guess' }).fill(title);
  await resumed.getByRole('button', { name: 'Guess' }).click();
  await other.getByRole('heading', { name: 'Good job!' }).waitFor();
  await other.getByText('You guessed in 2 tries').waitFor();
  await other.getByText('DAY WIN STREAK').waitFor();

  await page.goBack(); // returns to the rules
  await press(page, 'Back');
  await press(page, 'See Results: Framequip');
  await page.getByRole('heading', { name: 'Good job!' }).waitFor();
  await press(page, 'Archive: Pagequip');
  await press(page, /^Resume: Today/);
  await page.getByRole('heading', { name: 'Pagequip', exact: true }).waitFor();
  expect(complaints).toEqual([]);
});

test('offers to retry a game that fails to open, counts an abandoned one as lost, and links to similar titles', async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/games/pagequip/play`);
  await page.route('**/play?webview=1*', (route) => route.abort(), { times: 1 });
  let showPicture = () => {};
  await page.route('**/pictures/backdrop/**', async (route) => {
    await new Promise<void>((resolve) => (showPicture = resolve));
    await route.continue();
  });
  const game = await play(page, 'Resume', 'Pagequip');
  await page.route('**/pictures/backdrop/**', (route) => route.abort(), { times: 1 });
  await press(page, 'Try again');
  await game.getByText('The picture could not be loaded.').waitFor();
  await game.getByRole('button', { name: 'Try again' }).click();
  // The clock starts when the picture appears, and stops while the user reads the rules.
  const clock = game.getByRole('timer');
  await game.getByRole('button', { name: 'Give up', disabled: false }).waitFor();
  await page.waitForTimeout(1000);
  expect(await clock.innerText()).toBe('');
  showPicture();
  await clock.filter({ hasText: /\d/ }).waitFor();
  await press(page, 'How to play');
  await page.waitForTimeout(500);
  const left = await clock.innerText();
  await page.waitForTimeout(1500);
  expect(await clock.innerText()).toBe(left);
  await page.keyboard.press('Escape');
  await clock.filter({ hasNotText: left }).waitFor();
  await game.getByRole('button', { name: 'Give up' }).dblclick(); // counts as one press
  await game.getByText('Press again to give up.').waitFor();
  await game.getByRole('button', { name: 'Give up' }).click();
  await page.getByRole('heading', { name: 'Missed it!' }).waitFor();
  await page
    .getByRole('img', { name: /: not won$/ })
    .last()
    .waitFor();

  await press(page, /^More about/);
  const genre = page.getByRole('group', { name: 'Genres' }).last().getByRole('button').first();
  const name = await genre.innerText();
  await genre.click();
  await page.getByRole('tab', { name: 'Home', selected: true }).waitFor();
  await press(page, `Close ${name}`);
});

test('offers to start a game’s clip if the browser plays it only after a press', async () => {
  const { page, context, service } = await open({ as: 'iris' });
  await context.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    let isPressed = false;
    addEventListener('click', () => (isPressed = true), true);
    HTMLMediaElement.prototype.play = function start() {
      return isPressed ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'));
    };
  });
  await page.goto(`${service.url}/games/cinequip`);
  const game = await play(page, 'Play', 'Cinequip');
  await game.getByRole('button', { name: 'Try again' }).click();
  const hasStarted = () => game.locator('video').evaluate((clip: HTMLVideoElement) => clip.currentTime > 0);
  await until(hasStarted, true);
});
