import { userId } from '../server/seed/people';
import { TestClient } from '../server/testClient';
import { calls, comesTo, deliver } from './support/device';
import { open, openBeside, openProfile } from './support/open';
import { until } from './support/until';

test('opens a private profile once its owner has agreed, and hides it from blocked users', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { users } = service.world;
  const [ann, ben] = [users.get(userId('ann'))!, users.get(userId('ben'))!];
  ben.isPrivate = true;
  ben.followers = ben.followers.filter((id) => id !== ann._id);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const latest = page.getByRole('list', { name: 'Latest' }).getByRole('listitem').first();
  const visit = () => deliver(page, 'link', 'korvanta://profiledetail/ben');

  await visit();
  await page.getByText('This account is private').waitFor();
  expect(service.requests.filter(({ path }) => path.startsWith('/api/feed/personal'))).toEqual([]);
  await button('Follow Ben Okafor').click();
  await button('Requested Ben Okafor').waitFor();

  const resume = async () => {
    await deliver(page, 'appState', 'background');
    await deliver(page, 'appState', 'active');
  };
  ben.isPrivate = false;
  await resume();
  await button('Follow Ben Okafor').waitFor();
  ben.isPrivate = true;

  const client = new TestClient(service);
  await client.signIn('ben');
  const approve = () => client.post(`/api/users/approve/follower/${ben._id}`, { followerId: ann._id });
  await approve();
  expect((await approve()).error).toBeUndefined(); // as if on another device that still shows the request
  await resume();
  await latest.waitFor();
  await page.goBack();
  await comesTo(page, 'Today');
  await visit();
  await latest.waitFor();
  await button('Following Ben Okafor').waitFor();
  await page.goBack();

  const other = await openBeside(opened, 'ben');
  await deliver(other, 'link', 'korvanta://profiledetail/ann');
  await other.getByRole('button', { name: 'Profile options' }).click();
  await other.getByRole('button', { name: 'Block User' }).click();
  await other.getByRole('button', { name: 'Yes, Block User' }).click();
  await other.getByRole('button', { name: 'OK' }).click();
  await other.getByText('You have blocked Ann').waitFor();
  await visit();
  await page.getByText('Account not found').waitFor();

  await other.getByRole('button', { name: 'Unblock' }).click();
  await other.getByRole('tab', { name: 'Lists' }).waitFor();
  await button('OK').click();
  await comesTo(page, 'Today');
  await visit();
  await page.getByText('This account is private').waitFor();
  expect(complaints).toEqual([]);
}, 120_000);

test('updates a profile’s posts when the user returns to it, and shows those of muted users', async () => {
  const { page, service, complaints } = await open({ as: 'hugo' });
  const latest = page.getByRole('list', { name: 'Latest' });
  const hugo = service.world.users.get(userId('hugo'))!;
  expect(hugo.contentPreferences?.mutedUsers).toContain(userId('liam'));
  await deliver(page, 'link', 'korvanta://profiledetail/liam');
  await latest.getByText('Stranger Things').first().waitFor();
  await page.goBack();

  await deliver(page, 'link', 'korvanta://profiledetail/hugo');
  await latest.getByRole('listitem').first().waitFor();
  await page.getByRole('button', { name: /Followers$/ }).click();
  await comesTo(page, 'Followers');
  const client = new TestClient(service);
  await client.signIn('hugo');
  await client.post('/api/discussions/create', { discussion: { text: 'What next?', category: 'Books' } });
  await page.goBack();
  const post = latest.getByRole('article', { name: 'Discussion by Hugo Almeida' }).first();
  await post.getByText('What next?').waitFor();
  await post.getByRole('button', { name: 'More', exact: true }).click();
  for (const name of ['Delete', 'Yes']) await page.getByRole('button', { name, exact: true }).click();
  await latest.getByText('What next?').waitFor({ state: 'detached' });
  expect(complaints).toEqual([]);
}, 60_000);

test('shows an error on a profile tab that fails to load, while the others work', async () => {
  const { page, service } = await open({ as: 'ann', path: '/' });
  service.fail({ method: 'GET', path: '/api/feed/asks/*', times: 9, code: 1000, message: 'Not now.' });
  await page.getByRole('button', { name: 'Ann Lindqvist’s profile' }).first().click();
  await page.getByRole('tab', { name: 'Asks', exact: true }).last().click();
  await page.getByText('Not now.').waitFor();
  await page.getByRole('tab', { name: 'Lists' }).last().click();
  await page
    .getByRole('button', { name: /^List: / })
    .first()
    .waitFor();
  await page.getByRole('button', { name: 'Profile options' }).click();
  await page.getByRole('button', { name: 'Settings', exact: true }).last().click();
  await comesTo(page, 'ProfileSettings');
}, 60_000);

test('opens a user’s favorites in a genre from the profile and from the shared link', async () => {
  const { page, service, complaints } = await open({
    as: 'ann',
    service: { settings: { SCORE_VIEWER_HANDLES: 'ann' } },
  });
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await deliver(page, 'link', 'korvanta://profiledetail/greta');
  const books = page.getByRole('radio', { name: /^Books/ });
  await books.waitFor();
  await deliver(page, 'shake');
  await page.getByText(/^Korvanta Score \(Visible for ann only\) => \d+$/).waitFor();
  await button('OK').click();
  await books.click();
  await button('See More').click();
  await page.getByText("Greta's Recently Rated Books").waitFor();
  await page.goBack();
  await button(/^Fiction \d+%$/).click();
  const title = page.getByText("Greta's Fiction Books");
  await title.waitFor();
  await button('Share').click();
  const [[{ message }]] = (await calls(page, 'dialogs', 'share')) as [[{ message: string }]];
  await page.goBack();
  await deliver(page, 'link', message.split('\n')[1]!);
  await title.waitFor();
  await button('Wolf Hall, open details').click();
  await comesTo(page, 'ItemDetail');

  await deliver(page, 'link', `korvanta://profiledetail/${service.settings.VESK_ID}`);
  await page.getByText('Text Me').click();
  await button('Copy the number').click();

  await deliver(page, 'link', 'korvanta://profiledetail/owner');
  await page.getByText("Ann's Likes").waitFor();
  await button('See More').click();
  await page.getByText('My Recently Rated TV & Movies').waitFor();
  await button('Arrival, open details').click();
  await page.getByRole('radio', { name: '2 stars' }).click();
  await page.goBack();
  await button('Slow Horses, open details').waitFor();
  await until(() => button('Arrival, open details').count(), 0);
  expect(complaints).toEqual([]);
}, 60_000);

test('restores a name that is changed back while the first change is being sent', async () => {
  const { page, service } = await open({ as: 'ann' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const rename = async (name: string) => {
    await button('Profile options').click();
    await button('Edit Profile').click();
    await page.getByRole('textbox', { name: 'Name', exact: true }).fill(name);
    await button('Done').click();
  };
  const names = () =>
    service.requests
      .filter(({ method, path }) => method === 'PUT' && path.startsWith('/api/users/'))
      .flatMap(({ body }) => (body as { user?: { lastName?: string } }).user?.lastName ?? []);
  await openProfile(page);
  service.fail({ method: 'PUT', path: '/api/users/*', delay: 3000 });
  await rename('Ann Lind');
  await rename('Ann Lindqvist');
  await until(names, ['Lind', 'Lindqvist']);
});
