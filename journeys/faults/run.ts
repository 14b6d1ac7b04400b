import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { userId } from '../../server/seed/people';
import { TEST_PASSWORD } from '../../server/start';
import { deliver } from '../support/device';
import { open, watchConsole } from '../support/open';
import { passPrompts } from '../support/prompts';
import { type Deed, type Handle, newDeed, openSettings } from './deeds';
import { comes, controls, damages, hearMessages, isWaiting, shiftClock } from './device';
import { dice } from './dice';
import { worsen } from './network';
import { leftovers, traces } from './traces';

/** Possible errors in the device's clock, in days. 0 is repeated to make it more likely. */
const CLOCKS = [0, 0, 0, -400, -1, 2, 4000];

const TABS = ['Friends', 'Community', 'Asks', 'My Stuff', 'Home'];

/** Buttons that the random walk doesn't press. They might end the session or change something that a `Deed` checks. */
const SPARED =
  /log out|sign out|delete|remove|block|report|suspend|deactivate|undo|unfollow|^(want to|now |saved?\b|seen|watched|read\b|listened|\d stars?|(dis)?liked?\b|follow|yes|interested|joined?\b|vote for|take your vote)/i;

/** Expected console messages, most of them about failed requests. */
const NOT_OURS =
  /^Failed to load resource|WebSocket connection to|Access is denied for this document|\[SnapDOM\] Timed out/;

/** Messages that report a failed action to the user. */
const REFUSAL = /error|problem|issue|wrong|oops|try again|not now|could ?n[o’]t|can’t/i;
const ABOUT_LOADING = /load|personalizing|getting|longer than usual|can’t be shown/i;

/** If several actions fail within this time, a single error message is enough for all of them. */
const MESSAGE_WINDOW_MS = 5000;

/** Changes made up to this long before a storage failure may be lost. */
const UNSAVED_WINDOW_MS = 15_000;

interface Done {
  by: Handle;
  deed: Deed;
  /** Returns the same deed from another user's point of view. */
  of(user: Handle): Deed;
  wanted: unknown;
  at: number;
  /** An acceptable reason for the change to be missing from the server, such as an error message that the user saw. */
  excuse?: string | false;
}

/** Reloads the page, and tries again if the app was navigating. */
const reload = (page: Page) =>
  page.reload({ waitUntil: 'commit' }).catch((error) => {
    if (!String(error).includes('ERR_ABORTED')) throw error;
    return page.reload({ waitUntil: 'commit' });
  });

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Uses the app while requests, storage and tabs fail at random: one user acts and signs out, then another one signs in
 * and acts. The seed determines the actions and the faults. Afterwards, every page must finish loading, each change
 * must be on the server exactly once unless there is an excuse, such as an error message, and the app must show the
 * server's data. The second user must never see the first user's data, and none of the first user's changes may be sent
 * from the second user's account. Returns the problems, the oddities and a log.
 */
