import { chromium, type Page } from 'playwright-core';
import { idFor } from '../../server/data/ids';
import { startService } from '../../server/start';
import type { Figure } from './figure';
import { signedInPage } from './start';

const TABS = ['Friends', 'Community', 'Asks', 'My Stuff', 'Home'];
const CARD_COUNT = 25;

/** Measures how long the app blocks the screen during use, with 10,000 of the user's own items and 500 cards. */
export async function measureFrames(): Promise<Figure[]> {
  const service = await startService({ test: true, large: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM, args: ['--js-flags=--expose-gc'] });
  try {
    const page = await signedInPage(browser, service, { reducedMotion: 'reduce' });
    // Invitations to a group or to the games can open at any time and would cover the tabs.
    const later = page.getByRole('button', { name: 'Maybe later' });
    await page.addLocatorHandler(later, () => later.click());
    await page.waitForTimeout(4000);
    // Playwright runs the handler above before a click, but not while `page.mouse` turns the cards. So close open
    // prompts first.
    await page.getByRole('tab', { name: 'Home' }).click();
    await page.waitForTimeout(1000);

    const cards = await longestTask(page, async () => {
      await page.mouse.move(195, 400);
      for (let turn = 0; turn < CARD_COUNT; turn++) {
        await page.mouse.wheel(0, 400);
        await page.waitForTimeout(350);
      }
    });
    const tabs = () => switchTabs(page);
    await tabs();
    const switching = await longestTask(page, tabs);
    const before = await memory(page);
    for (let round = 0; round < 10; round++) await tabs();
    const growth = (await memory(page)) - before;

    await page.getByRole('tab', { name: 'My Stuff' }).click();
    await page.waitForTimeout(1000);
    const rows = await longestTask(page, () => scroll(page, 50));
    await page.getByRole('tab', { name: 'Home' }).click();
    const stuff = await searchMyStuff(page);
    await page.goto(`${service.url}/profiledetail/${idFor('user', 'ann')}`);
    await page.getByRole('article').first().waitFor();
    await page.waitForTimeout(2000);
    const profile = await longestTask(page, () => scroll(page, 150));
    return [
      { name: `Longest task while ${CARD_COUNT} of 500 cards are turned`, value: cards, unit: 'ms', goal: 32 },
      { name: 'Longest task while tabs are switched', value: switching, unit: 'ms', goal: 32 },
      { name: 'Longest task while a long list is scrolled', value: rows, unit: 'ms', goal: 32 },
      {
        name: 'Longest task while My Stuff is opened, filtered, sorted and searched',
        value: stuff,
        unit: 'ms',
        goal: 32,
      },
      { name: 'Longest task while a long profile is scrolled', value: profile, unit: 'ms', goal: 32 },
      { name: 'Memory gained by ten rounds through the tabs', value: growth, unit: 'MB', goal: 5 },
    ];
  } finally {
    await browser.close();
    await service.stop();
  }
}

async function scroll(page: Page, restMs: number) {
  await page.mouse.move(195, 400);
  for (let step = 0; step < 60; step++) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(restMs);
  }
}

async function switchTabs(page: Page) {
  for (const name of TABS) {
    await page.getByRole('tab', { name }).click();
    await page.waitForTimeout(150);
  }
}

/** Searches and filters My Stuff, which contains 10,000 items. Returns the longest task in milliseconds. */
async function searchMyStuff(page: Page) {
  const longest: number[] = [];
  const record = async (work: () => Promise<unknown>) => {
    const withRest = () => work().then(() => page.waitForTimeout(700));
    longest.push(await longestTask(page, withRest));
  };
  const press = async (name: string | RegExp, role: 'button' | 'tab' | 'radio' = 'button') => {
    // Locate the element before recording, because searching for it keeps the page busy but isn't the app's work.
    const place = await page.getByRole(role, { name }).first().boundingBox();
    if (!place) throw new Error(`Nothing to press: ${name}`);
    await record(() => page.mouse.click(place.x + place.width / 2, place.y + place.height / 2));
  };
  for (const name of ['My Stuff', 'Books', 'TV & Movies']) await press(name, 'tab');
  for (const name of [/^Watched, /, 'Filter', 'Drama', 'Apply', /^Sort by/]) await press(name);
  await press('Title', 'radio');
  await press('Done');
  await page.goBack();
  await page.waitForTimeout(700);
  await press('Search My Stuff');
  await record(() => page.keyboard.type('drama', { delay: 80 }));
  await record(() => page.keyboard.press('Enter'));
  return Math.max(...longest);
}

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds of processor time, which other processes don't affect. */
  tdur?: number;
  args?: { name?: string };
}

const threadOf = ({ pid, tid }: TraceEvent) => `${pid}/${tid}`;

/** Returns the longest time that the page's main thread was busy without a break, in milliseconds. */
async function longestTask(page: Page, work: () => Promise<unknown>) {
  const session = await page.context().newCDPSession(page);
  const events: TraceEvent[] = [];
  session.on('Tracing.dataCollected', ({ value }) => void events.push(...(value as unknown as TraceEvent[])));
  // By default Chromium records much more, which keeps the page busier than the app does.
  await session.send('Tracing.start', {
    traceConfig: { includedCategories: ['disabled-by-default-devtools.timeline', '__metadata'] },
  });
  await work();
  const ended = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
  await session.send('Tracing.end');
  await ended;
  const pages = new Set(
    events.filter(({ name, args }) => name === 'thread_name' && args?.name === 'CrRendererMain').map(threadOf),
  );
  const tasks = events.filter((event) => event.name === 'RunTask' && pages.has(threadOf(event)));
  return tasks.reduce((longest, { tdur = 0 }) => Math.max(longest, tdur / 1000), 0);
}

async function memory(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 1024 / 1024;
}
