import { ColorfulLike } from './ColorfulLike';
import { ColorfulSave } from './ColorfulSave';
import { NewLoader } from './NewLoader';
import { NewOnboardingSplash } from './NewOnboardingSplash';
import { NotificationPermission } from './NotificationPermission';
import { OnboardingLoader } from './OnboardingLoader';
import {
  OnboardingModalDismiss,
  OnboardingModalMiniGame,
  OnboardingModalRecommend,
  OnboardingModalSave,
} from './OnboardingModal';
import { OnboardingSplashLogo } from './OnboardingSplashLogo';
import { OnboardingSplashPoster } from './OnboardingSplashPoster';
import { SwipeForMore } from './SwipeForMore';

export const documents = {
  NotificationPermission,
  OnboardingSplashLogo,
  OnboardingSplashPoster,
  NewOnboardingSplash,
  OnboardingLoader,
  OnboardingModalRecommend,
  OnboardingModalSave,
  OnboardingModalDismiss,
  OnboardingModalMiniGame,
  ColorfulLike,
  ColorfulSave,
  SwipeForMore,
  NewLoader,
};
