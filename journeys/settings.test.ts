import { userId } from '../server/seed/people';
import { TEST_PASSWORD } from '../server/start';
import { TestClient } from '../server/testClient';
import { calls } from './support/device';
import { open, openBeside, openProfile, openSettings } from './support/open';
import { until } from './support/until';

type Opened = Awaited<ReturnType<typeof open>>;

const tools = ({ page, service }: Opened) => ({
  ann: () => service.world.users.get(userId('ann'))!,
  button: (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last(),
  box: (name: string) => page.getByRole('textbox', { name, exact: true }).last(),
  flip: (name: string) => page.getByRole('switch', { name, exact: true }).last(),
});

test('keeps switches in sync with the server after quick taps, errors and late responses', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { ann, button, flip } = tools(opened);
  const isOn = (name: string) => page.getByRole('switch', { name, exact: true, checked: true }).waitFor();
  const isOff = (name: string) => page.getByRole('switch', { name, exact: true, checked: false }).waitFor();

  await openSettings(page);
  for (let times = 0; times < 3; times++) await flip('Private account').click();
  await until(() => ann().isPrivate, true);
  await isOn('Private account');

  await button('Notifications').click();
  service.fail({ method: 'PUT', path: '/api/users/update/settings', delay: 1500 });
  await flip('Replies to My Asks').click();
  service.fail({ method: 'PUT', path: '/api/users/update/settings', code: 1, message: 'Not today.' });
  // A tap anywhere in the row toggles the switch.
  await page.getByText('Updates to My Lists', { exact: true }).last().click({ force: true });
  await isOff('Updates to My Lists');
  await page.getByText('Not today.').waitFor();
  await isOn('Updates to My Lists');
  await isOff('Replies to My Asks');
  expect(ann().settings).toEqual([{ name: 'askReplies', value: false }]);

  // The marketing service must be notified even if the user closes the app before the server responds.
  service.fail({ method: 'PUT', path: '/api/users/update/settings', hang: true });
  await flip('New Features & Updates').click();
  await isOff('New Features & Updates');
  expect(await calls(page, 'marketing', 'attribute')).toContainEqual(['new_features_updates_opt_out', true]);

  await page.goto(service.url);
  await openSettings(page);
  await isOn('Private account');
  await button('Notifications').click();
  await isOff('Replies to My Asks');
  await isOn('Updates to My Lists');
  expect(complaints).toEqual([]);
}, 90_000);

test('lets users change their email address, password and profile, delete their account, and retry after errors', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { ann, button, box } = tools(opened);
  const elsewhere = new TestClient(service);
  await elsewhere.signIn('ann');
  const answer = async (words: string) => {
    await page.getByRole('alertdialog').getByText(words).waitFor();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  };

  await openSettings(page);
  await button(/^EMAIL/).click();
  await box('EMAIL').fill('ben@korvanta.example');
  await button('SAVE').click();
  await answer('ben@korvanta.example is already taken. Please use a different email address.');
  expect(await box('EMAIL').inputValue()).toBe('ben@korvanta.example');
  await box('EMAIL').fill('lindqvist@korvanta.example');
  await page.keyboard.press('Enter');
  await page.getByText('lindqvist@korvanta.example').last().waitFor();

  await button(/^PASSWORD/).click();
  await box('CURRENT PASSWORD').fill('not this one');
  await box('NEW PASSWORD').fill('a better one');
  await box('RETYPE PASSWORD').fill('a better one');
  await button('SAVE').click();
  await answer('Invalid password. Please try again.');
  await box('CURRENT PASSWORD').fill(TEST_PASSWORD);
  await button('SAVE').click();
  await page.getByText('Private account').waitFor();
  expect((await elsewhere.get('/api/preferences')).error).toBeDefined();

  await page.goBack();
  await button('Profile options').click();
  await button('Edit Profile').click();
  await box('Bio').fill('Reads shit on trains');
  await box('Cell Phone').fill('202 555 0143');
  await button('Done').click();
  await answer('Please choose other words.');
  await button('Profile options').click();
  await button('Edit Profile').click();
  expect(await box('Bio').inputValue()).toBe('Reads shit on trains');
  expect(await box('Cell Phone').inputValue()).toBe('202 555 0143');
  await box('Bio').fill('Elsewhere ');
  await box('Bio').pressSequentially('@annreads');
  await button('+ Invite a friend').waitFor(); // no username matches, so the other fields stay visible
  await box('Name').fill('Ann Lind');
  await button('Done').click();
  await page.getByText('Ann Lind', { exact: true }).last().waitFor();
  await until(() => ann().description, 'Elsewhere @annreads');
  // The posts on the profile show the new name, although they were loaded before the change.
  await page.getByRole('link', { name: 'Ann Lind', exact: true }).first().waitFor();
  expect(await page.getByRole('link', { name: 'Ann Lindqvist' }).count()).toBe(0);

  await button('Profile options').click();
  await button('Settings').click();
  await button('Delete account').click();
  await box('Type "Delete"').fill('Delete');
  service.fail({ method: 'DELETE', path: '/api/users/delete/*', code: 1, message: 'Not today.' });
  await button('Delete my account').click();
  await answer('Not today.');
  await button('Delete my account').click();
  await page.getByText('Account Deleted').waitFor();
  await button('Ok').click();
  await page.getByRole('button', { name: 'Log In' }).waitFor();
  expect(complaints).toEqual([]);
}, 120_000);

