import type { LottieDocument } from '@/platform/lottie/types';

/**
 * Animations of the first screen. Separate from `ZephrinLottieConfig`, which browsers load later, in the second script.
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
