import { screen } from '../screen';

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
