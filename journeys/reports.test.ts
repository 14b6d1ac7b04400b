import { calls, comesTo } from './support/device';
import { open } from './support/open';
import { passSetUp } from './support/setUp';
import { until } from './support/until';

test('makes a new user who opens an invitation follow the inviter', async () => {
  const { page, service, complaints } = await open({ path: '/invitedby/ann?pid=sms' });
  const ann = service.world.users.first(({ handle }) => handle === 'ann')!;
  const before = ann.followers.length;
  await page.getByRole('button', { name: 'Continue with Email' }).click();
  await page.getByRole('textbox', { name: 'Full name' }).fill('Nora Lind');
  for (const text of ['nora@korvanta.example', 'first secret']) {
    await page.keyboard.press('Enter');
    await page.keyboard.type(text);
  }
  await page.keyboard.press('Enter');
  await passSetUp(page);

  await until(() => ann.followers.length, before + 1);
  await page.getByRole('tab', { name: 'Community' }).click();
  await comesTo(page, 'AutoFollowProfileDetail');
  await page.getByText('@ann', { exact: true }).waitFor();
  const nora = service.world.users.first(({ firstName }) => firstName === 'Nora')!;
  expect([nora.referrer, nora.mediaSource, ann.referralSignups]).toEqual([ann._id, 'sms', [nora._id]]);
  expect(complaints).toEqual([]);
});

test('sends analytics events once and in order, even if the tab closes while offline', async () => {
  const { page, service, context } = await open({ as: 'ann' });
  const told = async (from: typeof page) => (await calls(from, 'product', 'track')).map(([name]) => name);
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await comesTo(page, 'My Stuff');
  await context.setOffline(true);
  await page.getByRole('tab', { name: 'Asks' }).click();
  await comesTo(page, 'Asks');
  const first = await told(page);
  await page.close();

  await context.setOffline(false);
  const next = await context.newPage();
  await next.goto(service.url);
  await next.getByRole('tab', { name: 'Home' }).waitFor();
  await next.evaluate(() => window.dispatchEvent(new Event('online')));
  const arrived = () => service.collector.events.flatMap(({ channel, name }) => (channel === 'product' && name) || []);
  await until(() => arrived().length > first.length, true);
  expect(arrived().slice(0, first.length)).toEqual(first);
});
