import { spendDay } from '../day';
import type { Phone } from '../Phone';

const { step, turnOn } = spendDay({ as: 'maya' });
let friend: Phone;

step('plans an event', async (phone, { world }) => {
  const group = world.clubs.first(({ name }) => name === 'Sunday Films')!;
  await phone.link(`korvanta://club/all/${group._id}`);
  await phone.press('Group options');
  await phone.choose('Create a Live Event');
  await phone.type('Title', 'Who drew the sky?');
  await phone.press('Next', 'Post');
  await phone.sees('Who drew the sky?', 'Join Event');
  await phone.press('Close');
});

step('invites a friend, who has to sign in first', async (phone, { world }) => {
  const group = world.clubs.first(({ name }) => name === 'Sunday Films')!;
  friend = await turnOn();
  // The web page that a copied invitation link redirects to.
  await friend.restart({ url: `https://www.korvanta.example/club/all/${group._id}/${group.owner}/${group.shareName}` });
  await friend.press('Log In');
  await friend.type('Email', 'liam@korvanta.example');
  await friend.type('Password', 'korvanta-test');
  await friend.press('Next', 'Join Now');
  await friend.sees('Joined');
  await phone.link(`korvanta://club/all/${group._id}`);
  await phone.press('4 members, show them');
  await phone.sees('Liam Brody');
});

step('opens the website for a copied invitation, which returns to the app', async (phone, { url, world }) => {
  const group = world.clubs.first(({ name }) => name === 'Sunday Films')!;
  const invitation = `https://www.korvanta.example/groupinvites/${group.shareName}/byuser/maya`;
  await phone.link(invitation);
  // Android returns the link to the app, which then opens it in a browser.
  const pages = phone.platform === 'android' ? phone.browsed : phone.opened;
  expect(pages).toEqual([expect.stringContaining(invitation)]);
  const page = await fetch(pages[0]!.replace('https://www.korvanta.example', url));
  await phone.link(/korvanta:[^"]+/.exec(await page.text())![0]);
  await phone.sees('Sunday Films');
});

step('renames the group, which the friend then leaves', async (phone) => {
  await phone.press('Group options');
  await phone.choose('Edit Group Settings');
  await phone.press('Edit');
  await phone.type('Name of the group', 'Sunday Night Films');
  await phone.press('Done');
  await phone.sees('Sunday Night Films');
  await friend.press('Group options');
  await friend.choose('Edit Group Settings');
  await friend.press('Leave Group');
  await friend.answer('Yes');
  await friend.sees('Only members can read');
});
