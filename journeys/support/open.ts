import { existsSync } from 'node:fs';
import { chromium, type Browser, type BrowserContext, type BrowserContextOptions, type Page } from 'playwright-core';
import { startService, TEST_PASSWORD, type Options as ServiceOptions } from '../../server/start';
import { setClock } from './clock';
import { slowDown } from './line';
import { knowIntros, passPrompts } from './prompts';

interface Device extends BrowserContextOptions {
  /** Signs in this sample user before the journey begins. */
  as?: string;
  /** Whether the page may send notifications. True by default, although headless browsers deny them. */
  notifications?: boolean;
  /** Keeps introductions and tips open. By default they are closed automatically. */
  prompts?: boolean;
  /** Simulates an old phone on a slow connection. */
  isSlow?: boolean;
}

export interface Options extends Device {
  path?: string;
  service?: ServiceOptions;
}

const ACTION_DELAY_MS = 50;

/** Reduced motion skips the splash animation. */
const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  locale: 'en-US',
  reducedMotion: 'reduce',
};

/** Prefers the headless shell, which starts twice as fast as the full browser and uses less CPU. */
const EXECUTABLE =
  process.env.CHROMIUM ?? ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find((path) => existsSync(path));

const ARGS = [
  // Simulates a microphone that beeps, and allows the page to use it and to play sound without a user gesture.
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  '--autoplay-policy=no-user-gesture-required',
  // Keeps sandboxed frames in the page's process, where clicks and the fake clock can reach them.
  '--disable-site-isolation-trials',
];

/** Shared by all tests in a file. */
let browser: Promise<Browser> | undefined;
const services: { stop(): Promise<unknown> }[] = [];

/**
 * Starts a server with fresh sample data and opens the app in a phone-sized page. The page closes after the test, and
 * the server stops at the end of the file.
 */
export async function open({ path = '/', service: serviceOptions, ...device }: Options = {}) {
  const service = await startService({ test: true, ...serviceOptions });
  services.push(service);
  browser ??= chromium.launch({ executablePath: EXECUTABLE, slowMo: ACTION_DELAY_MS, args: ARGS });
  return { service, ...(await openDevice(await browser, service.url + path, device)) };
}

/** Opens the app on a second device and signs in the given user. */
export const openBeside = async (
  { context, service }: Pick<Awaited<ReturnType<typeof open>>, 'context' | 'service'>,
  as: string,
) => (await openDevice(context.browser()!, service.url, { as })).page;

export async function openDevice(
  on: Browser,
  url: string,
  { as, notifications = true, prompts = false, isSlow = false, ...options }: Device = {},
) {
  const context = await on.newContext({ ...PHONE, ...options });
  await setClock(context);
  await context.addInitScript(stayInBrowser);
  if (notifications) await allowNotifications(context, new URL(url).origin);
  context.setDefaultTimeout(isSlow ? 90_000 : 30_000);
  if (!prompts) await knowIntros(context);
  const page = await context.newPage();
  if (!prompts) await passPrompts(page);
  if (isSlow) await slowDown(page);
  const complaints = watchConsole(page);
  await page.goto(url);
  if (as) await signIn(page, as);
  return { page, context, complaints };
}

/** Blocks links to other apps, such as `sms:`. Otherwise, the browser would ask whether to open the other app. */
function stayInBrowser() {
  const { navigation } = globalThis as unknown as { navigation: EventTarget };
  navigation.addEventListener('navigate', (event) => {
    const { destination } = event as Event & { destination: { url: string } };
    if (!/^(https?|about|blob|data):/.test(destination.url)) event.preventDefault();
  });
}

/** Overrides the permission in the page, because headless browsers report it as denied even after it was granted. */
export async function allowNotifications(context: BrowserContext, origin: string) {
  await context.grantPermissions(['notifications'], { origin });
  // In a function, the compiler would insert calls to helpers that don't exist in the page, so pass a string.
  const allow = `if (globalThis.Notification && Notification.permission !== 'granted') {
    Object.defineProperty(Notification, 'permission', { get: () => 'granted' });
    Notification.requestPermission = () => Promise.resolve('granted');
  }`;
  await context.addInitScript({ content: allow });
}

/** Signs in as a user would, from the welcome screen to the tabs. */
export async function signIn(page: Page, name: string, password = TEST_PASSWORD) {
  await fillIn(page, `${name}@korvanta.example`, password);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
}

export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: 'Home' }).click();
  await openProfile(page);
  await page.getByRole('button', { name: 'Profile options' }).click();
  await page.getByRole('button', { name: 'Settings', exact: true }).click();
}

/** Opens the user's own profile from Home, where their avatar comes first. */
export const openProfile = (page: Page) =>
  page
    .getByRole('button', { name: /’s profile$/ })
    .first()
    .click();

/** Opens the log-in form and fills it in. */
export async function fillIn(page: Page, email: string, password: string) {
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(email);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
}

/** Chromium logs this when a screen closes before its socket has connected. It is harmless. */
const LEFT_EARLY = 'WebSocket is closed before the connection is established';

/** Collects the page's errors and warnings. Journeys expect none at the end. */
export function watchConsole(page: Page) {
  const complaints: string[] = [];
  page.on('console', (message) => {
    const text = message.text();
    if (['error', 'warning'].includes(message.type()) && !text.includes(LEFT_EARLY)) complaints.push(text);
  });
  page.on('pageerror', (error) => complaints.push(String(error)));
  return complaints;
}

/** Closes a test's pages, so that they don't slow down the next test. */
export const closePages = async () =>
  Promise.all(((await browser)?.contexts() ?? []).map((context) => context.close()));

export async function closeAll() {
  await (await browser)?.close();
  browser = undefined;
  for (const service of services.splice(0)) await service.stop();
}
