import { until } from '../../../journeys/support/until';
import { spendDay } from '../day';
import type { Phone } from '../Phone';

const { step, turnOn } = spendDay({ as: 'ann' });
let friend: Phone;

step('sees a friend’s suggestion immediately, and votes for it', async (phone, { world }) => {
  const ann = world.users.first(({ handle }) => handle === 'ann')!;
  const link = `korvanta://askDetail/${world.asks.first(({ owner }) => owner === ann._id)!._id}`;
  friend = await turnOn('liam');
  await phone.link(link);
  await phone.sees('4 Suggestions');
  await friend.link(link);
  await friend.press('Suggest', 'Suggest The Thing');
  await phone.sees('5 Suggestions');
  await phone.press('Vote for The Thing', 'Remove your vote for The Thing');
});

step('mentions the friend in a comment, and edits it', async (phone) => {
  await phone.press('3 Comments', 'Add a comment');
  await phone.type('Add a comment', 'Not for the niece, @li');
  await phone.press('Liam Brody', 'Post');
  await phone.sees('Not for the niece, @liam');
  await phone.press('More about Ann’s comment');
  await phone.choose('Edit');
  await phone.type('Type a comment', 'Not before midnight, @liam');
  await phone.link('korvanta://inbox'); // opens on top of the changed comment
  await phone.sees('Inbox');
  await phone.leave();
  await phone.press('DONE');
  await phone.sees('Not before midnight, @liam');
});

step('opens a link, which closes the open menu of a comment', async (phone) => {
  await phone.press('More about Ann’s comment');
  await phone.link('korvanta://saves');
  await phone.sees('Want to Watch');
  await until(() => phone.dialogs.length > 0 || phone.outline().includes('Delete'), false);
});

step('saves the suggestions as a list, under a readable clock', async (phone, { world }) => {
  await phone.link(`korvanta://askDetail/${world.asks.first(({ askText }) => !!askText?.includes('niece'))!._id}`);
  await phone.press('More');
  expect(phone.hasLightStatusBar).toBe(true); // the top of the page is blue
  await phone.choose('Save as List');
  await phone.type('TITLE', 'With the niece');
  expect(phone.hasLightStatusBar).toBe(false); // the form is white
  await phone.press('DONE');
  await phone.sees('List added to My Stuff');
});

step('opens a link to the comments, which are directly below the tabs', async (phone, { world }) => {
  await phone.link(`korvanta://askComments/${world.asks.first(({ askText }) => !!askText?.includes('niece'))!._id}`);
  await phone.sees('The niece will want Paddington');
  expect(phone.screen.find(/The niece will want Paddington/)!.frame!.pageY).toBeLessThan(250);
});
