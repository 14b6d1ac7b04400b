import type { Page } from 'playwright-core';
import { open, openDevice, openSettings, signIn } from './support/open';
import { passSetUp } from './support/setUp';
import { until } from './support/until';

const DAY = 24 * 3_600_000;
const intro = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const anyPrompt = (page: Page) => page.getByRole('dialog').count();

const MAX_PROMPT_DELAY_MS = 3000;

async function signUp(page: Page) {
  await page.getByRole('button', { name: 'Continue with Email' }).click();
  await page.getByRole('textbox', { name: 'Full name' }).fill('Nora Lind');
  await page.getByRole('textbox', { name: 'Email' }).fill('nora@korvanta.example');
  await page.getByRole('textbox', { name: 'Password' }).fill('a good one');
  await page.getByRole('button', { name: 'Next' }).click();
  await passSetUp(page);
}

test('shows a new user the introductions once, one at a time', async () => {
  const { page, complaints } = await open({ prompts: true });
  await signUp(page);

  const home = intro(page, 'Tips for Home');
  for (const words of ['For You', 'filter', 'Tap once', 'Rate and review', 'Arcade', 'Swipe up for more']) {
    await home.getByText(words).first().waitFor();
    expect(await anyPrompt(page)).toBe(1);
    await page.keyboard.press('Escape'); // has no effect
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
  }
  await until(() => anyPrompt(page), 0);

  await page.getByRole('link', { name: "What's your mood?" }).click();
  await intro(page, 'A tip for the search').waitFor();
  await page.waitForTimeout(600); // presses are ignored at first
  await page.mouse.click(195, 700);
  await until(() => anyPrompt(page), 0);

  for (let day = 1; day <= 7; day += 5) {
    await page.clock.setSystemTime(Date.now() + day * DAY);
    await page.goto(new URL('/', page.url()).href);
    for (const name of ['Community', 'My Stuff', 'Home']) await page.getByRole('tab', { name }).click();
    await page.waitForTimeout(MAX_PROMPT_DELAY_MS);
    expect([day, await anyPrompt(page)]).toEqual([day, 0]);
  }
  expect(complaints).toEqual([]);
});

/** Waits for a dialog. Returns whether its first button can be pressed at the moment when it opens. */
const opensPressable = (page: Page) =>
  page.evaluate<boolean>(`new Promise((done) => {
    const look = () => {
      const button = document.querySelector('[role=dialog] [role=button]');
      const { x, y, width } = button?.getBoundingClientRect() ?? {};
      if (width) done(button.contains(document.elementFromPoint(x + width / 2, y + 20)));
      else requestAnimationFrame(look);
    };
    look();
  })`);

test('introduces the games to an existing user, and Home to a new user who then signs up in the same browser', async () => {
  const { page, complaints } = await open({ as: 'ann', prompts: true });
  expect(await opensPressable(page)).toBe(false); // the user may be about to press a tab
  await intro(page, 'Introducing Arcade').waitFor();
  await page.getByRole('button', { name: 'Check it out' }).click();
  await page.getByRole('heading', { name: 'Cinequip' }).waitFor();
  await until(() => anyPrompt(page), 0);
  await page.goBack();

  await openSettings(page);
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('button', { name: 'Yes, Sign Out' }).click();
  await page.getByRole('button', { name: 'Continue with Email' }).waitFor();
  await page.waitForTimeout(MAX_PROMPT_DELAY_MS);
  expect([await anyPrompt(page), complaints]).toEqual([0, []]);

  await signUp(page);
  await intro(page, 'Tips for Home').waitFor();
});

test('asks users in Canada about the newsletter until they subscribe, on any device', async () => {
  const { page, context, service, complaints } = await open({ locale: 'en-CA' });
  const ann = service.world.users.first(({ handle }) => handle === 'ann')!;
  Object.assign(ann, { googleId: 'google-ann', googleToken: 'proof', emailOptIn: false });
  await signIn(page, 'ann');
  await page.getByRole('button', { name: 'Accept and Subscribe' }).click();
  await until(() => ann.emailOptIn, true);

  const { page: other } = await openDevice(context.browser()!, service.url, { as: 'ann', locale: 'en-CA' });
  await other.waitForTimeout(MAX_PROMPT_DELAY_MS);
  expect([await anyPrompt(other), complaints]).toEqual([0, []]);
});
