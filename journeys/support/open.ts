import { existsSync } from 'node:fs';
import { chromium, type Browser, type BrowserContext, type BrowserContextOptions, type Page } from 'playwright-core';
import { startService, TEST_PASSWORD, type Options as ServiceOptions } from '../../server/start';
import { setClock } from './clock';
import { slowDown } from './line';
import { knowIntros, passPrompts } from './prompts';

interface Device extends BrowserContextOptions {
  /** Signs this seeded person in before the journey begins. */
  as?: string;
  /** Lets the page ask for notifications; a headless browser refuses otherwise. */
  notifications?: boolean;
  /** Leaves the introductions and tips to the journey; otherwise they are passed by themselves. */
  prompts?: boolean;
  /** An old phone on a slow line. */
  isSlow?: boolean;
}

export interface Options extends Device {
  /** The address to open, "/" unless told otherwise. */
  path?: string;
  service?: ServiceOptions;
}

/** Milliseconds between two actions: no hand is quicker, and the app takes a quicker one for a double tap. */
const PACE = 50;

/** Whoever wants less motion meets no splash, and neither do the journeys. */
const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  locale: 'en-US',
  reducedMotion: 'reduce',
};

/** The browser without a window of its own starts twice as fast and leaves the processor to the app. */
const EXECUTABLE =
  process.env.CHROMIUM ?? ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find((path) => existsSync(path));

const ARGS = [
  // A machine without a microphone has one that beeps, and voices play before the page is touched.
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  '--autoplay-policy=no-user-gesture-required',
  // Keeps sandboxed frames in the page's process; in another one neither clicks nor the clock would reach them.
  '--disable-site-isolation-trials',
];

/** The one browser of a test file, also when several people come at once. */
let browser: Promise<Browser> | undefined;
const services: { stop(): Promise<unknown> }[] = [];

/** A service with a fresh seed in this process, and a phone-sized page that shows the app. Everything ends with the test file. */
export async function open({ path = '/', service: serviceOptions, ...device }: Options = {}) {
  const service = await startService({ test: true, ...serviceOptions });
  services.push(service);
  browser ??= chromium.launch({ executablePath: EXECUTABLE, slowMo: PACE, args: ARGS });
  return { service, ...(await openDevice(await browser, service.url + path, device)) };
}

/** A browser of its own beside the first, in which somebody has signed in. */
export const openBeside = async (
  { context, service }: Pick<Awaited<ReturnType<typeof open>>, 'context' | 'service'>,
  as: string,
) => (await openDevice(context.browser()!, service.url, { as })).page;

/** Somebody's browser, at an address of the app. */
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

/** Cancels links to other apps (`sms:`): the browser would ask whether to open them, over the page. */
function stayInBrowser() {
  const { navigation } = globalThis as unknown as { navigation: EventTarget };
  navigation.addEventListener('navigate', (event) => {
    const { destination } = event as Event & { destination: { url: string } };
    if (!/^(https?|about|blob|data):/.test(destination.url)) event.preventDefault();
  });
}

/** A browser without a window refuses notifications whatever it was granted, so the page is told that it may. */
export async function allowNotifications(context: BrowserContext, origin: string) {
  await context.grantPermissions(['notifications'], { origin });
  // As a text: what compiles this file would put names of its own into a function.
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

/** Opens the settings as a user would: from Home through their profile. */
export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: 'Home' }).click();
  await openProfile(page);
  await page.getByRole('button', { name: 'Profile options' }).click();
  await page.getByRole('button', { name: 'Settings', exact: true }).click();
}

/** On Home the user's own picture comes first. */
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

/** Chromium's remark when somebody leaves a screen while its line is still being opened. The user sees nothing of it. */
const LEFT_EARLY = 'WebSocket is closed before the connection is established';

/** Collects what the page complains about; a journey ends by expecting nothing here. */
export function watchConsole(page: Page) {
  const complaints: string[] = [];
  page.on('console', (message) => {
    const text = message.text();
    if (['error', 'warning'].includes(message.type()) && !text.includes(LEFT_EARLY)) complaints.push(text);
  });
  page.on('pageerror', (error) => complaints.push(String(error)));
  return complaints;
}

/** Closes the pages of a test: drawn on without anybody looking, they would slow the next one down. */
export const closePages = async () =>
  Promise.all(((await browser)?.contexts() ?? []).map((context) => context.close()));

/** Ends the browser and the services of a test file. */
export async function closeAll() {
  await (await browser)?.close();
  browser = undefined;
  for (const service of services.splice(0)) await service.stop();
}
