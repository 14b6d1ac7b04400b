import type { Page } from 'playwright-core';
import { titleIn } from '../server/records/titles';
import { tell } from '../server/seed/inbox';
import { userId } from '../server/seed/people';
import { comesTo, deliver } from './support/device';
import { open, openBeside } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const inbox = (page: Page) => page.getByRole('list', { name: 'Notifications' });
const message = (page: Page, text: string) => inbox(page).getByRole('listitem').filter({ hasText: text }).first();
const openInbox = (page: Page) => page.getByRole('button', { name: 'Inbox' }).first().click();

test('opens follows, comments and mentions from the inbox, and returns to the same place', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { users, discussions, comments } = service.world;
  const [ann, ben] = [users.get(userId('ann'))!, users.get(userId('ben'))!];
  ann.followers = ann.followers.filter((id) => id !== ben._id);
  ben.following = ben.following.filter((id) => id !== ann._id);
  ann.followRequestsReceived = [];
  ben.followRequestsSent = [];
  const posted = discussions.first((one) => one.owner === ann._id)!;
  if (!ben.clubs.includes(posted.club!)) {
    ben.clubs.push(posted.club!);
    service.world.clubs.get(posted.club!)!.members.push(ben._id);
  }

  const other = await openBeside(opened, 'ben');
  await deliver(other, 'link', 'korvanta://profiledetail/ann');
  await button(other, 'Follow Ann Lindqvist').click();
  await until(() => ann.followers.includes(ben._id), true);
  await other.goto(`${service.url}/discussion/${posted._id}`);
  const text = other.getByRole('textbox', { name: 'Add a comment' });
  await text.pressSequentially('Ask @ann');
  await other.getByRole('button', { name: /^Ann Lindqvist.*@ann/ }).waitFor();
  await other.keyboard.press('Tab');
  await other.keyboard.press('Enter');
  await other.keyboard.type(' about the ending');
  await button(other, 'Post').click();
  const written = () => comments.where(({ comment }) => comment.includes('about the ending'));
  await until(() => written().length, 1);
  // The server doesn't send a discussion's owner a message about a mention in it, so add that message here.
  const news = { from: ben._id, to: ann._id, action: 'mention.ON_COMMENT' } as const;
  tell(service.world, { ...news, about: `comment/${written()[0]!._id}` }, 0);

  const onList = comments.first(
    ({ commentType, on, author }) =>
      commentType === 'list' && author !== ann._id && service.world.lists.get(on)?.owner === ann._id,
  )!;
  const about = `comment/${onList._id}` as const;
  tell(service.world, { from: onList.author, to: ann._id, action: 'comment.CREATE', about }, 0);

  await openInbox(page);
  await message(page, 'is now following you').getByText('Ben Okafor').waitFor();
  await message(page, 'commented on your list').getByText(onList.comment).click();
  await comesTo(page, 'ListComments');
  await page.getByText(onList.comment).last().waitFor();
  await page.goBack();
  await message(page, 'commented on your discussion').getByText('Ask @ann about the ending').click();
  await comesTo(page, 'ClubDiscussion');
  await page.getByText(posted.text).last().waitFor();
  await page.getByText('about the ending').last().waitFor();
  await page.goBack();
  await message(page, 'mentioned you in their comment').getByText('mentioned you').click();
  await comesTo(page, 'ClubDiscussion');
  await page.goBack();

  // This message is far down, where rows render only after a scroll event.
  const later = message(page, 'mentioned you in their profile');
  await page.mouse.move(200, 400);
  for (let turns = 0; turns < 60 && !(await later.count()); turns += 1) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(200);
  }
  await later.getByText('View').click();
  await comesTo(page, 'ProfileDetail');
  await page.getByText('@kavya').first().waitFor();
  await page.waitForTimeout(300);
  await page.goBack();
  await until(async () => {
    const place = await later.boundingBox();
    return !!place && place.y > 0 && place.y < 844;
  }, true);
  expect(complaints).toEqual([]);
}, 120_000);

