import type { Page } from 'playwright-core';
import { TestClient } from '../server/testClient';
import { deliver } from './support/device';
import { open, openProfile, signIn } from './support/open';

/** Repeats `read` until its value passes the test. Throws after 5 s. */
async function until<T>(read: () => Promise<T>, isRight: (value: T) => boolean) {
  for (const end = Date.now() + 5000; ;) {
    const value = await read();
    if (isRight(value)) return value;
    if (Date.now() > end) throw new Error(`Still ${JSON.stringify(value)}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

/** Returns the title of the visible card. The others are hidden from screen readers. */
const title = (page: Page) => page.getByRole('heading').first().innerText();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Presses a button again, late enough not to be ignored as a double tap. */
async function pressAgain(page: Page, name: string) {
  await page.waitForTimeout(500);
  await button(page, name).click();
}

/** Runs an action that should move to another card, and returns its title. */
async function turned(page: Page, turn: () => Promise<unknown>) {
  const before = await title(page);
  await turn();
  const now = await until(
    () => title(page),
    (name) => name !== before,
  );
  await page.waitForTimeout(600); // until the card has stopped moving
  expect(await title(page)).toBe(now); // one card, not two
  return now;
}

async function drag(page: Page, from: number, to: number) {
  await page.mouse.move(150, from);
  await page.mouse.down();
  await page.mouse.move(150, to, { steps: 4 });
  await page.mouse.up();
}

test('moves by one card with the wheel, a key or the mouse, and plays only the visible one', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await page.getByRole('heading').first().waitFor();
  const first = await title(page);
  const second = await turned(page, () => page.keyboard.press('ArrowDown'));
  await page.mouse.move(150, 400);
  await turned(page, () => page.mouse.wheel(0, 100));
  expect(await turned(page, () => drag(page, 300, 650))).toBe(second);

  const clips = () => page.locator('video').evaluateAll((all) => all.map((clip) => (clip as HTMLVideoElement).paused));
  await until(clips, (paused) => paused.length > 0 && paused.length <= 2 && !paused.includes(true));
  await openProfile(page);
  await until(clips, (paused) => !paused.length);
  await page.goBack();
  await until(clips, (paused) => paused.length > 0 && !paused.includes(true));

  await page.getByRole('tab', { name: 'Home' }).click();
  expect(await turned(page, () => page.getByRole('tab', { name: 'Home' }).click())).toBe(first);
  expect(complaints).toEqual([]);
});

test('saves once for a double tap, and rolls back with "Undo" or when the server rejects it', async () => {
  const { page, service } = await open({ as: 'ann' });
  const saves = () => service.requests.filter(({ path }) => path === '/api/items/create/v2').length;
  await page.getByRole('heading').first().waitFor();

  await button(page, 'Save').dblclick();
  await button(page, 'Saved, choose lists').waitFor();
  await button(page, 'Undo').click();
  await button(page, 'Save').waitFor();
  expect(saves()).toBe(2);

  service.fail({ method: 'POST', path: '/api/items/create/v2', times: 1, code: 4000, delay: 500 });
  await button(page, 'Save').click();
  await button(page, 'Saved, choose lists').waitFor();
  await button(page, 'Save').waitFor();

  // In a short window, the buttons of a card are below the header.
  await page.setViewportSize({ width: 320, height: 568 });
  const topOf = async (name: RegExp) => (await page.getByRole('button', { name }).first().boundingBox())!.y;
  const header = await topOf(/^Showing: /);
  await until(
    () => topOf(/^Save/),
    (top) => top > header,
  );
  await page.setViewportSize({ width: 640, height: 330 });
  await button(page, 'Save').click({ trial: true });
});

test('opens and closes a tab with the titles in a genre', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await page.getByRole('heading').first().waitFor();
  const genres = page.getByRole('group', { name: 'Genres' }).first(); // of the visible card
  const genre = await genres.getByRole('button').first().innerText();
  const close = button(page, `Close ${genre}`);
  const tab = close.locator('xpath=preceding-sibling::*');
  await page.waitForTimeout(1000); // the sponsor's button is still growing and moves the genres
  await genres.getByRole('button').first().click();
  await until(
    () => tab.getAttribute('aria-pressed'),
    (pressed) => pressed === 'true',
  );
  expect(await genres.innerText()).toContain(genre);

  // The new tab has moved the others, but the strip still scrolls to the selected one.
  await button(page, 'Trending').click();
  const middle = async () => {
    const { x, width } = (await button(page, 'Trending').boundingBox())!;
    return Math.abs(x + width / 2 - page.viewportSize()!.width / 2) < 2;
  };
  await until(middle, (isMiddle) => isMiddle);
  await close.click();
  await close.waitFor({ state: 'detached' });
  expect(complaints).toEqual([]);
});

test('keeps the visible card when earlier lanes load late, even while another tab is open', async () => {
  const { page, service } = await open();
  service.fail({ method: 'GET', path: '/api/feed/universal/cards', delay: 8000 });
  service.fail({ method: 'GET', path: '/api/feed/discovery/leaving/streaming/lists', delay: 12_000 });
  await signIn(page, 'ann');
  await page.getByRole('heading').first().waitFor();
  const shown = await turned(page, () => button(page, 'Voices in Print').click());
  await button(page, 'New this Week').waitFor();
  await page.waitForTimeout(300);
  expect(await title(page)).toBe(shown);

  await page.getByRole('tab', { name: 'Friends' }).click();
  await page.getByText('Leaving soon').waitFor({ state: 'attached' });
  await page.getByRole('tab', { name: 'Home' }).click();
  const card = page.getByRole('heading', { name: shown }).first();
  await until(
    async () => (await card.boundingBox())!.y,
    (y) => y > 0 && y < page.viewportSize()!.height,
  );
});

interface Card {
  type?: string;
  reasonType?: string;
  [field: string]: unknown;
}

/** Signs in a user whose Today contains only the cards that `choose` returns. */
async function openOn(choose: (cards: Card[]) => Card[], as = 'ann') {
  const opened = await open();
  await opened.page.route(/\/api\/feed\/today/, async (route) => {
    const response = await route.fetch();
    const json = (await response.json()) as { feed?: { data?: Card[] } };
    if (json.feed?.data) json.feed.data = choose(json.feed.data);
    await route.fulfill({ response, json });
  });
  await signIn(opened.page, as);
  await opened.page.getByRole('heading').first().waitFor();
  return opened;
}
const only = (type: string, reasonType?: string) => (cards: Card[]) =>
  cards.filter((card) => card.type === type && (!reasonType || card.reasonType === reasonType)).slice(0, 1);

const KINDS = [
  'list',
  'spark',
  'savesList',
  'discoverList',
  'ask',
  'discussion',
  'quiz',
  'livelist',
  'promoLinkCard',
  'product',
];

test('shows every kind of card, and skips a broken one', async () => {
  const broken = { type: 'discussion', reasonType: 'discussion', _id: 'x', categories: ['Movies'], text: 7, owner: 7 };
  // Ann doesn't get a promotion, so add one.
  const promotion = {
    type: 'promoLinkCard',
    _id: 'p',
    title: 'Win a film night',
    cta: 'Enter',
    categories: ['Movies'],
  };
  const { page, complaints } = await openOn((cards) => [
    ...KINDS.flatMap((type) => cards.filter((card) => card.type === type).slice(0, 1)),
    ...(cards.some(({ type }) => type === 'product') ? [promotion] : []),
    broken,
    ...only('item')(cards),
  ]);
  const seen = [await title(page)];
  for (let turn = 1; turn < KINDS.length; turn++) {
    seen.push(await turned(page, () => page.keyboard.press('ArrowDown')));
  }
  expect(new Set(seen).size).toBe(KINDS.length);
  expect(complaints).toEqual([]);
  // There is a title after the broken card.
  const genres = page.getByRole('group', { name: 'Genres' }).first();
  for (let turn = 0; turn < 3 && !(await genres.isVisible()); turn++) {
    await page.keyboard.press('ArrowDown');
    await page.waitForTimeout(1000);
  }
  await genres.waitFor();
});

test('saves a list once for a double tap, and offers to save it again if the server rejects it', async () => {
  const { page, service } = await openOn(only('list', 'targetedListCard'));
  const follows = () => service.requests.filter(({ path }) => path.startsWith('/api/lists/follow/')).length;
  service.fail({ method: 'PUT', path: '/api/lists/follow/*', times: 1, code: 4000 });
  await button(page, 'Save List').dblclick();
  await page.getByText('Planned by a test').waitFor();
  await button(page, 'OK').click();
  // The list can be opened before the server has responded.
  service.fail({ method: 'PUT', path: '/api/lists/follow/*', times: 1, delay: 2000 });
  await pressAgain(page, 'Save List');
  await pressAgain(page, 'View List');
  await page.waitForURL(/\/list/);
  await page.getByText('List saved').waitFor();
  expect(follows()).toBe(2);
});

test('creates a private list from suggested titles, or reports the failure', async () => {
  const { page, service } = await openOn(only('discoverList'));
  const made = () => service.world.lists.where((list) => list.isPrivate && list.title.startsWith('For your')).length;
  service.fail({ method: 'POST', path: '/api/lists', times: 1, code: 4000 });
  await button(page, 'Create List').click();
  await page.getByText('OOPS - there was a problem creating your list').waitFor();
  await button(page, 'OK').click();
  await pressAgain(page, 'Create List');
  await page.getByText('List saved').waitFor();
  expect(made()).toBe(1);
  // The next card has the same title, but contains books.
  await page.keyboard.press('ArrowDown');
  await button(page, 'Create List').waitFor();
});

test('offers to hide a proposed list, but not to share it before it exists', async () => {
  const { page } = await openOn(only('spark'));
  await button(page, 'More').click();
  await button(page, 'Hide this post').waitFor();
  expect(await button(page, 'Share').count()).toBe(0);
});

test('skips watched titles when a card of items is saved, and counts only new ones', async () => {
  const { page, service } = await openOn(only('savesList'));
  const ann = service.world.users.first(({ handle }) => handle === 'ann')!._id;
  const watched = () => service.world.items.where((item) => item.userId === ann && item.doneIt === true).length;
  const saved = () => service.world.items.where((item) => item.userId === ann && item.bookmarked === true).length;
  const [before, had] = [watched(), saved()];
  await button(page, 'Save Items').click();
  await button(page, 'View Items').first().waitFor();
  await page.waitForTimeout(1000);
  expect(watched()).toBe(before);
  await button(page, 'View Items').first().click();
  await page.getByText(`${saved() - had} movies or shows added to this list`).waitFor();
  expect(before).toBeGreaterThan(0);
  // Saving the books of the next card doesn't mark these titles as new again.
  await page.goBack();
  await page.keyboard.press('ArrowDown');
  await pressAgain(page, 'Save Items');
  await page.getByText('Books added').waitFor();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('button', { name: /^Want to Watch, \d+ TV & Movies$/ }).click();
  await page.goBack();
  await page.getByRole('tab', { name: 'Books' }).click();
  await page.getByRole('button', { name: /^Want to Read, \d+ Books, \d+ new$/ }).waitFor();
});

test('shows a new suggestion on the card of an ask immediately', async () => {
  const { page, service } = await openOn(only('ask'));
  const row = page.getByRole('group', { name: 'Suggestions' }).first().getByRole('button');
  await row.first().waitFor();
  const before = await row.count();
  await page.waitForTimeout(500); // until the socket is connected
  const question = await title(page);
  const askId = service.world.asks.first(({ askText }) => askText === question)!._id;
  const other = new TestClient(service);
  await other.signIn('cleo');
  const item = { title: 'Paprika', categories: ['Movies'], thirdPartyId: '4977' };
  await other.post(`/api/asks/${askId}/suggestions`, { item });
  await until(
    () => row.count(),
    (count) => count === before + 1,
  );
});

test('opens an ask that failed to load at first', async () => {
  const { page, service } = await openOn(only('ask'));
  const question = await title(page);
  const ask = service.world.asks.first(({ askText }) => askText === question)!;
  let isDown = true;
  await page.route(`**/api/asks/${ask._id}?*`, (route) =>
    isDown ? route.fulfill({ json: { error: { code: 4000, message: 'Away' } } }) : route.fallback(),
  );
  await page.reload();
  // The card still shows the votes and the menu, because it contains a copy of the ask.
  await page
    .getByText(/^[1-9]\d* votes? so far$/)
    .first()
    .waitFor();
  await button(page, 'More').click();
  await button(page, 'Cancel').click();
  await button(page, 'Suggest or vote').click();
  await page.getByText('Away').waitFor();
  isDown = false;
  await button(page, 'Try again').click();
  await page
    .getByRole('button', { name: /^Vote for/ })
    .first()
    .waitFor();
});

test('displays the buttons of an ask that opens while the window is being resized', async () => {
  const { page } = await openOn(only('ask'));
  await button(page, 'Suggest or vote').click();
  // One of these changes happens during the 280 ms in which the tray opens.
  for (let height = 840; height > 700; height -= 10) await page.setViewportSize({ width: 390, height });
  await button(page, 'See all details').waitFor();
});

test('follows a suggested user only if the server accepts it', async () => {
  const { page, service } = await openOn(only('product', 'contact'));
  service.fail({ method: 'POST', path: '/api/users/follow/*', times: 1, code: 4000 });
  await button(page, 'Follow User').click();
  await page.getByText('Planned by a test').waitFor(); // the server's error message
  // Following a private account sends a request instead.
  for (const user of service.world.users.all()) user.isPrivate = true;
  await page.waitForTimeout(500);
  await button(page, 'Follow User').dblclick(); // the second press must not open the profile
  await page.waitForTimeout(500);
  expect(await button(page, 'View Profile').isVisible()).toBe(true);
});

test('returns to the first card and shows the full header once the user has chosen streaming services', async () => {
  const { page } = await openOn(
    (cards) => cards.filter(({ reasonType = '' }) => ['pickMore', 'setStreamingServices'].includes(reasonType)),
    'cleo',
  );
  const first = await title(page);
  await turned(page, () => page.keyboard.press('ArrowDown'));
  const search = page.getByRole('link', { name: /mood/ });
  expect(await search.count()).toBe(0);
  await button(page, 'Pick Streaming Services').click();
  await page.getByRole('checkbox', { name: 'Netflix' }).click();
  await button(page, 'Next').click();
  await search.waitFor();
  expect(await title(page)).toBe(first);
});

test('enters a prize drawing from its card, and plays the card’s clip full screen with sound', async () => {
  const { page, complaints } = await openOn((cards) => cards.filter(({ video }) => video), 'cleo');
  const clip = () =>
    page.locator('video').evaluateAll((all) => all.map((one) => !(one as HTMLVideoElement).muted && 'loud').join());
  // Use the keyboard, because the button is still growing, and Playwright would scroll to it.
  await button(page, 'Enter the draw').press('Enter');
  await button(page, "You're in. Good luck!").waitFor();
  await button(page, 'Full screen').click();
  await until(clip, (state) => state === 'loud');
  await page.evaluate(() => document.exitFullscreen());
  await until(clip, (state) => state !== 'loud');
  expect(complaints).toEqual([]);
});

test('continues a card’s trailer without sound after something outside the app has paused it', async () => {
  const { page, complaints } = await openOn((cards) => cards.filter(({ kvTrailerUrl }) => kvTrailerUrl), 'ann');
  const clip = page.locator('video').last();
  const plays = (sound: string) =>
    until(
      () => clip.evaluate(({ paused, muted }: HTMLVideoElement) => (paused ? 'paused' : muted ? 'silent' : 'loud')),
      (state) => state === sound,
    );
  await plays('silent');
  await button(page, 'Turn sound on').click();
  await plays('loud');
  await clip.evaluate((video: HTMLVideoElement) => video.pause());
  await plays('silent');
  await button(page, 'Turn sound on').waitFor();
  expect(complaints).toEqual([]);
});

test('shows the poster of a title in a list if its trailer can’t be played, and retries when the card returns', async () => {
  const { page } = await openOn((cards) => cards.filter(({ title }) => title === 'They end up together'), 'cleo');
  await page.route('**/clips/*', (route) => route.abort());
  await button(page, 'La La Land').click();
  await button(page, 'La La Land, open details').waitFor();
  expect(await page.getByText('Now Playing').count()).toBe(0);
  await page.unroute('**/clips/*');
  await page.getByRole('tab', { name: 'Asks' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByText('Now Playing').waitFor();
});

test('shows the icon of the Save button even if the script that draws it fails to load at first', async () => {
  const { page } = await open();
  await page.route('**/lottie*', (route) => route.abort(), { times: 1 });
  await signIn(page, 'ann');
  await button(page, 'Save').locator('svg').waitFor();
});

test('shows cards even if one category hangs and the lanes fail, and new ones the next day', async () => {
  const { page, service } = await open();
  const asked = () => service.requests.filter(({ path }) => path.startsWith('/api/feed/today/v2/')).length;
  service.fail({ method: 'GET', path: '/api/feed/today/v2/Podcasts/*', times: 1, hang: true });
  service.fail({ method: 'GET', path: '/api/feed/discovery/*', times: 30, code: 4000 });
  await signIn(page, 'ann');
  await page.getByRole('heading').first().waitFor();
  await turned(page, () => page.keyboard.press('ArrowDown'));

  const before = asked();
  await page.clock.setSystemTime(Date.now() + 24 * 3_600_000);
  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  await until(
    () => Promise.resolve(asked()),
    (count) => count === before + 3,
  );
  await button(page, 'Save').waitFor();
});

test('loads the new day’s cards in a window that was open and offline overnight', async () => {
  const { page, context } = await open({ as: 'ann' });
  await page.getByRole('heading').first().waitFor();
  await context.setOffline(true);
  await page.clock.setSystemTime(Date.now() + 24 * 3_600_000);
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('/today/v2/'));
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await failure;
  await button(page, 'Save').waitFor(); // yesterday's cards
  const cards = page.waitForResponse((response) => response.url().includes('/today/v2/'));
  await context.setOffline(false);
  await cards;
  await button(page, 'Save').waitFor();
});
