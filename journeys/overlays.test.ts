import type { Page } from 'playwright-core';
import { TEST_PASSWORD } from '../server/start';
import { TestClient } from '../server/testClient';
import { open, signIn } from './support/open';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const isAnswered = ({ type, suggestions }: { type?: string; suggestions?: object[] }) =>
  type === 'ask' && !!suggestions?.length;

test('creates a named list from the suggestions for an ask', async () => {
  const { page, service, complaints } = await open();
  await page.route(/\/api\/feed\/today/, async (route) => {
    const response = await route.fetch();
    const json = (await response.json()) as { feed?: { data?: { type?: string; suggestions?: object[] }[] } };
    if (json.feed?.data) json.feed.data = json.feed.data.filter(isAnswered).slice(0, 1);
    await route.fulfill({ response, json });
  });
  await signIn(page, 'ann');
  await button(page, 'More').click();
  await button(page, 'Save as List').click();
  const title = page.getByRole('textbox', { name: 'TITLE' });
  await title.fill('   ');
  expect(await button(page, 'DONE').isDisabled()).toBe(true);
  await title.fill('For a quiet evening');
  await title.press('Enter');
  await page.keyboard.type('From friends');
  await page.keyboard.press('Enter');
  await page.getByText('List added to My Stuff').waitFor();
  const made = service.world.lists.first((list) => list.title === 'For a quiet evening');
  expect(made).toMatchObject({ description: 'From friends' });

  // The toast doesn't cover the sheet, and both stay usable.
  await button(page, 'More').click();
  await button(page, 'Report').click({ trial: true });
  await button(page, 'Go to list').click({ trial: true });
  expect(complaints).toEqual([]);
});

test('suggests friends from the social network only once, on the second start', async () => {
  const { page, service, complaints } = await open();
  for (const handle of ['ann', 'ben', 'cleo']) {
    Object.assign(
      service.world.users.first((user) => user.handle === handle)!,
      { facebookId: `facebook-${handle}` },
    );
  }
  service.world.users.first(({ handle }) => handle === 'ann')!.following = [];
  const [popup] = await Promise.all([page.waitForEvent('popup'), button(page, 'Continue with Facebook').click()]);
  await popup.getByRole('radio', { name: 'Ann Lindqvist' }).check();
  await popup.getByRole('textbox').fill(TEST_PASSWORD);
  await popup.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.reload();
  await page.getByText('2 of your friends are on Korvanta!').waitFor();
  await button(page, 'Maybe Later').click();

  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.waitForTimeout(4500);
  expect(await page.getByText('of your friends are on Korvanta!').count()).toBe(0);
  expect(complaints).toEqual([]);
});

test('signs in a television from a link only if the user agrees', async () => {
  const { page, service } = await open({ as: 'ann' });
  const activations = () => service.requests.filter(({ path }) => path.startsWith('/api/tv/activate/')).length;
  const television = new TestClient(service);
  const { authCode } = (await television.post('/api/tv/generate/authcode', {
    deviceId: 'tv-1',
    deviceName: 'Living Room',
  })) as { authCode: string };
  const follow = () =>
    page.evaluate((tvCode) => {
      const { __platform } = globalThis as unknown as { __platform: { inject(kind: string, value: object): void } };
      __platform.inject('appOpen', { link: 'korvanta://tvAuth', tvCode, tvDeviceName: 'Living Room' });
    }, authCode);
  await follow();
  await button(page, 'Not now').click();
  await page.waitForTimeout(300);
  expect(activations()).toBe(0);
  await follow();
  await button(page, 'Link').click();
  await page.getByText("'Living Room'").waitFor();
  expect(service.world.users.first(({ handle }) => handle === 'ann')).toHaveProperty('tvConnected', true);
});
