import { open } from './support/open';
import { until } from './support/until';

/** The page for builders shows the same people and posts in several places. */
async function openBuilders() {
  const opened = await open({ as: 'ann' });
  await opened.page.goto(`${opened.service.url}/builders`);
  return opened;
}

test('a follow shows wherever the person stands, also after a reload, and is taken back everywhere when it is refused', async () => {
  const { page, service, complaints } = await openBuilders();
  const [ann, ben] = ['ann', 'ben'].map((name) => service.world.users.where(({ handle }) => handle === name)[0]!);
  const isKept = () => ann!.following.includes(ben!._id);
  const button = (text: string) => page.getByRole('button', { name: `${text} Ben Okafor`, exact: true });
  const places = (text: string) => until(() => button(text).count(), 2);

  await button('Follow').first().waitFor();
  await places('Follow');
  service.fail({ method: 'POST', path: '/api/users/follow/*', code: 1000, message: 'Not now.' });
  await button('Follow').first().click();
  await page.getByText('Not now.').waitFor();
  await places('Follow');

  service.fail({ method: 'POST', path: '/api/users/follow/*', delay: 2000 });
  await button('Follow').last().click();
  await places('Following');
  expect(isKept()).toBe(false);
  await until(isKept, true);
  await page.reload();
  await button('Following').first().waitFor();
  await places('Following');

  await button('Following').first().click();
  await page.getByRole('button', { name: 'Unfollow', exact: true }).click();
  await places('Follow');
  ben!.isPrivate = true;
  await button('Follow').first().click();
  await places('Request sent');
  expect(complaints).toEqual([]);
});

test('a like of a post shows on every card of it, and is there after a reload', async () => {
  const { page, complaints } = await openBuilders();
  const items = page.getByRole('region', { name: 'Items', exact: true });
  const cards = (likes: number) => until(() => items.getByRole('button', { name: `${likes} likes` }).count(), 3);
  await items.getByRole('button', { name: '6 likes' }).first().waitFor();
  await cards(6);
  await items.getByRole('button', { name: 'Like', pressed: false, exact: true }).first().click();
  await cards(7);
  await page.waitForTimeout(600);
  await page.reload();
  await items.getByRole('button', { name: '7 likes' }).first().waitFor();
  await cards(7);
  expect(complaints).toEqual([]);
});
