import { spendDay } from '../day';

const { step } = spendDay({ as: 'ann' });

step('comments above the keyboard', async (phone) => {
  await phone.press('Friends', 'Add a comment');
  await phone.type('Add a comment', 'Good pick, Greg.');
  await phone.press('#hashtags', 'Post');
  await phone.sees('Good pick, Greg.');
});

step('starts a discussion, whose lower row stays in reach', async (phone) => {
  await phone.press('Community', 'Watch and Cook', 'Post to Group');
  await phone.choose('Discussion');
  await phone.type('Your discussion', 'Who cooks on Friday?');
  await phone.press('@people', 'Post');
  await phone.sees('Who cooks on Friday?', 'Your post is live!');
  await phone.leave();
});

step('reaches what stands below the keyboard in a long form', async (phone) => {
  await phone.press('Post to Group');
  await phone.choose('Event');
  await phone.type('Title', 'Soup night');
  await phone.type('Description', 'Bring a spoon.');
  await phone.press('Attach a TV Show or Movie');
  await phone.sees('Your TV shows and movies');
  await phone.leave();
  await phone.leave();
});
