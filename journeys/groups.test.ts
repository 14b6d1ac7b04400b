import type { Page } from 'playwright-core';
import { TestClient } from '../server/testClient';
import { comesTo, deliver, type InPage } from './support/device';
import { open, openBeside } from './support/open';
import { until } from './support/until';

type Opened = Awaited<ReturnType<typeof open>>;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const groupCalled = ({ service }: Opened, name: string) => service.world.clubs.first((club) => club.name === name)!;

async function discuss(page: Page, text: string) {
  await page.getByRole('textbox', { name: 'Your discussion' }).fill(text);
  await button(page, 'Post').click();
}

test('lets a friend join a private group by link and post in it, until the friend is removed', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, context, complaints } = opened;
  await context.grantPermissions(['notifications', 'clipboard-read', 'clipboard-write'], { origin: service.url });

  await page.goto(`${service.url}/creategroup/book`);
  const name = page.getByRole('textbox', { name: 'Name of the group' });
  expect(await name.inputValue()).toBe("Ann's Books Group");
  await name.fill('Slow Readers');
  // The form keeps its values after an error. A double press creates only one group.
  service.fail({ method: 'POST', path: '/api/clubs/v2/create', code: 1000, message: 'Not now.' });
  await button(page, 'Create').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  await button(page, 'Create').dblclick();
  await button(page, 'Copy Invite Link').click();
  await button(page, 'Copied Invite Link').waitFor();
  expect(service.world.clubs.where((club) => club.name === 'Slow Readers')).toHaveLength(1);
  const text = await page.evaluate(() => navigator.clipboard.readText());
  await button(page, 'Next').click();
  await button(page, 'New Post').waitFor();

  const hugo = await openBeside(opened, 'hugo');
  await hugo.goto(text.split('\n').at(-1)!);
  await hugo.getByText('Ann invited you to join this group.').waitFor();
  service.fail({ method: 'PUT', path: '/api/clubs/join/*', delay: 1000 });
  await button(hugo, 'Join Now').click();
  // A tap on "Join" at the moment when it becomes "Joined" doesn't make Hugo leave.
  await button(hugo, 'Joined').click();
  await button(hugo, 'New Post').click();
  await discuss(hugo, 'What do we begin with?');
  await hugo.getByText('What do we begin with?').waitFor();

  await page.goto(`${service.url}/club/all/${groupCalled(opened, 'Slow Readers')._id}`);
  await page.getByText('What do we begin with?').waitFor();
  const liked = page.getByRole('region', { name: 'Recent Group Activity' }).getByRole('link', { name: 'Wolf Hall' });
  await liked.waitFor();
  await button(page, 'Add a comment').first().click();
  await page.keyboard.type('Middlemarch');
  await button(page, 'Post').click();
  await until(() => service.world.comments.where(({ comment }) => comment === 'Middlemarch').length, 1);

  // The list is still refreshing when Ann removes Hugo. The late response doesn't bring him back.
  service.fail({ method: 'GET', path: '/api/clubs/members/*', delay: 2000, after: true });
  const refreshed = page.waitForResponse(/clubs\/members/);
  await button(page, '2 members, show them').click();
  await button(page, 'Options for Hugo Almeida').click();
  await button(page, 'Remove from group').click();
  await page.getByText('Remove Hugo Almeida?').waitFor();
  await button(page, 'Remove').click();
  await until(() => groupCalled(opened, 'Slow Readers').members.length, 1);
  await refreshed;
  await page.waitForTimeout(100);
  expect(await page.getByText('@hugo').count()).toBe(0);
  await page.goBack();
  await until(() => liked.count(), 0);
  // Hugo still has the group's page open. It closes when he returns to it.
  await button(hugo, '2 members, show them').click();
  await hugo.goBack();
  await hugo.getByText('Sorry, you are not a member').waitFor();
  await until(() => hugo.getByText('What do we begin with?').count(), 0);
  await hugo.goto(text.split('\n').at(-1)!);
  await hugo.getByText('This invitation is no longer valid').waitFor();
  await hugo.getByText('a member has to choose your name').waitFor();
  expect(complaints).toEqual([]);
});

