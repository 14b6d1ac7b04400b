import type { Item } from '@/core/types';
import { session } from '@/session/session';
import { itemRecords } from './records';
import { unlocks } from './unlocks';

test('titles that the user liked unlock a category: those they know, and those picked in the set-up', () => {
  session.appConfig = { pick5Items: { Books: 2 } };
  const add = (thirdPartyId: string, marks: Item) =>
    itemRecords.addItemToMap({ thirdPartyId, categories: ['Books'], ...marks });
  add('1', { recommended: true }); // neither
  add('2', { recommended: true, doneIt: true });
  expect(unlocks.hasMetMinimumRecCountForCategory('Books')).toBe(false);
  add('3', { recommended: true, fromRecSelection: true });
  expect(unlocks.hasMetMinimumRecCountForCategory('Books')).toBe(true);
  add('2', { recommended: true, doneIt: true, fromRecSelection: true }); // counts once
  expect(unlocks.getMyRecommendedItemsCountFor('Books')).toBe(2);
});
