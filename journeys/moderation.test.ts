import type { Page } from 'playwright-core';
import { deliver } from './support/device';
import { fillIn, open } from './support/open';

type Service = Awaited<ReturnType<typeof open>>['service'];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const refusal = { times: 1, code: 1000, message: 'Not now.' };
const sent = ({ requests }: Service, method: string, path: string) =>
  requests.filter((request) => request.method === method && request.path.startsWith(path));

/** Opens sample posts by a user whom Ann follows. */
async function openPosts() {
  const opened = await open({ as: 'ann' });
  await opened.page.goto(`${opened.service.url}/builders`);
  await button(opened.page, 'Posts of a friend').click();
  return opened;
}

async function choose(page: Page, title: string) {
  await button(page, 'More').first().click();
  await button(page, title).click();
}

test('hides a post and mutes its author, or reports the failure', async () => {
  const { page, service, complaints } = await openPosts();
  service.fail({ method: 'PUT', path: '/api/preferences/*', ...refusal });
  await choose(page, 'Hide this post');
  await button(page, 'Hide').click();
  await page.getByText('There was an error hiding this post').waitFor();
  await button(page, 'OK').click();

  await choose(page, 'Hide this post');
  await button(page, 'Hide').click();
  await page.getByText('Post Hidden').waitFor();
  await choose(page, 'Mute Esme');
  await button(page, 'Mute').click();
  await page.getByText('User Muted').waitFor();
  expect(sent(service, 'PUT', '/api/preferences/').map(({ path }) => path.split('/')[3])).toEqual([
    'hide',
    'hide',
    'mute',
  ]);

  // Escape and Back close only the menu.
  for (const close of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
    await button(page, 'More').first().click();
    await button(page, 'Report content').waitFor();
    await close();
    await button(page, 'Report content').waitFor({ state: 'detached' });
    expect(await button(page, 'More').first().isVisible()).toBe(true);
  }
  expect(complaints).toEqual([]);
});

test('shows a user’s posts again once they are unmuted, without a refresh', async () => {
  const { page, service } = await open({ as: 'ann' });
  const posts = page.getByRole('link', { name: /^Rosa Vidal/ });
  await page.goto(`${service.url}/friends`);
  await posts.first().waitFor();
  await page
    .getByRole('article', { name: 'List: The omelette with the crisps' })
    .getByRole('button', { name: 'More', exact: true })
    .click();
  await button(page, 'Mute Rosa').click();
  await button(page, 'Mute').click();
  await posts.first().waitFor({ state: 'detached' });
  await deliver(page, 'link', 'korvanta://settings/mutedPeople');
  await button(page, 'Unmute').click();
  await page.getByText("You aren't muting anyone").waitFor();
  await page.goBack();
  await posts.first().waitFor();
});

test('keeps the text of a rejected report, and offers to block the author once it is sent', async () => {
  const { page, service } = await openPosts();
  await choose(page, 'Report content');
  const details = page.getByRole('textbox', { name: 'DETAILS (OPTIONAL)' });
  await details.fill('Spoils the ending');
  service.fail({ method: 'POST', path: '/api/content/*', ...refusal });
  await button(page, 'Report').click();
  await button(page, 'OK').click();
  expect(await details.inputValue()).toBe('Spoils the ending');

  await details.press('Enter');
  await button(page, 'YES, Block this user').click();
  service.fail({ method: 'GET', path: '/api/users/block/*', ...refusal });
  await button(page, 'Yes, Confirm Block User').click();
  await button(page, 'Retry').click();
  await button(page, 'OK').click();
  await details.waitFor({ state: 'detached' });
  const reports = sent(service, 'POST', '/api/content/reports');
  expect(reports).toHaveLength(2);
  expect(reports[1]?.body).toMatchObject({ report: { reportType: 'item', subject: 'Spoils the ending' } });
  expect(sent(service, 'GET', '/api/users/block')).toHaveLength(2);
});

test('offers to undo a dismissal for five seconds', async () => {
  const { page, service } = await openPosts();
  await page.goBack();
  const dismiss = page.getByRole('button', { name: /^Dismiss / });
  await dismiss.click();
  await button(page, 'Undo').click();
  await page.waitForTimeout(5200);
  expect(sent(service, 'PUT', '/api/preferences/dismiss')).toHaveLength(0);
  const answered = page.waitForResponse(/\/api\/preferences\/dismiss\//);
  await dismiss.click();
  await page.getByText('Nothing here').waitFor();
  await answered;
  expect(sent(service, 'PUT', '/api/preferences/dismiss')).toHaveLength(1);
});

test('closes the page of a discussion when the user blocks its author on a profile that was opened from it', async () => {
  const { page, service } = await open({ as: 'ann' });
  const question = 'Did anybody really guess it? Be honest.';
  // The page shuffles its discussions and renders only the first few, so leave just this one.
  for (const other of service.world.discussions.where(({ text }) => text !== question)) other.archived = true;
  await page.goto(`${service.url}/community/books`);
  await page.getByRole('link', { name: question }).click();
  await page.getByRole('main', { name: 'Discussion' }).getByRole('link', { name: 'Greta Nowak' }).first().click();
  for (const name of ['Profile options', 'Block User', 'Yes, Block User', 'OK']) await button(page, name).click();
  await page.goBack();
  await page.getByRole('main', { name: 'Community' }).waitFor();
});

test("keeps the text of a suspended user's appeal after an error, and signs them out when the notice closes", async () => {
  const { page, service } = await open();
  await fillIn(page, 'emil@korvanta.example', 'korvanta-test');
  await button(page, 'Next').click();
  const message = page.getByRole('textbox', { name: 'Message Us' });
  await message.fill('   ');
  expect(await button(page, 'Submit').isDisabled()).toBe(true);
  await message.fill('I am sorry');
  service.fail({ method: 'POST', path: '/api/content/appeal/*', ...refusal });
  await button(page, 'Submit').click();
  await page.getByText('Failed to submit appeal').waitFor();
  await button(page, 'OK').click();
  expect(await message.inputValue()).toBe('I am sorry');
  await page.keyboard.press('Escape');
  await button(page, 'Log In').waitFor();
  await page.waitForTimeout(1000);
  expect(await page.getByText('Account Suspended').count()).toBe(0);
});