test('shows each group with its own members and posts', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const [animation, heists] = [groupCalled(opened, 'Animation Society'), groupCalled(opened, 'Heist Night')];
  // A post links to another group. After visiting it, Back returns to the first one.
  const link = `${service.url}/club/all/${heists._id}`;
  Object.assign(
    service.world.discussions.first(({ club }) => club === animation._id)!,
    { text: link },
  );
  await page.goto(`${service.url}/club/all/${animation._id}`);
  await page.getByText(link).click();
  await button(page, '6 Members').waitFor();
  await page.goBack();
  await button(page, '8 Members').waitFor();
  await deliver(page, 'link', `korvanta://group/${heists._id}`);
  await button(page, '6 Members').click();
  await page.getByText('@dov').waitFor();
  await page.goBack();

  service.fail({ method: 'POST', path: '/api/discussions/create', times: 2, code: 1000, message: 'Not now.' });
  await button(page, 'Post to Group').click();
  await button(page, 'Discussion').click();
  await page.getByText('Attach a TV Show or Movie').click();
  await page.getByText('Attach', { exact: true }).first().click();
  heists.name = 'Heists and Capers';
  await discuss(page, 'Who drives?');
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  // The group was renamed in the meantime. After the error, the page shows its current name.
  await page.getByRole('heading', { name: 'Heists and Capers' }).waitFor();
  await button(page, 'Post to Group').click();
  await button(page, 'Discussion').click();
  await page.getByText('Discussing TV/Movies').waitFor();
  await button(page, 'Post').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'Retry').click();
  await page.getByText('Who drives?').waitFor();
  const homes = () => service.world.discussions.where(({ text }) => text === 'Who drives?').map(({ club }) => club);
  await until(homes, [heists._id]);

  await page.goto(`${service.url}/club/all/${animation._id}`);
  await button(page, 'Joined').click();
  await button(page, '7 Members').waitFor();
  await page.reload(); // a reload doesn't join the group again
  await button(page, '7 Members').waitFor();
  service.fail({ method: 'PUT', path: '/api/clubs/join/*', code: 1000, message: 'The room is full.' });
  await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  await button(page, 'Join').click();
  await page.getByText('The room is full.').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(600);
  await button(page, 'Join').click();
  await button(page, '8 Members').waitFor();

  // Opening the link makes the user join while the menu still offers "Join Group". Choosing that doesn't make them
  // leave.
  const dark = groupCalled(opened, 'After Dark');
  service.fail({ method: 'PUT', path: '/api/clubs/join/*', delay: 1500 });
  await deliver(page, 'link', `korvanta://club/all/${dark._id}`);
  await button(page, 'Group options').last().click();
  await button(page, 'Join Group').waitFor();
  await until(() => dark.members.length, 5);
  await page.waitForTimeout(300);
  await button(page, 'Join Group').click();
  await button(page, 'Joined').last().waitFor();
  await page.waitForTimeout(300);
  expect(dark.members).toHaveLength(5);

  // A tap on "Join" at the moment when it becomes "Joined" doesn't make the user leave either.
  const docs = groupCalled(opened, 'Docs on Friday');
  const count = docs.members.length;
  service.fail({ method: 'PUT', path: '/api/clubs/join/*', delay: 1000 });
  await deliver(page, 'link', `korvanta://club/all/${docs._id}`);
  await page.getByText('Docs on Friday').last().waitFor();
  const { x, y } = (await button(page, 'Join').last().boundingBox())!;
  await until(() => docs.members.length, count + 1);
  await button(page, 'Joined').last().waitFor();
  await page.mouse.click(x + 20, y + 15);
  await page.waitForTimeout(300);
  expect(docs.members).toHaveLength(count + 1);
  expect(complaints).toEqual([]);
});

