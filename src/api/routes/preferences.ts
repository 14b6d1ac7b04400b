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
