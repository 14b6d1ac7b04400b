/*
 * Checks that controls and headings stay clear of a phone's system bars before sign-in, on three
 * tabs and on two overlays. Each case hands the same insets to the browser's emulation and to
 * `covered`, which measures inside the page. A passing check is an empty list, and a failing one
 * names the elements.
 */
import type { Page } from 'playwright-core';
import { open, signIn } from './support/open';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first();

/** Returns the visible controls and headings whose center is covered by the system bars. */
const covered = (page: Page, insets: { top: number; bottom: number }) =>
  page.evaluate(
    (bars) =>
      Array.from(document.querySelectorAll<HTMLElement>('[role=button], [role=tab], [role=heading]'))
        .filter((element) => {
          const box = element.getBoundingClientRect();
          const y = box.top + box.height / 2;
          // `elementFromPoint` returns the topmost element, or null outside the viewport. Elements
          // behind an overlay or scrolled out of view are therefore skipped.
          const isInView = element.contains(document.elementFromPoint(box.left + box.width / 2, y));
          // With insets of 62 and 34 and a height of 800, centers from 62 to 766 pass.
          return isInView && (y < bars.top || y > innerHeight - bars.bottom);
        })
        .map((element) => element.ariaLabel ?? element.innerText),
    insets,
  );

test.each([
  ['an Android phone with three buttons', { top: 24, bottom: 48 }],
  ['a new iPhone', { top: 62, bottom: 34 }],
])('keeps everything clear of the system bars on %s', async (_phone, insets) => {
  const { context, service } = await open();
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  // The override belongs to this page's session and is set before the first load, so the first
  // layout already uses it.
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets });
  await page.goto(service.url);
  expect(await covered(page, insets)).toEqual([]);
  await signIn(page, 'ann');
  for (const tab of ['Home', 'Asks', 'My Stuff']) {
    await page.getByRole('tab', { name: tab }).click();
    expect([tab, await covered(page, insets)]).toEqual([tab, []]);
  }

  await page.goto(`${service.url}/builders/Over the screen`);
  for (const name of ['One picture', 'Page over everything']) {
    await button(page, name).click();
    // `covered` measures once and doesn't poll, so the overlay gets time to settle first.
    await page.waitForTimeout(500);
    expect([name, await covered(page, insets)]).toEqual([name, []]);
    await page.keyboard.press('Escape');
    await page.waitForTimeout(500);
  }
});
