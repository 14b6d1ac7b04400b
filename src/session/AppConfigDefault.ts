import type { AppConfig } from '@/core/types';

/** Lies under what the server sets, and stands in for it until that is known. */
export const AppConfigDefault: AppConfig = {
  pick5Items: { Books: 10, 'TV & Movies': 20, Podcasts: 5, Restaurants: 3 },
  referralRewardType: 'amazon',
};
