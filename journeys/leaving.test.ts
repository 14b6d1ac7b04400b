import type { Page } from 'playwright-core';
import { TestClient } from '../server/testClient';
import { open, openBeside, openSettings } from './support/open';
import { person } from './support/person';
import { until } from './support/until';

test('removes a deleted account from its devices and from what others see', async () => {
  const opened = await open({ as: 'ben' });
  const { page, service } = opened;
  const leaver = service.world.users.first(({ handle }) => handle === 'ben')!;
  const talk = async (handle: string, path: string, comment: string) => {
    const client = new TestClient(service);
    await client.signIn(handle);
    return (await client.post(path, { comment: { comment } })).comment._id as string;
  };
  const list = service.world.lists.first(({ owner, isPrivate }) => owner !== '' && !isPrivate)!;
  const on = `/api/lists/${list._id}/comment`;
  await talk('cleo', on, 'Ask @ben, he knows.');
  const middle = await talk('ben', on, 'I do know.');
  await talk('greta', `/api/comments/${middle}/reply`, 'Then tell us');

  const ann = person(await openBeside(opened, 'ann'));
  const tablet = person(await openBeside(opened, 'ben'));
  const ben = person(page);
  await openSettings(page);
  await ben.taps('Delete account');
  await ben.writes('Type "Delete"', 'Delete');
  await ben.taps('Delete my account');
  await ben.sees('Account Deleted');
  await tablet.taps('Community');
  await tablet.sees('Log In');
  const kept = (device: Page) => device.evaluate((id) => JSON.stringify(localStorage).includes(id), leaver._id);
  for (const device of [page, tablet.page]) await until(() => kept(device), false);

  await ann.page.goto(`${service.url}/listdetail/${list.owner}/${list._id}`);
  await ann.taps(/Comments$/, /^View all [6-9] comments$/);
  await ann.sees('Ask ben, he knows.');
  await ann.sees('Then tell us');
  expect(await ann.page.getByText('I do know').count()).toBe(0);
});
