import type { Page } from 'playwright-core';
import { TEST_PASSWORD } from '../server/start';
import { answerAtStart, calls, comesTo, deliver, screenOf, type InPage } from './support/device';
import { fillIn, open, signIn } from './support/open';
import { passSetUp, setUpBegins } from './support/setUp';

const push = (fields: object) => ({
  title: 'Ben replied',
  message: 'He liked it too.',
  data: { remote: true, app_link: 'askDetail/55' },
  ...fields,
});
const tapped = push({ userInteraction: true });

test('opens the subject of a push, whether the app was in the background, in the foreground or closed', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await deliver(page, 'push', tapped);
  await comesTo(page, 'AskDetail');
  await page.goBack();
  await comesTo(page, 'Today');

  for (const over of ['saves', 'games']) {
    await deliver(page, 'link', `korvanta://${over}`);
    await deliver(page, 'push', push({ foreground: true }));
    await page.getByText('He liked it too.').click();
    await comesTo(page, 'AskDetail');
    expect(await page.getByText('He liked it too.').count()).toBe(0);
  }
  await page.goBack();
  await comesTo(page, 'My Stuff');

  // The first press of the Tab key focuses a new banner.
  await deliver(page, 'push', push({ foreground: true }));
  await page.getByText('He liked it too.').waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await comesTo(page, 'AskDetail');
  await page.goBack();

  // Only the newest banner is shown, for its own duration.
  await deliver(page, 'push', push({ foreground: true, message: 'An older one' }));
  await page.getByText('An older one').waitFor();
  await deliver(page, 'push', push({ foreground: true, data: {} }));
  await page.getByText('He liked it too.').waitFor();
  expect(await page.getByText('An older one').count()).toBe(0);
  await page.getByText('He liked it too.').waitFor({ state: 'detached' });

  await answerAtStart(page, 'launchNotification', tapped);
  await page.reload();
  await comesTo(page, 'AskDetail');
  await page.goBack();
  await comesTo(page, 'My Stuff'); // the page that was reloaded
  expect(complaints).toEqual([]);
});

test('keeps a half-written list when the user opens a push', async () => {
  const { page } = await open({ as: 'ann' });
  await deliver(page, 'link', 'korvanta://createList');
  await page.getByRole('button', { name: 'Books' }).click();
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('Long winters');
  await deliver(page, 'push', push({ foreground: true }));
  await page.getByText('He liked it too.').click();
  await comesTo(page, 'AskDetail');
  await page.goBack();
  await comesTo(page, 'CreateListDetail');

  await deliver(page, 'link', 'korvanta://saves/Books');
  await page.getByRole('button', { name: 'Keep Editing' }).click();
  expect(await title.textContent()).toContain('Long winters');
  await deliver(page, 'link', 'korvanta://saves/Books');
  await page.getByRole('button', { name: 'Leave' }).click();
  await comesTo(page, 'My Stuff');
});

