import type { AppConfig } from '@/core/types';

/** Defaults for settings that the server doesn't send, and until it responds. */
export const AppConfigDefault: AppConfig = {
  pick5Items: { Books: 10, 'TV & Movies': 20, Podcasts: 5, Restaurants: 3 },
  referralRewardType: 'amazon',
};
