import { EmailSignup } from '@/features/account/EmailSignup';
import { Signin } from '@/features/account/Signin';
import { Welcome } from '@/features/account/Welcome';
import { lateScreen } from '../lateScreen';
import type { RouteEntry } from '../screen';

/** The signed-out screens and the setup of a new account. The first one is the initial screen. */
export const onboardingRoutes: RouteEntry[] = [
  { name: 'Welcome', getComponent: () => Welcome },
  { name: 'EmailSignup', getComponent: () => EmailSignup },
  { name: 'Signin', getComponent: () => Signin },
  lateScreen('ProfileDetail'),
  lateScreen('NotificationPermission'),
  lateScreen('NotificationPermissionWithCategory'),
  lateScreen('ResetPassword'),
  lateScreen('GenreSelection'),
  lateScreen('FacebookFriendPrompt'),
  lateScreen('DemographicInfo'),
  lateScreen('TVStreamingSelection'),
  lateScreen('TVConnectAccount'),
  lateScreen('OnboardingInviteContacts'),
  lateScreen('OnboardingContactsPermission'),
  lateScreen('FollowInterstitial'),
  lateScreen('FollowRecommendedUsers'),
  lateScreen('LastOpportunity'),
  lateScreen('RecSelection'),
  lateScreen('FinishedOnboardingScreen'),
  lateScreen('CategorySelection'),
  lateScreen('StreamingServiceSelection'),
];
