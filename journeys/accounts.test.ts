import type { Page } from 'playwright-core';
import { TEST_PASSWORD } from '../server/start';
import { fillIn, open, openSettings, signIn } from './support/open';
import { passSetUp, setUpBegins } from './support/setUp';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const box = (page: Page, name: string) => page.getByRole('textbox', { name });
const tabs = (page: Page) => page.getByRole('tab', { name: 'Home' }).waitFor();

/** Waits for an alert with this text and presses one of its buttons. */
async function answer(page: Page, words: string, reply = 'OK') {
  await page.getByRole('alertdialog').getByText(words).waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: reply }).click();
}

async function signOut(page: Page) {
  await openSettings(page);
  await button(page, 'Log out').click();
  await button(page, 'Yes, Sign Out').click();
  await button(page, 'Log In').waitFor();
}

async function signUp(page: Page, email: string) {
  await button(page, 'Continue with Email').click();
  await box(page, 'Full name').fill('Nora Lind');
  await page.keyboard.press('Enter');
  await page.keyboard.type(email);
  await page.keyboard.press('Enter');
  await page.getByRole('checkbox', { name: 'Show password' }).click(); // the password field keeps the focus
  await page.keyboard.type('first secret');
  expect(await box(page, 'Password').getAttribute('type')).not.toBe('password');
  await page.keyboard.press('Enter');
}

async function logIn(page: Page, email: string, password: string) {
  await fillIn(page, email, password);
  await button(page, 'Next').click();
}

test('signs up a new user, and signs them in again after a password reset', async () => {
  const { page, service, complaints } = await open();
  const email = 'nora@korvanta.example';
  await page.getByText('Terms & Conditions').click();
  await button(page, 'Close').waitFor();
  await page.goBack(); // closes the terms, not the app
  await signUp(page, email);
  await passSetUp(page);
  await tabs(page);
  await page.reload();
  await tabs(page);
  await signOut(page);
  await logIn(page, email, 'first secret');
  await tabs(page);
  await signOut(page);

  await button(page, 'Log In').click();
  await button(page, 'Forgot Password?').click();
  await box(page, 'Email').fill(email);
  await button(page, 'Send Email').click();
  await box(page, 'Code').fill('000000');
  await button(page, 'Reset Password').click();
  await answer(page, 'That code is not valid.');
  await box(page, 'Code').fill(service.outbox.at(-1)!.code!);
  await button(page, 'Reset Password').click();
  await box(page, 'Password').fill('second secret');
  await button(page, 'Finish').click();
  await answer(page, 'Your password is now reset.');

  expect(await box(page, 'Email').inputValue()).toBe(email);
  await box(page, 'Password').fill('first secret');
  await button(page, 'Next').click();
  await answer(page, 'Invalid email or password.');
  await box(page, 'Password').fill('second secret');
  await button(page, 'Next').click();
  await tabs(page);
  expect(complaints).toEqual([]);
});

/** Signs in as `person` in the provider's window, or cancels if `person` is null. */
async function atProvider(page: Page, press: () => Promise<unknown>, person: string | null) {
  const [popup] = await Promise.all([page.waitForEvent('popup'), press()]);
  if (person === null) return void (await popup.getByRole('button', { name: 'Cancel' }).click());
  await popup.getByRole('radio', { name: person }).check();
  await popup.getByRole('textbox').fill(TEST_PASSWORD);
  await popup.getByRole('button', { name: 'Continue' }).click();
}

test.each(['email', 'a provider'])(
  "lets another user sign in with %s if the previous user hasn't finished the setup",
  async (way) => {
    const { page, service } = await open();
    await signUp(page, 'nora@korvanta.example');
    await setUpBegins(page);
    await page.waitForTimeout(500); // until the signed-in user has been stored
    await page.reload();
    await setUpBegins(page);
    await page.getByRole('link', { name: 'Back' }).click();
    if (way === 'email') {
      await signIn(page, 'ann');
      await page.getByRole('tab', { name: 'My Stuff' }).click();
      await page.getByText('The Bear').first().waitFor();
    } else {
      await atProvider(page, () => button(page, 'Sign in with Google').click(), 'Wren Ashby');
      await setUpBegins(page);
      expect(service.world.users.first(({ firstName }) => firstName === 'Nora')).not.toHaveProperty('googleId');
    }
  },
);

