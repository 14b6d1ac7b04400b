import type { FeedbackReport } from '@/core/models/FeedbackReport';
import type { User } from '@/core/types';
import type { Confirmed, EndpointsOf } from '../endpoints';

export const preferencesRoutes = {
  feedbacksPath: '/api/feedbacks',
  contentReportPath: '/api/content/reports',
  appealSuspensionPath: '/api/content/appeal/suspension',
  preferencesPath: '/api/preferences',
  hidePostPath: '/api/preferences/hide/post/:postId',
  muteUserPath: '/api/preferences/mute/user/:userId',
  unmuteUserPath: '/api/preferences/unmute/user/:userId',
  muteCategoryPath: '/api/preferences/mute/category/:category',
  unmuteCategoryPath: '/api/preferences/unmute/category/:category',
  muteCategoryForUserPath: '/api/preferences/mute/userby/category/:userId/:category',
  unmuteCategoryForUserPath: '/api/preferences/unmute/userby/category/:userId/:category',
  dismissItem: '/api/preferences/dismiss/:category/:thirdPartyId',
} as const;

/** What the user doesn't want to see. */
export interface ContentPreferences {
  hiddenPosts: string[];
  mutedUsers: User[];
  mutedCategories: string[];
  mutedUsersByCategory: { category: string; user: User }[];
  /** The `thirdPartyId`s of dismissed items by category. */
  dismissedItems: Record<string, string[]>;
  excludedServices: string[];
}

/** The response to a change. Here, `mutedUsers` contains ids instead of records. */
export interface PreferencesChanged {
  response: { contentPreferences: Omit<ContentPreferences, 'mutedUsers'> & { mutedUsers: string[] } };
}

export type PreferenceEndpoints = EndpointsOf<
  typeof preferencesRoutes,
  {
    'GET preferencesPath': { response: { contentPreferences: ContentPreferences } };
    'PUT hidePostPath': PreferencesChanged;
    'PUT muteUserPath': PreferencesChanged;
    'PUT unmuteUserPath': PreferencesChanged;
    'PUT muteCategoryPath': PreferencesChanged;
    'PUT unmuteCategoryPath': PreferencesChanged;
    'PUT muteCategoryForUserPath': PreferencesChanged;
    'PUT unmuteCategoryForUserPath': PreferencesChanged;
    'PUT dismissItem': PreferencesChanged;
    'POST feedbacksPath': Confirmed & { body: { feedback: { sourceUser: string; message: string } } };
    'POST contentReportPath': Confirmed & { body: { report: FeedbackReport & { author: string } } };
    'POST appealSuspensionPath': Confirmed & { body: { appeal: { message: string } } };
  }
>;
