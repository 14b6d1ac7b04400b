import type { LottieDocument } from '@/platform/lottie/types';

/**
 * Animations on the first screen. `ZephrinLottieConfig` includes them too, but browsers load that file only after the
 * code for the first screen.
 */
export const startAnimations = {
  get NewOnboardingSplash(): LottieDocument {
    return require('@/animations/NewOnboardingSplash.json');
  },
  NewOnboardingSplashAssets: 'lottie/onboardingSplashNew',
  get OnboardingLoader(): LottieDocument {
    return require('@/animations/OnboardingLoader.json');
  },
  OnboardingLoaderAssets: 'lottie/onboardingLoader',
} as const;
