import type { Page } from 'playwright-core';
import { userId } from '../server/seed/people';
import { TEST_PASSWORD } from '../server/start';
import { calls, comesTo, deliver, type InPage } from './support/device';
import { open } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

/** Sets what platform APIs return from now on. */
const answer = (page: Page, answers: Record<string, unknown>) =>
  page.evaluate((given) => Object.assign((globalThis as InPage).__platform.answers, given), answers);

test('reads the contacts once the user has allowed it in the settings, and finds friends to follow and invite', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const contact = (firstName: string, phones: string[], emails: string[] = []) => ({
    id: firstName,
    firstName,
    lastName: 'Hart',
    phones,
    emails,
  });
  await answer(page, { permissions: { contacts: 'blocked' } });
  await deliver(page, 'link', 'korvanta://invite/contacts');
  await page.getByText('Allow Korvanta to access your contacts', { exact: true }).waitFor();
  await button(page, 'Open Settings').click();
  await button(page, 'OK').click();
  await button(page, 'Connect your address book').waitFor();

  const contacts = [
    contact('Benedict', [], ['BEN@korvanta.example']),
    contact('Dov', ['503 555-0103']),
    contact('Zoe', ['+44 7700 900123']),
  ];
  await answer(page, { permissions: { contacts: 'granted' }, contacts });
  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  await button(page, 'Follow Ben Okafor').click();
  await until(() => service.world.users.get(userId('ann'))!.following.includes(userId('ben')), true);
  await page.getByText('Dov Rasmussen').waitFor();
  expect(await page.getByText(/^(Benedict|Dov) Hart$/).count()).toBe(0);

  await page.getByPlaceholder('Search contacts').pressSequentially('zo');
  await until(() => page.getByText('CONTACTS ON KORVANTA').count(), 0);
  await button(page, 'Invite Zoe Hart').click();
  const [[sms]] = (await calls(page, 'otherApps', 'open')) as [[string]];
  expect(decodeURIComponent(sms)).toMatch(/^sms:\+447700900123\?&body=Hey Zoe, Ann wants you .*\/invitedby\/ann$/s);

  await tab(page, 'EMAIL').click();
  const field = page.getByPlaceholder('Find friends with your email');
  service.fail({ method: 'GET', path: '/api/users/email/*', code: 1000, message: 'Not now.' });
  await field.fill('Cleo@Korvanta.example');
  await button(page, 'Search').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'Try again').click();
  await page.getByText('Cleo Marchetti').waitFor();
  await field.fill('nobody@korvanta.example');
  await button(page, 'Search').click();
  await button(page, 'Invite by email').waitFor();
  await field.fill('ANN@korvanta.example');
  await button(page, 'Search').click();
  await page.getByText('That’s your own email address. Enter a friend’s.').waitFor();
  expect(complaints).toEqual([]);
}, 120_000);

async function connectFacebook(page: Page) {
  const [popup] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: /^Connect Facebook/ }).click(),
  ]);
  await popup.getByRole('radio', { name: 'Ann Lindqvist' }).check();
  await popup.getByRole('textbox').fill(TEST_PASSWORD);
  await popup.getByRole('button', { name: 'Continue' }).click();
}

test('finds friends from a connected social network, and follows all of them', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { users } = service.world;
  for (const handle of ['ann', 'ben', 'cleo', 'hugo']) users.get(userId(handle))!.facebookId = `facebook-${handle}`;
  const ann = users.get(userId('ann'))!;
  ann.following = [];
  ann.blockedUsers = [userId('hugo')];
  users.get(userId('ben'))!.isPrivate = true;
  await page.reload();
  await tab(page, 'Home').waitFor();
  await deliver(page, 'link', 'korvanta://followers');
  await connectFacebook(page);
  await page.getByRole('button', { name: /^Friends on Korvanta 2/ }).click();
  await comesTo(page, 'FacebookFriends');
  await page.getByText('2 friends').waitFor();

  service.fail({ method: 'POST', path: '/api/users/followall/*', code: 1000, message: 'Not now.' });
  await button(page, 'Follow all').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'Follow all').click();
  await page.getByText('Following all').waitFor();
  expect([ann.following, ann.followRequestsSent]).toEqual([[userId('cleo')], [userId('ben')]]);
  await button(page, 'Request sent Ben Okafor').waitFor();

  // Connecting the social network doesn't change how Ann signs in.
  await deliver(page, 'link', 'korvanta://settings');
  await button(page, /^PASSWORD/).waitFor();
  await button(page, /^EMAIL.*Edit$/s).waitFor();

  // On another device, the account is already connected, but the user still has to sign in to the social network.
  await page.evaluate(() => localStorage.removeItem('platform:secret::graphToken'));
  await page.goto(`${service.url}/facebookFriends`);
  await connectFacebook(page);
  await page.getByText('2 friends').waitFor();
  expect(complaints).toEqual([]);
}, 120_000);

test('sends a list to the selected followers when the picker closes, and retries after an error', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const sent = () => service.world.messages.where(({ action, unread }) => action === 'list.SENT_TO_FOLLOWER' && unread);
  const before = sent().length;
  await page.goto(`${service.url}/builders/People`);
  await button(page, 'Send a list to followers').click();
  await button(page, 'Send Hugo Almeida').click();
  await page.getByPlaceholder('Search for a follower').fill('kavya');
  await page.getByText('@kavya').click();
  await comesTo(page, 'ProfileDetail');
  await page.goBack();
  await button(page, 'Send Kavya Iyer').click();
  await page.waitForTimeout(500);
  expect(sent().length).toBe(before);

  service.fail({ method: 'POST', path: '/api/lists/sendto/*', code: 1000, message: 'Not now.' });
  await page.goBack();
  await page.getByText('Not now.').waitFor();
  await button(page, 'Try again').click();
  await until(() => sent().length, before + 2);
  expect(complaints).toEqual([]);
}, 60_000);
