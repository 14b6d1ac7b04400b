import type { Item } from '@/core/types';
import { session } from '@/session/session';
import { itemRecords } from './records';
import { unlocks } from './unlocks';

test('unlocks a category by liked titles: finished ones and those picked during onboarding', () => {
  session.appConfig = { pick5Items: { Books: 2 } };
  const add = (thirdPartyId: string, marks: Item) =>
    itemRecords.addItemToMap({ thirdPartyId, categories: ['Books'], ...marks });
  add('1', { recommended: true }); // neither finished nor picked
  add('2', { recommended: true, doneIt: true });
  expect(unlocks.hasMetMinimumRecCountForCategory('Books')).toBe(false);
  add('3', { recommended: true, fromRecSelection: true });
  expect(unlocks.hasMetMinimumRecCountForCategory('Books')).toBe(true);
  add('2', { recommended: true, doneIt: true, fromRecSelection: true }); // counted once
  expect(unlocks.getMyRecommendedItemsCountFor('Books')).toBe(2);
});
