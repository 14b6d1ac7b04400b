import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core';
import { startService } from '../../server/start';

export type Service = Awaited<ReturnType<typeof startService>>;

export interface Options extends BrowserContextOptions {
  /** Signs this seeded person in before the journey begins. */
  as?: 'ann' | 'ben';
  /** Lets the page ask for notifications; a headless browser refuses otherwise. */
  notifications?: boolean;
  /** The address to open, "/" unless told otherwise. */
  path?: string;
}

const started: { browser?: Browser; stop: (() => Promise<unknown>)[] } = { stop: [] };

/** A service with a fresh seed in this process, and a phone-sized page that shows the app. Everything ends with the test file. */
export async function open({ as, notifications = true, path = '/', ...context }: Options = {}) {
  const service = await startService({ test: true, port: 0 });
  started.stop.push(() => service.stop());
  started.browser ??= await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const browserContext = await started.browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US', ...context });
  if (notifications) await browserContext.grantPermissions(['notifications'], { origin: service.url });
  const page = await browserContext.newPage();
  const complaints = watchConsole(page);
  await page.goto(service.url + path);
  if (as) await signIn(page, `${as}@korvanta.example`);
  return { page, service, context: browserContext, complaints };
}

/** Signs in on the welcome screen as a user would. */
export async function signIn(page: Page, email: string, password = 'korvanta-test') {
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Log In' }).last().click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
}

/** Collects what the page complains about; a journey ends by expecting nothing here. */
export function watchConsole(page: Page) {
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) complaints.push(message.text());
  });
  page.on('pageerror', (error) => complaints.push(String(error)));
  return complaints;
}

afterAll(async () => {
  await started.browser?.close();
  started.browser = undefined;
  for (const stop of started.stop.splice(0)) await stop();
});
