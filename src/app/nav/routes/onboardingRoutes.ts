import { screen } from '../screen';

/** The signed-out screens and the set-up of a new account; the first one opens first. */
export const onboardingRoutes = [
  screen('Welcome', () => import('@/account/Welcome')),
  screen('EmailSignup', () => import('@/account/EmailSignup')),
  screen('Signin', () => import('@/account/Signin')),
  screen('ProfileDetail'),
  screen('NotificationPermission', () => import('@/account/NotificationPermission')),
  screen('NotificationPermissionWithCategory', () => import('@/account/NotificationPermissionWithCategory')),
  screen('ResetPassword', () => import('@/account/ResetPassword')),
  screen('GenreSelection', () => import('@/account/onboarding/SetUp')),
  screen('FacebookFriendPrompt'),
  screen('DemographicInfo', () => import('@/account/onboarding/SetUp')),
  screen('TVStreamingSelection'),
  screen('TVConnectAccount'),
  screen('OnboardingInviteContacts'),
  screen('OnboardingContactsPermission'),
  screen('FollowInterstitial'),
  screen('FollowRecommendedUsers'),
  screen('LastOpportunity'),
  screen('RecSelection'),
  screen('FinishedOnboardingScreen'),
  screen('CategorySelection', () => import('@/account/onboarding/SetUp')),
  screen('StreamingServiceSelection'),
];