test('closes the actions of a title when the user opens a push', async () => {
  const { page } = await open({ as: 'ann' });
  await deliver(page, 'link', 'korvanta://mystuff/Movies/bookmarked');
  await page
    .getByRole('button', { name: /^More about/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Remove from list' }).waitFor();
  await deliver(page, 'push', tapped);
  await comesTo(page, 'AskDetail');
  await page.getByRole('button', { name: 'Remove from list' }).waitFor({ state: 'detached' });
});

test('ignores a malformed push', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  const nonsense = [7, null, [], { URL: {} }, '<img src=x onerror=alert(1)>', 'x'.repeat(10_000)];
  const fields = ['title', 'message', 'alert', 'data', 'userInfo', 'app_link', '_data'];
  const inData = ['app_link', 'bgPayload', 'extra', '_lpx', 'ab_uri', 'message', 'title', 'aps'];
  const pushes = nonsense.flatMap((value) =>
    [{ userInteraction: true }, { foreground: true }].flatMap((how) => [
      ...fields.map((field) => ({ ...push({ data: { remote: true } }), ...how, [field]: value })),
      ...inData.map((field) => push({ ...how, data: { remote: true, [field]: value } })),
    ]),
  );
  const before = (await calls(page, 'screens', 'screenView')).length;
  await page.evaluate((all) => all.forEach((one) => (globalThis as InPage).__platform.inject('push', one)), pushes);
  await deliver(page, 'push', tapped);
  await comesTo(page, 'AskDetail');
  expect((await calls(page, 'screens', 'screenView')).length).toBe(before + 1);
  expect(complaints).toEqual([]);
});

const DAY = 24 * 3600_000;
const WEEKLY = 'Your weekly recs are ready.';

const PLACES = [
  { link: 'friends', screen: 'Friends' },
  { link: 'games', screen: 'ArcadeHome' },
];

/** Presses a button on the page with component samples, and leaves the page before the press takes effect. */
async function message(page: Page, name: string, { link, screen }: (typeof PLACES)[number]) {
  await deliver(page, 'link', 'korvanta://builders');
  await page.getByRole('tab', { name: 'Interfaces' }).click();
  await page.getByRole('button', { name: `Try ${name}`, exact: true }).evaluate((opener, target) => {
    (opener as HTMLElement).click();
    (globalThis as InPage).__platform.inject('link', target);
  }, `korvanta://${link}`);
  await comesTo(page, screen);
}

test('shows alerts, option sheets and banners on top of any screen, and leaves the screen unchanged', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  for (const over of PLACES) {
    await message(page, 'alert', over);
    const alert = page.getByRole('alertdialog', { name: 'Leave the group?' });
    await alert.waitFor();
    await page.mouse.click(20, 20);
    await page.goBack();
    await page.keyboard.press('Escape');
    await alert.getByRole('button', { name: 'No, I made a mistake' }).click();
    await alert.waitFor({ state: 'detached' });
    await comesTo(page, over.screen);

    await message(page, 'option sheet', over);
    await page.getByText('Film', { exact: true }).waitFor();
    await page.keyboard.press('Escape');
    await page.getByText('Film', { exact: true }).waitFor({ state: 'detached' });
    expect(await screenOf(page)).toBe(over.screen);

    await message(page, 'banner', over);
    await page.getByText('Your review is sent later.').click();
    await comesTo(page, 'My Stuff');
  }
  expect(complaints).toEqual([]);
});

test('shows a push during the setup, and opens it afterwards', async () => {
  const { page } = await open();
  await fillIn(page, 'dora@korvanta.example', TEST_PASSWORD);
  await page.getByRole('button', { name: 'Next' }).click();
  await setUpBegins(page);

  await deliver(page, 'push', push({ foreground: true }));
  await page.getByText('He liked it too.').click();
  await passSetUp(page);
  await comesTo(page, 'AskDetail');
});

test('shows reminders on time, repeats weekly ones, and opens My Stuff from the book reminder', async () => {
  const { page } = await open();
  await page.clock.install();
  await page.reload();
  await signIn(page, 'ann');
  await deliver(page, 'link', 'korvanta://builders');
  await page.getByRole('tab', { name: 'Interfaces' }).click();
  await page.getByRole('button', { name: 'Try weekly reminder' }).click();
  const [reminder] = (await calls(page, 'push', 'schedule')).at(-1) as [{ title: string; date: Date }];
  expect([reminder.title, reminder.date.getDay(), reminder.date.getHours()]).toEqual([WEEKLY, 2, 10]);
  for (const _week of [1, 2]) {
    await page.clock.fastForward(11 * DAY);
    await page.getByText(WEEKLY).click();
  }

  await page.getByRole('button', { name: 'Try book reminder' }).click();
  await page.evaluate(() => {
    // Headless browsers don't show notifications, so call the handler.
    function Shown(this: { onclick?(): void; close(): void }, title: string) {
      this.close = () => {};
      if (title.includes('book')) setTimeout(() => this.onclick?.());
    }
    Object.assign(globalThis, { Notification: Object.assign(Shown, { permission: 'granted' }) });
  });
  await deliver(page, 'appState', 'background');
  await page.clock.fastForward(2 * DAY);
  await comesTo(page, 'My Stuff');
});

test("continues after asking about notifications, even if the browser doesn't answer", async () => {
  const { page, context } = await open({ notifications: false });
  await fillIn(page, 'ann@korvanta.example', TEST_PASSWORD);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Turn on notifications' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Maybe Later' }).click();
  await comesTo(page, 'Today');

  const leave: ((other: Page) => Promise<unknown>)[] = [
    (other) => other.getByRole('button', { name: 'Maybe later' }).click(),
    (other) => other.goBack(),
  ];
  for (const act of leave) {
    const other = await context.browser()!.newPage();
    await other.addInitScript(() => {
      const silent = { permission: 'default', requestPermission: () => new Promise(() => {}) };
      Object.defineProperty(globalThis, 'Notification', { value: silent });
    });
    await other.goto(page.url());
    await fillIn(other, 'ben@korvanta.example', TEST_PASSWORD);
    await other.getByRole('button', { name: 'Next' }).click();
    await other.getByRole('button', { name: 'Turn on notifications' }).click();
    await act(other);
    await comesTo(other, 'Today');
  }
});
