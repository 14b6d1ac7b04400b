import { CategoryHelper } from '@/core/CategoryHelper';
import { session } from '@/session/session';
import { itemGroups } from './groups';
import { itemRecords } from './records';

const FEWEST_RECOMMENDATIONS = 10;

/** Titles that the user picked as being to their taste, without having seen them. They stand in none of the lists. */
function countPicks(category: string) {
  let count = 0;
  for (const { recommended, fromRecSelection, doneIt, categories } of itemRecords.itemsMap.values()) {
    if (recommended && fromRecSelection && !doneIt && CategoryHelper.format(categories?.[0] ?? '') === category)
      count++;
  }
  return count;
}

/** Whether the user has recommended enough to open a category. */
export const unlocks = {
  interestIsUnlocked: (category?: string | null) => !!category && category in (session.user.interestProfile ?? {}),

  getMyRecommendedItemsCountFor(name: string) {
    const category = name === 'screenplay' ? 'Screenplay' : name;
    return itemGroups.getRecommendedItemsCountForCategory(category) + countPicks(category);
  },

  /** How many recommendations unlock a category. */
  getMinimumRecForCategory(category: string) {
    const minimum = session.appConfig?.pick5Items?.[category === 'screenplay' ? 'TV & Movies' : category];
    return minimum === undefined ? FEWEST_RECOMMENDATIONS : Number.parseInt(String(minimum), 10);
  },

  hasMetMinimumRecCountForCategory: (category: string) =>
    unlocks.getMyRecommendedItemsCountFor(category) >= unlocks.getMinimumRecForCategory(category),
};