test('shows changes from another device without undoing any', async () => {
  const opened = await open({ as: 'ann' });
  const phone = tools(opened);
  const page = await openBeside(opened, 'ann');
  const tablet = tools({ ...opened, page });
  await openProfile(page);
  await tablet.button('Profile options').click();
  await tablet.button('Edit Profile').click();

  await openProfile(opened.page);
  await phone.button('Profile options').click();
  await phone.button('Edit Profile').click();
  await phone.box('Bio').fill('Written on the phone');
  await phone.button('Done').click();
  await phone.button('Profile options').click();
  await phone.button('Settings').click();
  await phone.flip('Private account').click();
  await phone.button('Content preferences').click();
  await phone.button('Manage Today Picks').click();
  await phone.flip('Netflix').click();
  await until(() => phone.ann().todaySettings?.excludedStreamingServices, ['netflix']);

  await tablet.box('Name').fill('Ann Lind');
  await tablet.button('Done').click();
  await page.getByText('Written on the phone').waitFor();
  await tablet.button('Profile options').click();
  await tablet.button('Settings').click();
  await page.getByRole('switch', { name: 'Private account', checked: true }).waitFor();
  await tablet.button('Content preferences').click();
  await tablet.button('Manage Today Picks').click();
  await tablet.flip('Apple').click();
  await until(() => tablet.ann().todaySettings?.excludedStreamingServices, ['netflix', 'apple']);
  expect([tablet.ann().lastName, tablet.ann().description]).toEqual(['Lind', 'Written on the phone']);

  for (const one of [page, opened.page]) await one.goto(`${opened.service.url}/settings/tv`);
  await phone.button('Streaming devices').click();
  await opened.page.getByRole('checkbox', { name: 'Roku' }).click();
  await phone.button('Back').click();
  await until(() => phone.ann().streamingDevices, ['Roku']);
  await tablet.button('Streaming devices').click();
  await tablet.button('Back').click();
  await page.waitForTimeout(500);
  expect(phone.ann().streamingDevices).toEqual(['Roku']);
}, 90_000);

test('tells users that they are too young until their account is deleted, even after a restart', async () => {
  const opened = await open({ as: 'ann' });
  const { page } = opened;
  const { ann, button } = tools(opened);
  await openProfile(page);
  await button('Profile options').click();
  await button('Edit Profile').click();
  await button(/^Birth year/).click();
  await page.getByRole('option', { name: String(new Date().getFullYear() - 12) }).click();
  await button('Done').click();
  await page.waitForTimeout(500); // until the sheet has closed
  await button('Done').click();
  await button('Yes').click();
  await page.getByText('You are ineligible').waitFor();
  await page.reload();
  await page.getByText('You are ineligible').waitFor();
  await button('OK').click();
  await button('Continue with Email').waitFor();
  expect(ann()).toBeUndefined();
}, 60_000);
