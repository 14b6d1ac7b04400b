import { deliver } from './support/device';
import { open } from './support/open';

test('shows pages that the user has opened before while there is no connection', async () => {
  const { page, service, context } = await open({ as: 'ann' });
  const { users, asks, clubs, items } = service.world;
  const idOf = (handle: string) => users.first((user) => user.handle === handle)!._id;
  const ask = asks.first(({ askText }) => !!askText?.startsWith('Something historical'))!;
  const group = clubs.first(({ name }) => name === 'Porch Readers')!;
  const review = items.first(({ userId }) => userId === idOf('ann'))!;
  const post = 'The omelette with the crisps';
  const ownAsk = /^What is a film that I can watch with my parents/;
  const savedList = 'Nobody gets hurt: heists';
  const pages: [path: string, text: string | RegExp][] = [
    [`itemdetail/Movies/${review.thirdPartyId}`, /^A linguist learns/],
    [`item/${review._id}`, /^I sat in the car/],
    [`askDetail/${ask._id}`, 'Homegoing'],
    [`group/${group._id}`, /^Next month's book/],
    [`event/${service.world.events.first(({ club }) => club === group._id)!._id}`, 'Piranesi on the porch'],
    ['groups/mygroups/Books', 'Porch Readers'],
    [`profiledetail/${idOf('ben')}`, '100%'],
    [`followers/${idOf('ben')}`, '@iris'],
    ['inbox', 'Paddington 2'],
    ['community', post],
    ['friends', post],
    ['asks', ownAsk],
    ['saves', savedList],
  ];
  const visit = async (path: string, text: string | RegExp) => {
    await deliver(page, 'link', `korvanta://${path}`);
    await page.getByText(text).filter({ visible: true }).first().waitFor({ timeout: 5000 });
    await deliver(page, 'back');
  };
  for (const [path, text] of pages) await visit(path, text);
  await context.setOffline(true);
  for (const [path, text] of pages) await visit(path, text);

  // After a restart, the device still has the latest posts.
  await context.setOffline(false);
  service.fail({ path: '/api/*', times: 1000, hang: true });
  await page.reload();
  for (const [name, text] of [
    ['Community', post],
    ['Friends', post],
    ['Asks', ownAsk],
    ['My Stuff', savedList],
  ] as const) {
    await page.getByRole('tab', { name }).click();
    await page.getByText(text).filter({ visible: true }).first().waitFor({ timeout: 5000 });
  }
});
