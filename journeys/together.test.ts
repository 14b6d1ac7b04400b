import { open } from './support/open';
import { until } from './support/until';

/** Opens the page with component samples, which shows the same people and posts in several places. */
async function openBuilders(area: string) {
  const opened = await open({ as: 'ann' });
  await opened.page.goto(`${opened.service.url}/builders/${area}`);
  return opened;
}

test('shows a follow everywhere, even after a reload, and rolls it back everywhere after an error', async () => {
  const { page, service, complaints } = await openBuilders('People');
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
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await button('Follow').first().click();
  await places('Request sent');
  expect(complaints).toEqual([]);
});

test('shows a like on every card of a post, even after a reload', async () => {
  const { page, complaints } = await openBuilders('Items');
  const items = page.getByRole('region', { name: 'Items', exact: true });
  const hearts = items.getByRole('button', { name: 'Like', exact: true });
  /** Returns whether the user likes each post, and the number of likes. Each post appears in three layouts. */
  const counts = async () => {
    const all = await hearts.evaluateAll((found) =>
      found.map((heart) => `${heart.ariaPressed} ${heart.parentElement!.textContent}`),
    );
    return all.filter((text) => /\d/.test(text));
  };
  const places = async (text: string) => (await counts()).filter((one) => one === text).length;
  await hearts.first().waitFor();
  await until(async () => (await counts()).length >= 3, true);

  const [before = ''] = await counts();
  const many = await places(before);
  const [wasLiked, likes] = [before.startsWith('true'), Number(/\d+/.exec(before))];
  const after = before.replace(/\w+ \d+/, `${!wasLiked} ${wasLiked ? likes - 1 : likes + 1}`);
  expect([many > 1, await places(after)]).toEqual([true, 0]);
  await hearts.first().click();
  await until(() => places(after), many);
  await page.waitForTimeout(600);
  await page.reload();
  await hearts.first().waitFor();
  await until(() => places(after), many);
  expect(complaints).toEqual([]);
});
