import type { LottieDocument } from '@/platform/lottie/types';
import { startAnimations } from './startAnimations';

/** Getters, so that an animation is parsed only when it is first used. The `…Assets` are folders of pictures. */
export const ZephrinLottieConfig = {
  get NotificationPermission(): LottieDocument {
    return require('@/animations/NotificationPermission.json');
  },
  NotificationPermissionAssets: 'lottie/notificationPermission',
  get OnboardingSplashLogo(): LottieDocument {
    return require('@/animations/OnboardingSplashLogo.json');
  },
  OnboardingSplashLogoAssets: 'lottie/onboardingSplash/logo',
  get OnboardingSplashPoster(): LottieDocument {
    return require('@/animations/OnboardingSplashPoster.json');
  },
  OnboardingSplashPosterAssets: 'lottie/onboardingSplash/poster',
  get NewOnboardingSplash(): LottieDocument {
    return startAnimations.NewOnboardingSplash;
  },
  NewOnboardingSplashAssets: startAnimations.NewOnboardingSplashAssets,
  get OnboardingLoader(): LottieDocument {
    return startAnimations.OnboardingLoader;
  },
  OnboardingLoaderAssets: startAnimations.OnboardingLoaderAssets,
  get OnboardingModalRecommend(): LottieDocument {
    return require('@/animations/OnboardingModalRecommend.json');
  },
  get OnboardingModalSave(): LottieDocument {
    return require('@/animations/OnboardingModalSave.json');
  },
  get OnboardingModalDismiss(): LottieDocument {
    return require('@/animations/OnboardingModalDismiss.json');
  },
  get OnboardingModalMiniGame(): LottieDocument {
    return require('@/animations/OnboardingModalMiniGame.json');
  },
  get ColorfulLike(): LottieDocument {
    return require('@/animations/ColorfulLike.json');
  },
  get ColorfulSave(): LottieDocument {
    return require('@/animations/ColorfulSave.json');
  },
  get SwipeForMore(): LottieDocument {
    return require('@/animations/SwipeForMore.json');
  },
  get NewLoader(): LottieDocument {
    return require('@/animations/NewLoader.json');
  },
} as const;