test('lets the user write the next question for a group while the previous one is being sent', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await page.goto(`${service.url}/club/all/${groupCalled(opened, 'Animation Society')._id}`);
  const question = page.getByRole('textbox', { name: 'Your question' });
  const write = async (text: string) => {
    await button(page, 'Post to Group').click();
    await button(page, 'Ask').click();
    await question.fill(text);
  };
  service.fail({ method: 'POST', path: '/api/asks', delay: 3000 });
  await write('The first question?');
  await button(page, 'Post').click();
  await write('The second question?');
  await until(() => service.world.asks.where(({ askText }) => askText === 'The first question?').length, 1);
  await page.waitForTimeout(500);
  expect(await question.inputValue()).toBe('The second question?');
});

test('posts a new list and a title with a review to a public group', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const club = groupCalled(opened, 'Animation Society');
  const add = page.getByRole('button', { name: /^Add(ed|) ?(to list)?: / }).first();
  // Posting on the Asks tab selects the tab with all posts.
  await page.goto(`${service.url}/club/asks/${club._id}`);
  await button(page, 'Post to Group').click();
  await button(page, 'List').click();
  await page.getByRole('textbox').first().fill('Trains at night');
  await button(page, 'Add item').click();
  await add.click();
  await button(page, 'Done').click();
  await button(page, 'Create').click();
  await page.getByRole('article', { name: 'List: Trains at night' }).waitFor();
  // The offer to share the post waits until the user returns to the group.
  await page.getByRole('button', { name: / Members$/ }).click();
  await page.waitForTimeout(2500);
  expect(await page.getByText('Share your new post').count()).toBe(0);
  await page.goBack();
  await page.getByText('Share your new post').waitFor();

  // Invited members are welcomed and asked for a first recommendation, but not if they couldn't join.
  const esme = service.world.users.first(({ handle }) => handle === 'esme')!;
  service.fail({ method: 'PUT', path: '/api/clubs/join/*', code: 1000, message: 'The room is full.' });
  await page.goto(`${service.url}/club/all/${groupCalled(opened, 'First Pages')._id}/${esme._id}`);
  await page.getByText('The room is full.').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(2500); // the welcome appears after two seconds
  expect(await page.getByText('👋 Welcome!').count()).toBe(0);
  await page.goto(`${service.url}/club/all/${club._id}/${esme._id}`);
  await button(page, 'Post a Movie/Show').click();
  await add.click();
  await page.getByRole('textbox', { name: 'Add a review' }).waitFor();
  await page.goBack();
  await page.waitForTimeout(500); // a quicker press would be ignored as a double tap
  await add.click();
  await page.getByRole('textbox', { name: 'Add a review' }).fill('It is about lunch.');
  service.fail({ method: 'POST', path: '/api/comments*', delay: 1000 });
  await button(page, 'Post').click();
  const post = page.getByRole('article').filter({ hasText: 'It is about lunch.' });
  await post.waitFor();
  await post.getByText('reviewed a').waitFor();

  // Without its review, the title is still shared with the group, until the post is deleted as well.
  const own = page.getByRole('article', { name: /^Review/ }).filter({ hasText: 'Ann Lindqvist' });
  for (const option of ['Delete review', 'Delete']) {
    // The page of the post closes when the post is deleted.
    if (option === 'Delete') await own.getByRole('button', { name: '0 comments' }).click();
    await own.getByRole('button', { name: 'More', exact: true }).last().click();
    await button(page, option).click();
    await button(page, 'Yes').click();
    await until(() => post.count(), 0);
    await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  }
  await until(() => own.count(), 0);
  expect(complaints).toEqual([]);
});

