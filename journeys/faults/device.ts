import type { BrowserContext, Locator, Page } from 'playwright-core';

const DAY_MS = 86_400_000;

/** Ways to damage the storage. All but one leave the session intact, so most runs continue without signing in again. */
export const damages: Record<string, () => void> = {
  'a damaged store': () => {
    const values = ['[null]', '{', '7', '{"data":[{}]}'];
    for (const key of Object.keys(localStorage)) {
      if (!/user$|authToken$/i.test(key)) localStorage[key] = values[key.length % values.length]!;
    }
  },
  'an empty store': () => {
    for (const key of Object.keys(localStorage)) if (!/user$|authToken$/i.test(key)) localStorage.removeItem(key);
  },
  'a store without a session': () => localStorage.clear(),
  'a full store': () => {
    Storage.prototype.setItem = () => {
      throw new DOMException('The quota has been exceeded.', 'QuotaExceededError');
    };
  },
};

/** Shifts the device's clock by this many days, starting with the next page load. */
export const shiftClock = (context: BrowserContext, days: number) =>
  context.addInitScript({
    content: `{
      const Clock = Date;
      const off = ${days * DAY_MS};
      Date = class extends Clock {
        constructor(...given) { super(...(given.length ? given : [Clock.now() + off])); }
        static now() { return Clock.now() + off; }
      };
    }`,
  });

/** Calls `hear` for every message that the app shows. */
export async function hearMessages(context: BrowserContext, hear: (text: string) => void) {
  await context.exposeFunction('heardByUser', hear);
  const content = `{
    let before = new Set();
    new MutationObserver(() => {
      const told = Array.from(document.querySelectorAll('[role=alert], [role=alertdialog], [role=status]'));
      const texts = told.map((one) => one.innerText.trim());
      for (const text of texts) if (text && !before.has(text)) heardByUser(text);
      before = new Set(texts);
    }).observe(document, { childList: true, subtree: true });
  }`;
  await context.addInitScript({ content });
}

/** Whether the element becomes visible within `timeout` milliseconds. */
export const comes = (what: Locator, timeout: number) =>
  what.waitFor({ timeout }).then(
    () => true,
    () => false,
  );

/** Returns the name and center of each control that is visible and not covered. */
export const controls = (page: Page) =>
  page.evaluate(() =>
    Array.from(document.querySelectorAll<HTMLElement>('[role=button], [role=tab], [role=link], [role=radio]'))
      .map((element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        const at = { x: x + width / 2, y: y + height / 2 };
        const isInFront = width > 0 && element.contains(document.elementFromPoint(at.x, at.y));
        return { ...at, name: isInFront ? (element.ariaLabel ?? element.innerText).replaceAll('\n', ' | ') : '' };
      })
      .filter(({ name }) => name),
  );

/** Whether a loading indicator is visible. */
export const isWaiting = (page: Page) =>
  page.evaluate(() => {
    const signs = '[role=progressbar]:not([aria-valuenow]), [aria-busy=true], [role=status][aria-label=Loading]';
    return Array.from(document.querySelectorAll(signs)).some((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const there = document.elementFromPoint(x + width / 2, y + height / 2);
      return width > 0 && !!there && (element.contains(there) || there.contains(element));
    });
  });
