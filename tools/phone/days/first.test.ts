import { spendDay } from '../day';

const PODCASTS = ['Serial', 'Radiolab', 'Planet Money', 'Hidden Brain', 'The Daily'];

const { step } = spendDay();

step('signs up', async (phone) => {
  await phone.press('Continue with Email');
  expect(phone.hasLightStatusBar).toBe(false); // the page is white
  await phone.type('Full name', 'Nora Lind');
  // Phone keyboards add the trailing space after a suggestion.
  await phone.type('Email', 'nora@korvanta.example ');
  await phone.type('Password', 'a good one');
  await phone.press('Next');
});

step('completes the setup', async (phone) => {
  await phone.press('Next', 'Podcasts', 'Comedy', 'Next', ...PODCASTS, 'Next', 'Done', 'Next');
});

step('opens Home', async (phone) => {
  await phone.sees('Podcasts');
});

step('rates a title', async (phone) => {
  await phone.press('Rate', '4 stars', 'Done');
  await phone.sees('4/5');
});

step('writes a review', async (phone) => {
  await phone.press('Comments', 'Write a review', 'Write a review');
  await phone.type('Your review', 'Worth the night.');
  await phone.press('Done');
  await phone.sees('Worth the night.');
});

step('replies', async (phone) => {
  await phone.press('Reply');
  await phone.type('Add a reply', 'And the next one.');
  await phone.press('Post');
  await phone.sees('And the next one.');
  await phone.leave();
});

step('posts an ask', async (phone) => {
  await phone.press('Asks', /^Compose a/);
  await phone.type('Your question', 'What for a long drive?');
  await phone.press('Post');
  await phone.sees('What for a long drive?');
  await phone.leave();
});

step('creates a list', async (phone) => {
  await phone.press('My Stuff', 'New list');
  await phone.type('Title', 'Night radio');
  await phone.press('Add item', /^Add to list/);
  await phone.leave();
  await phone.press('Create');
  await phone.sees('Night radio');
});

step('follows a link', async (phone) => {
  await phone.link('korvanta://profiledetail/ben');
  await phone.sees('@ben');
});

step('accepts a friend’s invitation', async (phone) => {
  await phone.link('https://www.korvanta.example/invitedby/cleo');
  await phone.sees('@cleo', /^Following$/);
});

step('taps a push message', async (phone) => {
  await phone.push({ remote: true, app_link: 'games' });
  await phone.sees('Cinequip');
});

step('starts the app with a push message', async (phone) => {
  await phone.restart({ push: { remote: true, app_link: 'profiledetail/greta' } });
  await phone.sees('@greta');
});
