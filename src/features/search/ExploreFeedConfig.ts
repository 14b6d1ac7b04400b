import type { BandLayout } from '@/api/feeds/BandCall';
import { isBooksCategory, isScreenplayCategory } from '@/core/isScreenplayCategory';
import { Bands } from '@/features/discover/components/bands/Bands';

/** The rows of cards ("bands") that a search tab displays, in order, until the user searches. */
export const ExploreFeedConfig = {
  getDefaultFeedLayoutForCategoryTab({ categories: [first = ''] }: { categories: readonly string[] }): BandLayout[] {
    if (['People', 'Tags', 'Hashtags'].includes(first)) return [];
    if (isScreenplayCategory(first)) {
      const category = 'Screenplay';
      return [
        Bands.NEW_STREAMING(),
        Bands.LEAVING_STREAMING(),
        Bands.HOT_LISTS(category),
        Bands.PICKED_FOR_YOU(category),
        Bands.VIP_LISTS(category),
        Bands.SEASONAL_TOP_BAND(category),
        Bands.SEASONAL_MIDDLE_BAND(category),
        Bands.FROM_USERS_LIKE_YOU(category),
        Bands.MARKETING_LISTS(category),
        Bands.SEASONAL_BOTTOM_BAND(category),
      ];
    }
    return [
      Bands.HOT_LISTS(first),
      ...(isBooksCategory(first) ? [Bands.PICKED_FOR_YOU(first)] : []),
      Bands.VIP_LISTS(first),
      Bands.SEASONAL_TOP_BAND(first),
      Bands.SEASONAL_MIDDLE_BAND(first),
      Bands.SEASONAL_BOTTOM_BAND(first),
      Bands.MARKETING_LISTS(first),
    ];
  },
};
