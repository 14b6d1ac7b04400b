import { comesTo, deliver } from './support/device';
import { open } from './support/open';
import { until } from './support/until';

/** Pages with the navigator's header and pages with their own. The last value is the button that opens the page. */
const PAGES: [screen: string, address: string, press?: RegExp][] = [
  ['ProfileSettings', 'settings'],
  ['FollowingSection', 'following'],
  ['CreateList', 'createList'],
  ['ProfileDetail', 'profiledetail/owner'],
  ['Framequip', 'games/framequip'],
  ['KorvantaReplay', 'korvantareplay'],
  ['NewFind', 'search'],
  ['Find', 'discover/Books'],
  ['SavesItemSearch', 'mystuff/search'],
  ['ItemDetail', 'saves/Books', /^Piranesi, open details/],
  ['ListDetail', 'saves/Books', /^List: Murder, with tea/],
  ['AskDetail', 'asks/Books', /^Which book made you late/],
  ['ClubDetail', 'community/Books', /^Group: Mystery Shelf/],
  ['Comments', 'discussions/Books', /^Did anybody really guess it/],
];

/** Returns the center of the back arrow, and the vertical centers of the title and the actions. */
const MEASURE = `(() => {
  const middleOf = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
  };
  const isShown = (element) => element.checkVisibility() && !element.closest('[inert], [aria-hidden=true]');
  const all = (selector) => [...document.querySelectorAll(selector)].filter(isShown);
  const arrow = all('[aria-label=Back] img').map(middleOf).at(-1);
  const beside = all('button, [role=button], h1').map(middleOf).filter(({ x, y }) => x > 100 && y < 64);
  return arrow && [arrow.x, arrow.y, ...new Set(beside.map(({ y }) => y))].join();
})()`;

test('places the back arrow, the title and the actions at the same position on every page', async () => {
  const { page } = await open({ as: 'ann' });
  await page.waitForLoadState('networkidle');
  const wrong: string[] = [];
  for (const [screen, address, press] of PAGES) {
    await deliver(page, 'link', `korvanta://${address}`);
    const opener = press && page.getByRole('button', { name: press }).or(page.getByRole('link', { name: press }));
    await opener?.first().click();
    await comesTo(page, screen);
    // Wait until the page has stopped sliding in.
    await page
      .waitForFunction(`/^23,42(,42)?$/.test(${MEASURE})`, undefined, { timeout: 8000 })
      .catch(async () => wrong.push(`${screen}: ${String(await page.evaluate(MEASURE))}`));
  }
  expect(wrong).toEqual([]);
}, 180_000);

test('scrolls a list, a question and a group when the user scrolls on their large title or tabs, or drags a tab', async () => {
  const { page, service } = await open({ as: 'ann' });
  const { lists, asks, clubs } = service.world;
  const titles = {
    'listdetail/ann': lists.first(({ title }) => title === 'Murder, with tea')!,
    askDetail: asks.first(({ askText }) => askText.startsWith('Something historical'))!,
    'club/all': clubs.first(({ name }) => name === 'Mystery Shelf')!,
  };
  for (const [address, { _id }] of Object.entries(titles)) {
    await page.goto(`${service.url}/${address}/${_id}`);
    const title = page.getByRole('heading', { name: /^(Murder|Something|Mystery)/ }).first();
    const { x, y, height } = (await title.boundingBox())!;
    await page.mouse.move(x + 20, y + height / 2);
    await page.mouse.wheel(0, 100);
    const hasMoved = async (by: number) => (await title.boundingBox())!.y < y - by;
    await until(() => hasMoved(50), true);
    const tab = (await page.getByRole('tab').last().boundingBox())!;
    await page.mouse.move(tab.x + 20, tab.y + 20);
    await page.mouse.down();
    await page.mouse.move(tab.x + 20, tab.y - 80, { steps: 5 });
    await page.mouse.up();
    await until(() => hasMoved(150), true);
    await page.getByRole('tab').last().hover();
    await page.mouse.wheel(0, -1000);
    await until(() => hasMoved(10), false);
  }
});