test('invites contacts and followers, retries after an error, and opens nothing once the user has closed the form for a new group', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { clubs } = service.world;
  const club = clubs.first(({ name }) => name === 'Porch Readers')!;
  await page.goto(`${service.url}/groups/clubs/books`);
  await page.getByText('New Group').click();
  service.fail({ method: 'POST', path: '/api/clubs/v2/create', delay: 1500 });
  await button(page, 'Create').click();
  await page.keyboard.press('Escape');
  await until(() => clubs.where(({ name }) => name === "Ann's Books Group").length, 1);
  await page.getByRole('link', { name: 'Group: Porch Readers' }).click();

  await button(page, 'Group options').click();
  await button(page, 'Invite').last().click();
  await button(page, 'Contacts').click();
  await button(page, 'Invite Contacts').click();
  await page.getByText('Contacts not available').waitFor();
  await button(page, 'OK').click();
  await page.getByRole('link', { name: 'Back' }).click();
  const person = (firstName: string, ...phones: string[]) => ({ id: firstName, firstName, lastName: 'Iyer', phones });
  const contacts = [person('Zoe', '+44 7700 900123'), person('Kavya', '+44 7700 900124'), person('Nobody')];
  await page.evaluate((answers) => Object.assign((globalThis as InPage).__platform.answers, answers), {
    permissions: { contacts: 'granted' },
    contacts: contacts.map((one) => ({ ...one, emails: [] })),
  });
  await button(page, 'Contacts').click();
  // Kavya follows Ann, so she is also listed in a section above the others.
  await until(() => page.getByRole('checkbox', { name: 'Kavya Iyer' }).count(), 2);
  expect(await page.getByRole('checkbox').count()).toBe(3);
  await page.getByRole('checkbox', { name: 'Zoe Iyer' }).click();
  service.fail({ method: 'POST', path: '/api/clubs/invite/friends', code: 1000, message: 'Not now.' });
  await button(page, 'Invite').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  await page.getByText('1 Selected').waitFor();
  await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  await button(page, 'Invite').click();
  // Zoe has no account, so the user has to send her a link.
  await page.getByText('Zoe wasn’t found on Korvanta').waitFor();
  await button(page, 'Not now').click();
  const kavya = service.world.users.first(({ firstName }) => firstName === 'Kavya')!;
  kavya.phoneNumber = '+44 7700 900124';
  await page.getByRole('checkbox', { name: 'Kavya Iyer' }).last().click();
  await page.waitForTimeout(600);
  await button(page, 'Invite').click();
  await button(page, 'Yes, continue').click(); // because everyone is selected
  await button(page, 'Share a link').click();
  await button(page, 'Share via text').waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('Invited', { exact: true }).last().waitFor();
  await page.getByText('1 Selected').waitFor();
  await page.getByRole('link', { name: 'Back' }).click();

  await button(page, 'Followers').click();
  await page.getByRole('checkbox', { name: 'Hugo Almeida' }).click();
  await button(page, 'Invite').click();
  await until(() => club.invited.length, 2);
  expect(complaints).toEqual([]);
}, 60_000);

test("shows changes made by others and on the owner's other device", async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const heists = groupCalled(opened, 'Heist Night');
  const dov = await openBeside(opened, 'dov');
  await page.goto(`${service.url}/group/${heists._id}`);
  await button(page, 'Joined').waitFor();
  await dov.goto(`${service.url}/group/${heists._id}`);
  await button(dov, '6 Members').click();
  await button(dov, 'Options for Ann Lindqvist').click();
  await button(dov, 'Remove from group').click();
  await button(dov, 'Remove').click();
  await until(() => heists.members.length, 5);
  await button(page, '6 Members').click();
  await page.goBack();
  await button(page, 'Join').waitFor();

  // Both devices have the settings open. A new color must not restore the old name.
  const porch = groupCalled(opened, 'Porch Readers');
  const other = await openBeside(opened, 'ann');
  for (const device of [page, other]) {
    await device.goto(`${service.url}/group/${porch._id}`);
    await button(device, 'Group options').click();
    await button(device, 'Edit Group Settings').click();
    await button(device, 'Edit').waitFor();
  }
  await button(page, 'Edit').click();
  await page.getByRole('textbox', { name: 'Name of the group' }).fill('Porch People');
  // Ann tries another color, then selects the original one again.
  for (const color of ['greens', 'orange']) await page.getByRole('radio', { name: color }).click();
  await button(page, 'Done').click();
  await until(() => porch.name, 'Porch People');
  expect(porch.backgroundImage).not.toBe('');
  await button(other, 'Edit').click();
  await other.getByRole('radio', { name: 'greens' }).click();
  await button(other, 'Done').click();
  await until(() => porch.gradientName, 'greens');
  expect(porch.backgroundImage).toBe(''); // the picture would cover the color
  expect(porch.name).toBe('Porch People');
  expect(complaints).toEqual([]);
});

