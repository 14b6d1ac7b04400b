import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';

const ROOT = join(__dirname, '../..');
const TIMEOUT_MS = 5000;

const browsers: Browser[] = [];
const launch = chromium.launch.bind(chromium);
chromium.launch = async (options) => {
  const browser = await launch(options);
  browsers.push(browser);
  return browser;
};

/** Returns the reason if a value can't be read. Throwing would hide the test's own error. */
const orReason = (value: Promise<string>) => value.catch((error: Error) => `(unknown: ${error.message})`);

async function keepPage(page: Page, path: string) {
  const timeout = TIMEOUT_MS;
  const picture = orReason(page.screenshot({ path: `${path}.png`, timeout }).then(() => ''));
  const words = await orReason(page.locator('body').ariaSnapshot({ timeout }));
  const messages = (await page.consoleMessages())
    .filter((message) => ['error', 'warning'].includes(message.type()))
    .map((message) => message.text());
  const complaints = [...messages, ...(await page.pageErrors()).map(String)];
  const parts = [page.url(), await picture, `Console: ${complaints.join('\n') || 'no complaints'}`, words];
  writeFileSync(`${path}.txt`, `${parts.filter(Boolean).join('\n\n')}\n`);
  return [`  ${relative(ROOT, path)}.png and .txt: ${page.url()}`, ...complaints.map((text) => `    ${text}`)];
}

/** Saves a screenshot, the text, the URL and the console errors of each open page, and adds the paths to the error. */
export async function keepPages(test: { name: string; invocations: number }, error?: Partial<Error>) {
  const pages = browsers.flatMap((browser) => browser.contexts()).flatMap((context) => context.pages());
  if (!pages.length || !error?.message) return;
  const file = basename(expect.getState().testPath!, '.test.ts');
  const title = test.name.replace(/\W+/g, '-').slice(0, 60);
  const folder = join(ROOT, 'failures', file, `${title}-${test.invocations}`);
  mkdirSync(folder, { recursive: true });
  const kept = await Promise.all(pages.map((page, at) => keepPage(page, join(folder, `page${at + 1}`))));
  const note = ['Open pages:', ...kept.flat()].join('\n');
  error.stack = error.stack?.replace(error.message, (message) => `${message}\n\n${note}`);
  error.message += `\n\n${note}`;
}
