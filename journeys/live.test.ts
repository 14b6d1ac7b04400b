import type { Page } from 'playwright-core';
import { deliver } from './support/device';
import { fallsSilent, giveEars, hears } from './support/ear';
import { open, openBeside } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('lets a listener hear the host, speak, get muted, chat, and see the event end', async () => {
  const opened = await open({ as: 'ann' });
  const { page: ann, service, complaints } = opened;
  const event = service.world.events.first(({ ended }) => !ended)!;
  event.startTime = new Date().toISOString();
  const esme = await openBeside(opened, 'esme');
  for (const page of [ann, esme]) {
    await page.context().grantPermissions(['microphone', 'notifications'], { origin: service.url });
    await giveEars(page.context());
  }

  await esme.goto(`${service.url}/event/${event._id}`);
  await esme.getByText('Mic is Live').waitFor();
  await ann.goto(`${service.url}/event/${event._id}`);
  await ann.getByText("Check out this event's featured attachments!").click();
  await button(ann, 'Ask to Speak').click();
  expect(await hears(ann, 10_000)).toBe(true);
  expect(await hears(esme)).toBe(false);

  await button(esme, 'Accept Ann Lindqvist').click();
  await ann.getByText("You're a speaker!").waitFor();
  await button(ann, 'OK').click();
  expect(await hears(esme, 10_000)).toBe(true);
  await button(esme, 'Mute Ann Lindqvist').click();
  await ann.getByText('Mic is Muted').waitFor();
  expect(await fallsSilent(esme)).toBe(true);

  // A rejected message stays in the field, and arrives once when it is sent again.
  service.fail({ method: 'POST', path: '/api/v2/chat/thread/*', code: 1000, message: 'Not now.' });
  const message = ann.getByRole('textbox', { name: 'Your message' });
  await message.fill('Look at the trees, damn');
  await message.press('Enter');
  await ann.getByText('could not be sent').waitFor();
  await message.press('Enter');
  await esme.getByText('Look at the trees, ****').waitFor();
  expect(service.world.chats.where(({ text }) => text.startsWith('Look at')).length).toBe(1);
  // Text typed while a message is being sent becomes the next message.
  service.fail({ method: 'POST', path: '/api/v2/chat/thread/*', delay: 1500 });
  await message.fill('And at the light');
  await message.press('Enter');
  await message.press('End');
  await message.pressSequentially(' Who drew it?');
  await message.press('Enter');
  await message.press('End');
  await message.pressSequentially(' I');
  await esme.getByText('And at the light', { exact: true }).waitFor();
  await esme.getByText('Who drew it?', { exact: true }).waitFor();
  await until(() => message.inputValue(), 'I');
  // The user's own message is in view, even if they were reading earlier ones.
  await message.fill('Green\n'.repeat(80));
  await message.press('Enter');
  await until(() => message.inputValue(), '');
  await ann.getByRole('log', { name: 'Chat' }).hover();
  await ann.mouse.wheel(0, -900);
  await message.fill('And blue');
  await message.press('Enter');
  await until(async () => ((await ann.getByText('And blue').boundingBox())?.y ?? Infinity) < 800, true);
  // Discarding a rejected message also removes the error.
  service.fail({ method: 'POST', path: '/api/v2/chat/thread/*', code: 1000, message: 'Not now.' });
  await message.fill('Never mind');
  await message.press('Enter');
  await ann.getByText('could not be sent').waitFor();
  await button(ann, 'Discard message').click();
  await ann.getByText('could not be sent').waitFor({ state: 'detached' });
  await message.click();
  await button(ann, 'Make the chat smaller').waitFor();
  // Back collapses the chat, and pressing its text field expands it.
  await ann.goBack();
  await button(ann, 'Make the chat larger').waitFor();
  await message.click();
  await button(ann, 'Make the chat smaller').waitFor();

  await button(esme, 'End Event').click();
  await button(esme, 'Yes').click();
  await ann.getByText('Thanks for coming').first().waitFor();
  expect(event).toMatchObject({ ended: true, live: false });
  expect(event.members.filter(({ isJoined }) => isJoined)).toEqual([]);
  expect(complaints).toEqual([]);
});

test('renders more posts of a feed while the user listens to an event', async () => {
  const { page, service, complaints } = await open({ as: 'hugo' });
  const event = service.world.events.first(({ ended }) => !ended)!;
  event.startTime = new Date().toISOString();
  await deliver(page, 'link', `korvanta://event/${event._id}`);
  await page.getByRole('main', { name: 'Live Event' }).waitFor();
  await page.goBack();
  await button(page, /^Back to the live event/).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Friends' }).click();
  const rows = page.getByRole('list', { name: 'Posts of friends' }).getByRole('article');
  await rows.first().hover();
  for (let turn = 0; turn < 10; turn += 1) {
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(200);
  }
  const height = await page.getByRole('list', { name: 'Posts of friends' }).evaluate((list) => list.scrollTop);
  expect(height).toBeGreaterThan(4000);
  expect(complaints).toEqual([]);
});

test('doesn’t open an event on top of a page that the user has gone back to', async () => {
  const { page, service, complaints } = await open({ as: 'hugo' });
  const event = service.world.events.first(({ ended }) => !ended)!;
  event.startTime = new Date().toISOString();
  await deliver(page, 'link', `korvanta://event/${event._id}`);
  await page.getByRole('group', { name: `Live event: ${event.name}` }).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.waitForTimeout(1500);
  expect(await page.getByRole('main', { name: 'Live Event' }).count()).toBe(0);

  await deliver(page, 'link', `korvanta://club/all/${event.club}`);
  await page.getByRole('group', { name: `Live event: ${event.name}` }).click({ position: { x: 20, y: 40 } });
  await button(page, 'Join Event').click();
  await page.waitForTimeout(400); // until the event's details have closed
  await page.goBack();
  await page.waitForTimeout(1500);
  expect(await page.getByRole('main', { name: 'Live Event' }).count()).toBe(0);
  expect(complaints).toEqual([]);
});
