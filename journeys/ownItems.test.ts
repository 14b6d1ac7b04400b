import { open } from './support/open';
import { until } from './support/until';

type Opened = Awaited<ReturnType<typeof open>>;

/** Returns the server's record of the item that changed last. */
const newest = ({ service }: Opened) =>
  service.world.items.all().sort((one, other) => other.lastUpdateDate.localeCompare(one.lastUpdateDate))[0]!;

async function showMyStuff({ page }: Opened) {
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByRole('button', { name: /^Want to Watch, / }).click();
  await page.getByRole('list', { name: 'Want to Watch' }).waitFor();
}

test('applies changes from a post immediately, and rolls them back after an error', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const title = 'Salt, Fat, Acid, Heat';
  const showCard = async () => {
    await page.goto(`${service.url}/builders/Items`);
    await page
      .getByRole('region', { name: 'Items', exact: true })
      .getByRole('button', { name: `${title}, open details` })
      .first()
      .waitFor();
  };
  /** The first post, which is about `title`. */
  const post = page
    .getByRole('region', { name: 'Items', exact: true })
    .locator('xpath=(.//*[@aria-label="Rosa Vidal’s profile"])[1]/ancestor::div[.//*[@aria-label="Like"]][1]');
  const button = (name: string) => post.getByRole('button', { name, exact: true });
  const pressed = (name: string) => button(name).getAttribute('aria-pressed');
  await showCard();

  service.fail({ method: 'POST', path: '/api/items/create/v2', code: 4711, message: 'Not now.', delay: 2000 });
  await button('Want to Read').click();
  expect(await pressed('Want to Read')).toBe('true');
  await page.getByText('Not now.').waitFor();
  expect(await pressed('Want to Read')).toBe('false');

  await button('Want to Read').click();
  await until(() => newest(opened).bookmarked, true);
  await post.getByRole('radio', { name: '4 stars' }).click();
  await until(() => [newest(opened).rating, newest(opened).doneIt], [4, true]);
  await post.getByRole('radio', { name: '4 stars' }).click();
  await until(() => newest(opened).rating, null);
  await button('Read').click();
  await page.getByRole('radio', { name: 'Now Reading' }).click();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await until(() => newest(opened).inProgress, true);

  await button('Choose lists').click();
  await page.getByRole('button', { name: 'Add to custom list' }).click();
  await page.getByRole('checkbox').first().click();
  await until(() => newest(opened).belongsToLists.length, 1);
  await page.keyboard.press('Escape');

  service.fail({ method: 'PUT', path: '/api/comments/*', code: 4711, delay: 2000 });
  const liked = await pressed('Like');
  await button('Like').click();
  expect(await pressed('Like')).not.toBe(liked);
  await until(() => pressed('Like'), liked);

  await showCard();
  expect(await pressed('Now Reading')).toBe('true');
  expect(complaints).toEqual([]);
});

test('shows stored items before the server responds, and requests only changes', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, context } = opened;
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    const url = new URL(request.url());
    if (url.pathname.startsWith('/api/users/allitems/')) asked.push(url.searchParams.get('after'));
  });
  await showMyStuff(opened);
  const rows = page.getByRole('button', { name: /^More about / });
  const first = await rows.first().getAttribute('aria-label');

  service.fail({ path: '/api/users/allitems/v2/*', hang: true });
  await page.goto(service.url);
  await showMyStuff(opened);
  expect(await rows.first().getAttribute('aria-label')).toBe(first);
  expect(asked).toEqual([expect.stringMatching(/^20/)]);

  await context.route('**/api/**', (route) => route.abort());
  await page.goto(service.url);
  await showMyStuff(opened);
  expect(await rows.first().getAttribute('aria-label')).toBe(first);
  await page.getByRole('button', { name: 'Choose lists' }).first().click();
  await page.getByRole('button', { name: 'Add to custom list' }).click();
  const lists = page.getByRole('list', { name: 'Your lists' });
  const refusal = lists.getByText('Your lists could not be loaded.');
  await refusal.waitFor();
  await context.unroute('**/api/**');
  await lists.getByRole('button', { name: 'Try again' }).click();
  await refusal.waitFor({ state: 'detached' });
});
