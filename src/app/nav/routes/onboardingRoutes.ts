import { screen } from '../screen';

/** The signed-out screens and the set-up of a new account; the first one opens first. */
export const onboardingRoutes = [
  screen('Welcome', () => import('@/features/account/Welcome')),
  screen('EmailSignup', () => import('@/features/account/EmailSignup')),
  screen('Signin', () => import('@/features/account/Signin')),
  screen('ProfileDetail'),
  screen('NotificationPermission', () => import('@/features/account/NotificationPermission')),
  screen('NotificationPermissionWithCategory', () => import('@/features/account/NotificationPermissionWithCategory')),
  screen('ResetPassword', () => import('@/features/account/ResetPassword')),
  screen('GenreSelection', () => import('@/features/onboarding/SetUp')),
  screen('FacebookFriendPrompt'),
  screen('DemographicInfo', () => import('@/features/onboarding/SetUp')),
  screen('TVStreamingSelection'),
  screen('TVConnectAccount'),
  screen('OnboardingInviteContacts'),
  screen('OnboardingContactsPermission'),
  screen('FollowInterstitial'),
  screen('FollowRecommendedUsers'),
  screen('LastOpportunity'),
  screen('RecSelection'),
  screen('FinishedOnboardingScreen'),
  screen('CategorySelection', () => import('@/features/onboarding/SetUp')),
  screen('StreamingServiceSelection'),
];
