import type { Page } from 'playwright-core';
import { userId } from '../server/seed/people';
import { TEST_PASSWORD } from '../server/start';
import { calls, comesTo, deliver } from './support/device';
import { fillIn, open, openBeside } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();
/** Returns the text messages that the app has prepared so far. */
const texts = async (page: Page) =>
  (await calls(page, 'otherApps', 'open')).map(([address]) => decodeURIComponent(String(address).split('body=')[1]!));

/** Returns the preview that a messenger would show for a link. */
async function previewOf(link: string) {
  const page = await (await fetch(link)).text();
  return Object.fromEntries(Array.from(page.matchAll(/og:(\w+)" content="([^"]*)/g), ([, name, text]) => [name, text]));
}

test('shares a card from Today by text message or as a copied link, and only once if the user taps several times', async () => {
  const { page, context, service, complaints } = await open({ as: 'ann' });
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  await button(page, 'Share').click();
  service.fail({ method: 'POST', path: '/api/files/save', code: 1000 });
  await button(page, 'Share via text').click();
  await page.getByText('Oops, we ran into a problem trying to share').waitFor();
  expect(await texts(page)).toEqual([]);
  await button(page, 'OK').click();

  await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  await button(page, 'Share via text').dblclick();
  await until(async () => (await texts(page)).length, 1);
  const [link] = await texts(page);
  expect(link).toMatch(/\/(Movies|Shows|Books|Podcasts)\/\w+$/);
  expect((await previewOf(link!)).title).toBeTruthy();
  expect(service.world.sharePictures.size).toBe(1);

  await page.waitForTimeout(600);
  await button(page, 'More share options').click();
  await page.getByText('Copied to the clipboard').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`\n${link}`);
  await until(() => page.getByRole('dialog').count(), 0);
  // The second share uses the picture that was already uploaded.
  expect(service.requests.filter(({ path }) => path === '/api/files/save')).toHaveLength(2);
  expect(complaints).toEqual([]);
});

test('opens the shared review, list, poll or private group from its link', async () => {
  const opened = await open({ as: 'ann' });
  const { page, context, service, complaints } = opened;
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  const { world } = service;
  const review = world.items.first((item) => item.userId === userId('ann') && !!item.latestInsight?.comment)!;
  const list = world.lists.first(({ title }) => title === 'Rainy Sunday films')!;
  const poll = world.asks.first((ask) => !!ask.poll && ask.owner === userId('ann'))!;
  const club = world.clubs.first(({ name }) => name === 'Porch Readers')!;

  /** Opens the share sheet of a page and returns the link that is sent by text message. */
  const send = async (path: string, screen: string, ...presses: string[]) => {
    await page.goto(service.url + path);
    await comesTo(page, screen);
    for (const name of presses) await button(page, name).click();
    await until(async () => (await texts(page)).length, 1);
    return /http\S+$/.exec((await texts(page))[0]!)![0];
  };
  const category = review.categories[0]!;
  const links = {
    review: await send(`/itemdetail/${category}/${review.thirdPartyId}`, 'ItemDetail', 'Share it', 'Share via text'),
    list: await send(`/list/${list._id}`, 'ListDetail', 'Share', 'SMS'),
    poll: await send(`/askDetail/${poll._id}`, 'AskDetail', 'Share', 'Share via text'),
    club: await send(`/club/all/${club._id}`, 'ClubDetail', 'Invite', 'More Invite Options', 'Share via text'),
  };
  const seen = {
    review: review.latestInsight!.comment!,
    list: 'Rainy Sunday films',
    poll: poll.askText,
    club: 'Ann invited you to join this group.',
  };

  // Messengers show the card with the review. They show a private group's name and picture only for an invitation link.
  expect(await previewOf(links.review)).toMatchObject({ image: expect.stringContaining('/files/') });
  expect(await previewOf(links.club)).toMatchObject({
    title: 'Porch Readers',
    image: service.url + club.shareImageUrl,
  });
  expect((await previewOf(`${service.url}/club/all/${club._id}`)).title).toBe('A private group on Korvanta');

  const hugo = await openBeside(opened, 'hugo');
  for (const [kind, link] of Object.entries(links)) {
    await hugo.goto(link);
    await hugo
      .getByText(seen[kind as keyof typeof seen])
      .first()
      .waitFor();
  }
  // The link also works for users who have to sign in first.
  const { page: ben } = await open({ path: new URL(links.list).pathname });
  await fillIn(ben, 'ben@korvanta.example', TEST_PASSWORD);
  await button(ben, 'Next').click();
  await ben.getByText(seen.list).first().waitFor();
  expect(complaints).toEqual([]);
});

test('adds a comment to a title that is shared from a group’s post, without posting it in that group', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { items, postsByOwner } = service.world;
  const [post] = postsByOwner.get(userId('greta'));
  items.get(post!.item)!.club = post!.club;
  const before = postsByOwner.get(userId('ann')).length;

  await page.goto(`${service.url}/profiledetail/${userId('greta')}`);
  const menu = page.getByRole('dialog', { name: 'Options' });
  await page.getByRole('button', { name: 'More', exact: true }).first().click();
  await menu.getByRole('button', { name: 'Share' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Add a comment' }).click();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('For the next rainy week.');
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByText('"For the next rainy week."').waitFor();
  expect(postsByOwner.get(userId('ann'))).toHaveLength(before);
  expect(complaints).toEqual([]);
});

test('lets the user navigate the year in review with keys, Back and buttons, and share its link', async () => {
  const { page, context, service, complaints } = await open({ as: 'ben' });
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });
  const isAt = (slide: number) => page.getByText(`Slide ${slide} of 13.`).waitFor({ state: 'attached' });
  await context.setOffline(true);
  await deliver(page, 'link', 'korvanta://yearinreview');
  await page.getByText('Slide 1 of 1.').waitFor({ state: 'attached' });
  await context.setOffline(false);
  await isAt(1);
  complaints.length = 0; // requests failed in the meantime
  await page.keyboard.press('ArrowRight');
  await isAt(2);
  await page.goBack();
  await isAt(1);
  await button(page, 'Start!').click();
  for (let slide = 2; slide < 13; slide++) {
    await isAt(slide);
    await button(page, 'Next').click();
  }
  await button(page, 'Share').click();
  await page.getByText('Copied to the clipboard').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/for \d{4}! http\S+\/yearinreview$/);
  await button(page, 'Done').click();
  await comesTo(page, 'Today');
  expect(complaints).toEqual([]);
});