test('separates the text of a post from its author’s review of the title', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  const { comments, items } = service.world;
  const club = groupCalled(opened, 'Animation Society')._id;
  const ann = new TestClient(service);
  await ann.signIn('ann');
  const reviewed = items.first(({ userId, latestInsight }) => userId === ann.id && !!latestInsight)!;
  const { _id, categories, thirdPartyId } = reviewed;
  await ann.post('/api/items/create/v2', { item: { categories, thirdPartyId, club } });
  await ann.post(`/api/comments/${_id}`, { comment: { comment: 'Who is in for Friday?', club } });
  const text = comments.first(({ comment }) => comment === 'Who is in for Friday?')!;

  const ben = await openBeside(opened, 'ben');
  for (const one of [page, ben]) await one.goto(`${service.url}/group/${club}`);
  const post = (on: Page) => on.getByRole('article').filter({ hasText: text.comment });
  await post(ben).getByRole('button', { name: 'Like', exact: true }).click();
  await until(() => text.likes.length, 1);
  await post(page).getByRole('button', { name: 'More', exact: true }).click();
  await button(page, 'Delete').click();
  await button(page, 'Yes').click();
  await until(() => text.archived, true);
  expect(reviewed.latestInsight?.archived).toBe(false);
  expect(service.requests.filter(({ path }) => path.startsWith('/api/items/like'))).toEqual([]);
});

test("adds a review to a post without text, and leaves the user's earlier review of the title unchanged", async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const club = groupCalled(opened, 'Animation Society')._id;
  const ann = new TestClient(service);
  await ann.signIn('ann');
  const reviewed = service.world.items.first(({ userId, latestInsight }) => userId === ann.id && !!latestInsight)!;
  const { categories, thirdPartyId, latestInsight } = reviewed;
  await ann.post('/api/items/create/v2', { item: { categories, thirdPartyId, club } });

  await page.goto(`${service.url}/group/${club}`);
  const post = page.getByRole('article', { name: /^Review: / }).filter({ hasText: 'Ann Lindqvist' });
  await post.getByRole('button', { name: 'More', exact: true }).click();
  await button(page, 'Add review').click();
  await button(page, 'Write a review').click();
  await page.getByRole('textbox', { name: 'Your review' }).fill('Bring a blanket on Friday.');
  await button(page, 'Done').click();
  await post.getByText('Bring a blanket on Friday.').waitFor();
  await page.reload();
  await post.getByText('Bring a blanket on Friday.').waitFor();
  expect(reviewed.latestInsight?.comment).toBe(latestInsight?.comment);
  expect(complaints).toEqual([]);
});

test('stops the video in a discussion when another page opens', async () => {
  const { page, context, service } = await open({ as: 'ann' });
  const player = '<button onclick="this.textContent = `Playing`">Play</button>';
  await context.route('https://www.youtube.com/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: player }),
  );
  const discussion = service.world.discussions.first(({ attachment }) => !!attachment)!;
  discussion.text = 'https://www.youtube.com/watch?v=abc123';
  await page.goto(`${service.url}/discussion/${discussion._id}`);
  const video = page.frameLocator('iframe').getByRole('button');
  await video.click();
  await video.filter({ hasText: 'Playing' }).waitFor();
  await page.getByRole('button', { name: /, open details$/ }).click();
  await comesTo(page, 'ItemDetail');
  await video.filter({ hasText: 'Play', hasNotText: 'Playing' }).waitFor({ state: 'attached' });
});
