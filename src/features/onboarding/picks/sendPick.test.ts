import { ItemService } from '@/api/ItemService';
import type { Done, Item } from '@/core/types';
import { choices } from '../choices';
import { sendPick, retryFailedPicks } from './sendPick';

const item = { _id: 'a', thirdPartyId: '1', title: 'Serial', categories: ['Podcasts'] } as Item;
const failure = { message: 'No answer came.' };

test('retries each failed pick once when the user continues, even if it fails only afterward', () => {
  const answers: Done<Item>[] = [];
  const like = jest.spyOn(ItemService, 'recommendUnrated');
  like.mockImplementation(((_item: Item, done: Done<Item>) => void answers.push(done)) as never);
  choices.addSelection(item);

  sendPick(item);
  answers[0]!(failure);
  retryFailedPicks();
  expect(like).toHaveBeenCalledTimes(2);
  answers[1]!(null, item);

  sendPick(item);
  retryFailedPicks();
  choices.resetItems(); // the setup has ended in the meantime
  answers[2]!(failure);
  answers[3]!(failure);
  expect(like).toHaveBeenCalledTimes(4);
});

test("unlikes an unpicked title only if the user hasn't liked it elsewhere", () => {
  const change = jest.spyOn(ItemService, 'unrecommendUnrated').mockImplementation(() => {});
  const titles = [
    { recommended: true, doneIt: true },
    { recommended: true, fromRecSelection: true, rating: 5 },
    { recommended: true, fromRecSelection: true },
    { recommended: true }, // picked before the app was restarted
  ].map((marks, at) => ({ _id: `b${at}`, thirdPartyId: `b${at}`, categories: ['Books'], ...marks }) as Item);
  for (const title of titles) {
    ItemService.addItem(title);
    sendPick(title);
  }
  expect(change.mock.calls.map(([{ _id }]) => _id)).toEqual(['b2', 'b3']);
});