export async function run(seed: string, steps = 14) {
  const chance = dice(seed);
  const { next, oneOf } = chance;
  const began = Date.now();
  const story: string[] = [];
  const wrong: string[] = [];
  /** Problems that a user can solve by trying again. */
  const odd: string[] = [];
  const log = (line: string) => void story.push(`${((Date.now() - began) / 1000).toFixed(1)} ${line}`);
  const blame = async (line: string) => {
    const picture = join(tmpdir(), `korvanta-fault-${seed}-${wrong.length}.png`);
    wrong.push(line);
    log(`WRONG: ${line} (${picture})`);
    await page.screenshot({ path: picture }).catch(() => {});
  };

  const { page: first, context, service } = await open({ as: 'ann' });
  let page = first;
  context.setDefaultTimeout(60_000);
  let user: Handle = 'ann';
  /** The drafts on the device when the previous user signed out. */
  let lastDrafts = '';
  let isOver = false;
  let started = 0;
  const complaints: string[][] = [];
  const refusals: { at: number; isHeard?: boolean }[] = [];
  await hearMessages(context, (text) => {
    if (REFUSAL.test(text) && !ABOUT_LOADING.test(text)) refusals.push({ at: Date.now() });
    log(`reads "${text.replaceAll('\n', ' | ')}"`);
  });
  const days = oneOf(CLOCKS);
  if (days) await shiftClock(context, days);
  log(`the clock is ${days} days off`);

  async function attend() {
    // Close the group invitation that Community opens after a while.
    await page.addLocatorHandler(page.getByRole('button', { name: 'Maybe later', exact: true }), (later) =>
      later.click().catch(() => {}),
    );
    complaints.push(watchConsole(page));
  }
  await attend();
  // The clock error and the recording of messages only take effect after a page load.
  await reload(page);
  // Close pages that the app opens in other tabs.
  context.on('page', (other) => void other.opener().then((opener) => opener && other.close()));

  async function openTab() {
    page = await context.newPage();
    await passPrompts(page);
    await attend();
    await page.goto(service.url, { waitUntil: 'commit' });
  }

  /** Waits until the app has started. Signs in if necessary. */
  async function comeIn(): Promise<void> {
    const there = page.locator('[role=tab], [role=button], [role=link]').filter({ visible: true }).first();
    for (const end = Date.now() + 60_000; !(await comes(there, 2000));) {
      if (Date.now() > end) throw new Error('The app shows nothing to press.');
      // The user may have left the app by pressing the browser's Back button.
      if (!page.url().startsWith(service.url)) await page.goto(service.url, { waitUntil: 'commit' });
    }
    if (!(await page.getByRole('button', { name: 'Log In' }).isVisible())) return;
    log(`${user} signs in`);
    const email = page.getByRole('textbox', { name: 'Email' });
    for (let tries = 3; tries > 0; tries--) {
      await page.getByRole('button', { name: 'Log In' }).click();
      if (await comes(email, 10_000)) break;
      odd.push('"Log In" had to be pressed again');
    }
    await email.fill(`${user}@korvanta.example`);
    await page.getByRole('textbox', { name: 'Password' }).fill(TEST_PASSWORD);
    await page.getByRole('button', { name: 'Next' }).click();
    await email.waitFor({ state: 'hidden', timeout: 15_000 }).catch(() => {});
    // After sign-in, the app opens the page in the URL, which may have no tab bar. So open a page that has one.
    await follow('today');
    const home = page.getByRole('tab', { name: 'Home' });
    if (await comes(home, 5000)) return;
    log('has no luck until the faults pause');
    service.heal();
    for (const end = Date.now() + 60_000; Date.now() < end && !(await home.isVisible()); await pause(1000)) {
      const offered = page.getByRole('button', { name: /^(OK|Next|Retry|Try again)$/i });
      await offered
        .last()
        .click({ timeout: 1000 })
        .catch(() => {});
    }
    if (!(await home.isVisible())) {
      if (odd.length > 3) throw new Error('Nobody can log in.');
      odd.push('the log-in had to begin anew');
      await reload(page);
      return comeIn();
    }
    if (!isOver) worsen(service, seed, log);
  }

  async function walk() {
    for (let taps = 1 + next(4); taps > 0; taps--) {
      const all = (await controls(page)).filter(({ name }) => !SPARED.test(name));
      const chosen = next(8) && all.length ? oneOf(all) : undefined;
      log(chosen ? `taps "${chosen.name.slice(0, 60)}"` : 'goes back');
      if (chosen) await page.mouse.click(chosen.x, chosen.y);
      else await page.goBack({ timeout: 2000 }).catch(() => {});
      if (!page.url().startsWith(service.url)) await page.goto(service.url, { waitUntil: 'commit' });
      await pause(next(800));
    }
  }

  async function follow(link: string) {
    await page.keyboard.press('Escape'); // closes overlays
    await deliver(page, 'link', `korvanta://${link}`);
  }

  const deeds: Done[] = [];
  let tried = 0;
  async function doSomething() {
    const toggles = deeds.filter((one) => one.by === user && one.deed.isToggle);
    // Sometimes repeat an earlier toggle, which undoes it.
    const again = toggles.length && !next(4) ? oneOf(toggles) : undefined;
    const of = again?.of ?? newDeed(service, chance, ++tried, user);
    const deed = again?.deed ?? of(user);
    const at = Date.now();
    await follow(deed.link);
    const wanted = await deed.act(page).catch(() => undefined);
    log(wanted === undefined ? `finds no way to: ${deed.name}` : `${deed.name}: ${String(wanted)}`);
    if (wanted !== undefined) {
      // If the user has repeated an action, only its latest result can be checked.
      const before = deeds.findIndex((one) => one.by === user && one.deed.name === deed.name);
      if (before >= 0) deeds.splice(before, 1);
      deeds.push({ by: user, of, deed, wanted, at });
    }
    await pause(next(1000));
  }

  /** Periods during which the storage was broken and unsent changes could be lost. */
  const storeless: { from: number; to: number }[] = [];
  async function meetTrouble() {
    const kind = oneOf(['a closed tab', 'a reload', ...Object.keys(damages)]);
    log(`meets ${kind}`);
    const last = storeless.at(-1);
    if (last?.to === Infinity) last.to = Date.now();
    started = Date.now();
    if (damages[kind])
      storeless.push({ from: started - UNSAVED_WINDOW_MS, to: kind === 'a full store' ? Infinity : started });
    if (kind === 'a closed tab') {
      await page.close();
      return openTab();
    }
    if (damages[kind]) await page.evaluate(damages[kind]);
    if (kind !== 'a full store') await reload(page);
  }

  /** Waits until all delayed requests have completed. */
  async function quiet() {
    await pause(3500);
    for (let heard = -1; heard !== service.requests.length; await pause(1000)) heard = service.requests.length;
  }

  /** Closes an alert or presses a retry button, if there is one. Returns whether there was one. */
  async function goOn() {
    const retry = page.getByRole('button', { name: /^(Retry|Try again)$/i }).first();
    const answer = page.getByRole('alertdialog').getByRole('button').last();
    const offered = (await answer.isVisible()) ? answer : (await retry.isVisible()) ? retry : undefined;
    // If the button can't be pressed, close the overlay that covers it.
    await offered?.click({ timeout: 1000 }).catch(() => page.keyboard.press('Escape'));
    return !!offered;
  }

  /** Waits until the current page has finished loading. Meanwhile, closes alerts and presses retry buttons. */
  async function settle(where: string) {
    for (const end = Date.now() + 15_000; Date.now() < end; await pause(250))
      if (!(await goOn()) && !(await isWaiting(page))) return;
    await blame(`${where} waits for ever`);
  }

  /**
   * Whether the app showed an error message after an action at the time `at`. A message that already belongs to another
   * action counts only if it was shown at about the same time.
   */
  function isTold(at: number) {
    const refusal =
      refusals.find((one) => one.at > at - MESSAGE_WINDOW_MS && !one.isHeard) ??
      refusals.find((one) => Math.abs(one.at - at) < MESSAGE_WINDOW_MS);
    return !!refusal && (refusal.isHeard = true);
  }

  async function draftsOnDevice() {
    const kept = await page.evaluate(() => localStorage.getItem('drafts') ?? '');
    // Ignore drafts of edits, because they contain text that was already sent.
    return kept.replaceAll(/"edit [^"]*":\{"text":"[^"]*"/g, '');
  }

  /**
   * Checks that each change is on the server exactly once. If one is missing, there must be an excuse, such as an error
   * message that the user saw.
   */
  async function checkDeeds() {
    const drafts = await draftsOnDevice();
    for (const one of deeds) {
      const { by, deed, wanted, at } = one;
      const has = deed.kept();
      const isDraft = !!deed.text && (by === user ? drafts : lastDrafts).includes(deed.text);
      if (has === wanted) {
        if (isDraft && by === user) await blame(`${deed.name}: it has arrived, and its composer still has it`);
        continue;
      }
      const line = `${deed.name}: wanted ${String(wanted)}, the service has ${String(has)}`;
      one.excuse ||=
        (deed.isQuiet && 'and the heart shows it') ||
        (isDraft && 'and its composer still has it') ||
        (isTold(at) && 'and the user knows') ||
        (storeless.some(({ from, to }) => at > from && at < to) && 'and the device could keep nothing');
      if (Number(has) > 1 || !one.excuse) await blame(line);
      else log(`${line}, ${one.excuse}`);
    }
  }

  /**
   * Checks that each page shows the server's data. `since` is the time of the last restart. Skips changes that the user
   * made earlier: if the app was closed while it was sending one, it may show the old data until the next restart.
   */
  async function compare(when: string, since = 0) {
    for (const { by, of, at } of deeds) {
      const deed = of(user);
      if (!deed.shown || (by === user ? at <= since : !deed.isPersonal)) continue;
      await follow(deed.link);
      await settle(`${deed.link} ${when}`);
      let shown: unknown;
      for (const end = Date.now() + 4000; Date.now() < end; await pause(100)) {
        shown = await deed.shown(page).catch((error) => String(error).slice(0, 200));
        if (shown === deed.kept()) break;
      }
      if (shown !== deed.kept())
        await blame(`${deed.name}: ${when} the page shows ${String(shown)}, the service has ${String(deed.kept())}`);
    }
  }

  async function spend(length: number) {
    for (let step = 0; step < length; step++) {
      await comeIn();
      await oneOf([doSomething, doSomething, doSomething, walk, walk, meetTrouble])();
    }
  }

  async function check() {
    isOver = true;
    service.heal();
    log('the faults end');
    await quiet();
    await comeIn();
    await settle('the last page');
    await checkDeeds();
    if (next(2) || user !== 'ann') await compare('afterwards', started);
    await page.goto(service.url, { waitUntil: 'commit' });
    await comeIn();
    for (const name of TABS) {
      await page.getByRole('tab', { name }).click();
      await settle(name);
    }
    await compare('after a new start');
  }

  /** Signs out. Tries several times, because requests are still failing at random. */
  async function signOut() {
    for (let tries = 6; tries > 0; tries--) {
      await comeIn();
      await goOn();
      lastDrafts = await draftsOnDevice();
      await follow(`profiledetail/${userId(user)}`);
      const isOut = await openSettings(page)
        .then(() => page.getByRole('button', { name: 'Log out' }).last().click({ timeout: 5000 }))
        .then(() => page.getByRole('button', { name: 'Yes, Sign Out' }).click({ timeout: 5000 }))
        .then(
          () => comes(page.getByRole('button', { name: 'Log In' }), 10_000),
          () => false,
        );
      if (isOut) return;
      log(`${user} finds no way out`);
    }
    throw new Error(`${user} can't sign out.`);
  }

  /**
   * Signs out, signs in the next user on the same page and performs an action as that user. Checks that the previous
   * user's data is gone.
   */
  async function handOver(next: Handle) {
    worsen(service, `${seed} ${next}`, log);
    isOver = false;
    await signOut();
    log(`${user} has signed out`);
    storeless.unshift({ from: Date.now() - UNSAVED_WINDOW_MS, to: Date.now() }); // signing out also clears the storage
    await pause(1000);
    const left = await leftovers(page);
    if (left.length) await blame(`the device still has ${user}’s ${left.join(', ')}`);
    const previous = user;
    user = next;
    await comeIn();
    const message = page.getByRole('alertdialog');
    await page.addLocatorHandler(message, (shown) => shown.getByRole('button').last().click());
    for (const name of [...TABS, 'My Stuff']) {
      await page.getByRole('tab', { name }).click();
      await pause(1000);
    }
    await page.removeLocatorHandler(message);
    for (const trace of await traces(page, service, previous, next)) await blame(trace);
    await doSomething();
  }

  try {
    worsen(service, seed, log);
    await spend(steps);
    if (next(2)) await check();
    await handOver('ben');
    await spend(2);
    await check();
  } catch (error) {
    for (const { time, method, path } of service.requests.slice(-8)) log(`heard ${method} ${path} at ${time}`);
    await blame(`${String(error)}, at ${new Date().toISOString()}`);
  }
  for (const text of complaints.flat()) if (!NOT_OURS.test(text)) await blame(`the page complains: ${text}`);
  await context.close().catch(() => {}); // it may be closed already
  await service.stop();
  return { wrong, odd, story };
}