test('accepts a follow request that arrives while both users are online', async () => {
  const opened = await open({ as: 'oona' });
  const { page, service, complaints } = opened;
  const { users } = service.world;
  const [oona, cleo] = [users.get(userId('oona'))!, users.get(userId('cleo'))!];
  const other = await openBeside(opened, 'cleo');
  await deliver(other, 'link', 'korvanta://profiledetail/oona');
  await button(other, 'Follow Oona Kelly').click();
  await button(other, 'Requested Oona Kelly').waitFor();

  await openInbox(page);
  await button(page, 'Accept Cleo Marchetti').waitFor();
  await button(other, 'Cancel request').click();
  await until(() => oona.followRequestsReceived.length, 0);
  await button(page, 'Accept Cleo Marchetti').click();
  await message(page, 'Request ignored').waitFor();
  await button(page, 'OK').click();
  await page.goBack();
  await button(other, 'Follow Oona Kelly').click();
  await button(other, 'Requested Oona Kelly').waitFor();

  await openInbox(page);
  service.fail({ method: 'POST', path: '/api/users/approve/*', code: 1000, message: 'Not now.' });
  await button(page, 'Accept Cleo Marchetti').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  await page.getByText('View 1 follow request').click();
  await button(page, 'Accept Cleo Marchetti').last().click();
  await page.getByText('Request accepted!').last().waitFor();
  await page.goBack();
  await message(page, 'Request accepted!').waitFor();
  await until(() => page.getByText('View 1 follow request').count(), 0);
  expect([oona.followers.includes(cleo._id), oona.following.includes(cleo._id)]).toEqual([true, false]);

  await other.goBack();
  await openInbox(other);
  await message(other, 'approved your follow request.').getByText('Oona Kelly').click();
  await button(other, 'Following Oona Kelly').waitFor();
  expect(complaints).toEqual([]);
}, 120_000);

test('shows a newly added title first when its list is opened from the inbox', async () => {
  const { page, service } = await open({ as: 'ann' });
  const list = service.world.lists.first(({ title }) => title === 'The children asked for it again')!;
  const item = list.items.at(-1)!;
  const news = { from: list.owner, to: userId('ann'), action: 'list.ITEM_ADDED_TO_LIST' } as const;
  tell(service.world, { ...news, about: { list: `list/${list._id}`, item: `item/${item}` } }, 0);
  await openInbox(page);
  const { title } = titleIn(service.world, item)!;
  await message(page, `added '${title}' to`).getByText(title!, { exact: true }).click();
  const items = page.getByRole('list', { name: 'Items' }).getByRole('listitem');
  await items.first().getByText(title!, { exact: true }).waitFor();

  await deliver(page, 'appState', 'background');
  tell(service.world, { ...news, action: 'user.FOLLOW_USER', about: `user/${news.from}` }, 0);
  await deliver(page, 'appState', 'active');
  await page.goBack();
  await message(page, 'is now following you').getByText('a few seconds ago').waitFor();
  await message(page, `added '${title}' to`).getByRole('img', { name: 'New' }).waitFor();
});

test('removes messages about a list that the user deletes on a page opened from them', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  await openInbox(page);
  const about = message(page, "liked your list 'Read in one sitting'");
  await about.getByText('View').click();
  await button(page, /^See \d+ items$/).click();
  await button(page, 'More').click();
  await button(page, 'Delete').click();
  await button(page, 'Yes, Delete').click();
  await message(page, 'liked your list').waitFor();
  await about.waitFor({ state: 'detached' });
  expect(complaints).toEqual([]);
});

test('reports failures in the inbox and offers to retry', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  service.fail({ method: 'GET', path: '/api/feed/inbox/*', code: 1000, message: 'Not yet.' });
  await openInbox(page);
  await page.getByText('Not yet.').waitFor();
  await button(page, 'Try again').click();

  const thanks = page.getByRole('button', { name: /^Say thanks to/ }).first();
  service.fail({ method: 'POST', path: '/api/users/say/thanks/*', code: 1000, message: 'Not now.' });
  await thanks.click();
  await page.getByText('Not now.').waitFor();
  await thanks.click();
  await button(page, 'Thanked!').waitFor();

  // A message about a deleted ask leaves no gap.
  const ben = userId('ben');
  const news = { from: ben, to: userId('ann'), about: 'ask/gone' } as const;
  tell(service.world, { ...news, action: 'ask.CREATED' }, 0);
  tell(service.world, { ...news, action: 'mention.ON_PROFILE', about: `user/${ben}` }, 0);
  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  const first = inbox(page).getByRole('listitem').first();
  await first.getByText('mentioned you in their profile').waitFor();
  for (const [now, next] of [
    ['Mute', 'Unmute'],
    ['Unmute', 'Mute'],
  ]) {
    await first.getByRole('button', { name: `${now} this notification` }).click();
    await page.getByText(`${now} this notification?`).waitFor();
    await button(page, 'OK').click();
    await first.getByRole('button', { name: `${next} this notification` }).waitFor();
  }
  expect(complaints).toEqual([]);
}, 120_000);
