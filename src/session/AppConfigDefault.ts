import type { AppConfig } from '@/core/types';

/** Used until the server responds, and for settings that it doesn't send. */
export const AppConfigDefault: AppConfig = {
  pick5Items: { Books: 10, 'TV & Movies': 20, Podcasts: 5, Restaurants: 3 },
  referralRewardType: 'amazon',
};
