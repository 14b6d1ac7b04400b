import { spendDay } from '../day';

const { step } = spendDay({ as: 'ann' });

step('changes the name and picture of the profile', async (phone) => {
  await phone.press('Ann Lindqvist’s profile', 'Profile options');
  await phone.choose('Edit Profile');
  await phone.press('Change picture');
  await phone.choose('Browse gallery');
  await phone.press('Cell Phone');
  await phone.type('Cell Phone', '07700 900123');
  expect(phone.outline()).toContain('Start with the country code'); // not behind the keyboard
  await phone.type('Name', 'Ann Lind');
  await phone.type('Bio', 'Reads with #sandw');
  await phone.press('#sandwiches'); // above the keyboard
  await phone.press('Done');
  await phone.sees('Ann Lind');
});

step('confirms a new username after the keyboard has closed', async (phone) => {
  await phone.press('Profile options');
  await phone.choose('Edit Profile');
  await phone.press(/^Username: /);
  await phone.type('Username', '@ann_lind');
  await phone.press('Save Name');
  await phone.sees('Yes');
  expect(phone.screen.keyboard).toBe(0);
  await phone.press('Yes');
  await phone.sees('@ann_lind');
  await phone.leave();
});

step('finds a switch by its name', async (phone, { world }) => {
  await phone.press('Profile options');
  await phone.choose('Settings');
  await phone.press('Private account');
  expect(world.users.first(({ handle }) => handle === 'ann_lind')?.isPrivate).toBe(true);
});

step('switches to dark mode', async (phone) => {
  await phone.press('Dark Mode', 'Dark');
  await phone.leave();
});

step('sees how to allow notifications after denying them', async (phone) => {
  phone.permissions.refused.add('notifications').add('contacts');
  await phone.press('Notifications');
  await phone.sees('Turn On Notifications');
  await phone.leave();
});

step('invites people without showing the address book', async (phone) => {
  await phone.link('korvanta://invite');
  await phone.press('CONTACTS');
  await phone.answer('Maybe Later');
  await phone.press('INVITE', 'Share invite link', /^More Share\s+Options$/);
  const shared = phone.shared.at(-1)!;
  expect(shared).toMatchObject({ message: expect.stringContaining('/invitedby/ann') as string });
  expect(Object.values(shared)).toContain('Join me on Korvanta'); // the subject, for email apps
});
