import type { Page } from 'playwright-core';

interface Probe {
  log: { door: string; call: string; args: unknown[] }[];
  answers: Record<string, unknown>;
  inject(kind: string, value?: unknown): void;
}

/** The page's global object, with the log and the controls of `src/platform/probe`. */
export type InPage = typeof globalThis & { __platform: Probe };

/** Simulates an event from the device, such as a link, a push or the Back button. */
export const deliver = (page: Page, kind: 'link' | 'push' | 'appState' | 'back' | 'shake', value?: unknown) =>
  page.evaluate((sent) => (globalThis as InPage).__platform.inject(sent.kind, sent.value), { kind, value });

/** Sets what a device API returns after the next start of the app. */
export const answerAtStart = (page: Page, name: string, answer: unknown) =>
  page.addInitScript(
    (given) => {
      // The app creates `__platform` while it starts, so add the answer at that moment.
      Object.defineProperty(globalThis, '__platform', {
        configurable: true,
        set(probe: Probe) {
          probe.answers[given.name] = given.answer;
          Object.defineProperty(globalThis, '__platform', { value: probe, configurable: true, writable: true });
        },
      });
    },
    { name, answer },
  );

/** Returns the arguments of all calls to a platform API, in order. */
export const calls = (page: Page, door: string, call: string) =>
  page.evaluate(
    (wanted) =>
      (globalThis as InPage).__platform.log
        .filter((entry) => entry.door === wanted.door && entry.call === wanted.call)
        .map((entry) => entry.args),
    { door, call },
  );

export const screenOf = async (page: Page) => (await calls(page, 'screens', 'screenView')).at(-1)?.[0];

/** Waits until `screen` is the current screen. */
export async function comesTo(page: Page, screen: string) {
  const isThere = (name: string) => {
    const views = (globalThis as Partial<InPage>).__platform?.log.filter((entry) => entry.call === 'screenView');
    return views?.at(-1)?.args[0] === name;
  };
  await page.waitForFunction(isThere, screen).catch(async () => {
    throw new Error(`Waited for "${screen}", but "${String(await screenOf(page))}" is in front.`);
  });
}
