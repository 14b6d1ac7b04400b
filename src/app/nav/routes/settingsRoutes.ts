import { screen } from '../screen';

/** Pages of the settings. */
export const settingsRoutes = [
  screen('RecentlyLikedScreen'),
  screen('About'),
  screen('ProfileSettings'),
  screen('NotificationSettings'),
  screen('ContentPreferences'),
  screen('MutedUsers'),
  screen('MutedCategories'),
  screen('MutedCategoryUsers'),
  screen('ManageTodayPicks'),
  screen('FollowRequests'),
  screen('TVPreferenceSettings'),
];
