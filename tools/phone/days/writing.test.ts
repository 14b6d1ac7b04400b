import { catalog } from '../../../server/catalog/catalog';
import { spendDay } from '../day';
import { DEVICES } from '../devices';

const { step } = spendDay({ as: 'ann' });

step('comments above the keyboard', async (phone) => {
  await phone.press('Friends', 'Add a comment');
  await phone.type('Add a comment', 'Good pick, Greg.');
  // The row of buttons below the field is directly above the keyboard.
  const { pageY = 0, height = 0 } = phone.screen.find('#hashtags')?.frame ?? {};
  expect(phone.screen.free.height - pageY - height).toBeLessThan(40);
  await phone.press('#hashtags', 'Post');
  await phone.sees('Good pick, Greg.');
});

step('scrolls through the people to mention in a comment', async (phone) => {
  await phone.press('Add a comment');
  await phone.press('@people', 'Invite a friend');
  await phone.sees(/Share to SMS/);
  expect(phone.screen.keyboard).toBe(0); // it would cover the sheet
  await phone.leave();
});

step('follows a suggested person while the keyboard is open', async (phone) => {
  await phone.press('Friends', 'Search people');
  await phone.sees('Featured Korvantars');
  await phone.settle(600);
  expect(phone.screen.keyboard).toBeGreaterThan(0);
  await phone.press('Follow Farid Haddad');
  expect(phone.screen.find('Follow Farid Haddad')).toBeUndefined();
  await phone.leave();
});

step('starts a discussion, with the buttons above the keyboard', async (phone) => {
  await phone.press('Community', 'Watch and Cook', 'Post to Group');
  await phone.choose('Discussion');
  await phone.type('Your discussion', 'Who cooks on Friday?');
  await phone.press('@people', 'Post');
  await phone.sees('Who cooks on Friday?', 'Your post is live!');
  await phone.leave();
});

step('presses a button behind the keyboard in a long form', async (phone) => {
  await phone.press('Post to Group');
  await phone.choose('Event');
  await phone.type('Title', 'Soup night');
  await phone.type('Description', 'Bring a spoon.');
  await phone.press('Attach a TV Show or Movie');
  await phone.sees('Your TV shows and movies');
  await phone.leave();
  await phone.leave();
});

step('saves a title on a small phone', async (phone) => {
  const usual = DEVICES[phone.platform];
  DEVICES[phone.platform] = { ...usual, width: 360, height: 640 };
  await phone.restart();
  DEVICES[phone.platform] = usual;
  await phone.press('Save');
});

step('sees the text and the suggested people on a small phone', async (phone) => {
  await phone.press('Asks', /^Compose a/);
  await phone.type('Your question', 'What for a rainy night?');
  await phone.settle(600); // the text scrolls when the user pauses
  const header = phone.screen.find('Post')!.frame!;
  expect(phone.screen.find('Your question')!.frame!.pageY).toBeGreaterThan(header.pageY + header.height);
  await phone.leave();
  await phone.link(`korvanta://itemdetail/Movies/${catalog.named('Movies', 'Inception').thirdPartyId}`);
  await phone.press('Share it', 'Add a comment');
  await phone.type('Add a comment', 'Like last time, @');
  await phone.press('Invite a friend');
  await phone.leave();
  await phone.type('Add a comment', 'Like last time.');
  await phone.press('Done', 'Edit your review', '@people', 'Invite a friend');
});

step('sees the description and its suggested hashtags on a small phone', async (phone, { world }) => {
  const list = world.lists.first(({ title }) => title === 'Rainy Sunday films')!;
  await phone.link(`korvanta://list/${list._id}`);
  await phone.press(/^List: Rainy Sunday films, /, 'Edit list');
  await phone.type('Title', 'Films for very long and rainy Sundays');
  await phone.type('Description', 'Tea, blanket, and #');
  await phone.sees('#whodunit');
  const { pageY = 0, height = 0 } = phone.screen.find('Done')!.frame!;
  expect(phone.screen.find('Description')!.frame!.pageY).toBeGreaterThanOrEqual(pageY + height);
});

step(
  'searches for the last suggested title on a small phone, and filters while others are suggested',
  async (phone) => {
    const last = catalog.search('the', 'Screenplay')[9]!.title;
    await phone.link('korvanta://discover/tvandmovies');
    await phone.type('Search', 'the');
    await phone.press(last, `${last}, open details`, 'Back');
    await phone.type('Search', 'the');
    await phone.sees(last);
    await phone.press('Filter', 'Comedy');
  },
);

step('turns from titles to people, which closes the suggested titles', async (phone) => {
  await phone.link('korvanta://discover/tvandmovies');
  await phone.type('Search', 'dune');
  await phone.sees('Dune: Part Two');
  await phone.press('People');
  await phone.sees("We didn't find a match for 'dune' in People");
  expect(phone.texts()).not.toContain('Dune: Part Two');
});
