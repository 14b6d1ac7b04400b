import { CategoryHelper } from '@/core/CategoryHelper';
import { session } from '@/session/session';
import { itemGroups } from './groups';
import { itemRecords } from './records';

const DEFAULT_MINIMUM = 10;

/**
 * Counts titles that the user has only picked to unlock a category. They have no state, so they are not in any of the
 * user's lists.
 */
function countPicks(category: string) {
  let count = 0;
  for (const { recommended, fromRecSelection, doneIt, categories } of itemRecords.itemsMap.values()) {
    if (recommended && fromRecSelection && !doneIt && CategoryHelper.format(categories?.[0] ?? '') === category)
      count++;
  }
  return count;
}

export const unlocks = {
  interestIsUnlocked: (category?: string | null) => !!category && category in (session.user.interestProfile ?? {}),

  getMyRecommendedItemsCountFor(name: string) {
    const category = name === 'screenplay' ? 'Screenplay' : name;
    return itemGroups.getRecommendedItemsCountForCategory(category) + countPicks(category);
  },

  getMinimumRecForCategory(category: string) {
    const minimum = session.appConfig?.pick5Items?.[category === 'screenplay' ? 'TV & Movies' : category];
    return minimum === undefined ? DEFAULT_MINIMUM : Number.parseInt(String(minimum), 10);
  },

  hasMetMinimumRecCountForCategory: (category: string) =>
    unlocks.getMyRecommendedItemsCountFor(category) >= unlocks.getMinimumRecForCategory(category),
};