test.each(['Sign in with Google', 'Continue with Facebook', 'Sign in with Apple'])(
  'explains a failed sign-in, and succeeds on the next attempt: %s',
  async (name) => {
    const { page, service, context } = await open();
    await context.clock.install();
    await page.reload();
    const ready = async () => {
      for (const each of ['Sign in with Google', 'Continue with Facebook', 'Continue with Email', 'Sign in with Apple'])
        expect(await button(page, each).isEnabled()).toBe(true);
    };
    const press = () => button(page, name).click();

    await page.evaluate(() => {
      const { open: allow } = window;
      window.open = () => {
        window.open = allow;
        return null;
      };
    });
    await press();
    await answer(page, 'Please allow pop-ups for this page');
    await ready();

    await atProvider(page, press, null);
    await button(page, name).waitFor();
    await ready();

    const [left] = await Promise.all([page.waitForEvent('popup'), press()]);
    await button(page, 'Connecting...').waitFor();
    await left.close();
    await button(page, name).waitFor();
    await ready();

    await atProvider(page, press, 'Ann Lindqvist');
    await answer(page, "You've registered with email.");
    await ready();

    service.fail({ method: 'POST', path: '/api/users', times: 3, status: 500 });
    await atProvider(page, press, 'Wren Ashby');
    await answer(page, 'Problem creating user. Try again later.');

    service.fail({ method: 'POST', path: '/api/users', times: 1, hang: true });
    const asked = page.waitForRequest(
      (request) => request.method() === 'POST' && /api\/users\/?\?/.test(request.url()),
    );
    await atProvider(page, press, 'Wren Ashby');
    await asked;
    await page.clock.runFor(31_000);
    await answer(page, 'Problem creating user. Try again later.');
    await ready();

    await atProvider(page, press, 'Wren Ashby');
    await passSetUp(page);
    await tabs(page);
    await signOut(page);
    await atProvider(page, press, 'Wren Ashby');
    await tabs(page);
  },
);

test("closes the provider's window if the page has been reloaded, and shows the app in it if the user has left the page", async () => {
  const { page } = await open();
  const press = () => button(page, 'Sign in with Google').click();
  const [popup] = await Promise.all([page.waitForEvent('popup'), press()]);
  await popup.getByRole('button', { name: 'Cancel' }).waitFor();
  await page.reload();
  await Promise.all([popup.waitForEvent('close'), popup.getByRole('button', { name: 'Cancel' }).click()]);

  const [other] = await Promise.all([page.waitForEvent('popup'), press()]);
  await other.getByRole('button', { name: 'Cancel' }).waitFor();
  await page.goto('data:text/html,');
  await other.getByRole('button', { name: 'Cancel' }).click();
  await button(other, 'Sign in with Google').waitFor();
  expect(new URL(other.url()).hash).toBe(''); // the hash could contain an ID token
});

test('tells users to log in with Google if they signed up that way', async () => {
  const { page } = await open();
  await atProvider(page, () => button(page, 'Sign in with Google').click(), 'Juno Brandt');
  await passSetUp(page);
  await tabs(page);
  await signOut(page);
  await signUp(page, 'juno@example.com');
  await page.getByText("You've registered with Google").waitFor();
  await atProvider(page, () => button(page, 'LOG IN WITH GOOGLE').click(), 'Juno Brandt');
  await tabs(page);
});

const ANSWERS: [string, NotificationPermission | null][] = [
  ['granted', 'granted'],
  ['denied', 'denied'],
  ['not answered', null],
];

test.each(ANSWERS)('continues after asking for permission to send notifications: %s', async (_name, reply) => {
  const { page } = await open({ notifications: false });
  // Headless browsers don't show the permission prompt.
  await page.evaluate((given) => {
    Object.defineProperty(Notification, 'permission', { value: 'default', configurable: true });
    Notification.requestPermission = () => {
      if (!given) return new Promise(() => {});
      Object.defineProperty(Notification, 'permission', { value: given });
      return Promise.resolve(given);
    };
  }, reply);
  await logIn(page, 'ann@korvanta.example', TEST_PASSWORD);
  await button(page, 'Turn on notifications').click();
  if (reply === 'denied') await answer(page, 'Open your phone settings', 'Maybe Later');
  if (!reply) await button(page, 'Maybe later').click();
  await tabs(page);
});

test("doesn't offer notifications in a browser that doesn't support them", async () => {
  const { page } = await open({ notifications: false });
  await page.addInitScript('delete window.Notification');
  await page.reload();
  await logIn(page, 'ann@korvanta.example', TEST_PASSWORD);
  await tabs(page);
});
