import { session } from '@/session/session';
import { itemGroups } from './groups';

const FEWEST_RECOMMENDATIONS = 10;

/** Whether the user has recommended enough to open a category. */
export const unlocks = {
  interestIsUnlocked: (category?: string | null) => !!category && category in (session.user.interestProfile ?? {}),

  getMyRecommendedItemsCountFor: (category: string) =>
    itemGroups.getRecommendedItemsCountForCategory(category === 'screenplay' ? 'Screenplay' : category),

  /** How many recommendations unlock a category. */
  getMinimumRecForCategory(category: string) {
    const minimum = session.appConfig?.pick5Items?.[category === 'screenplay' ? 'TV & Movies' : category];
    return minimum === undefined ? FEWEST_RECOMMENDATIONS : Number.parseInt(String(minimum), 10);
  },

  hasMetMinimumRecCountForCategory: (category: string) =>
    unlocks.getMyRecommendedItemsCountFor(category) >= unlocks.getMinimumRecForCategory(category),
};
