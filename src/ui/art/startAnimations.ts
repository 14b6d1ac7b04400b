import type { LottieDocument } from '@/platform/lottie/types';

/** The animations of the first screen. The others come with the second script, in `ZephrinLottieConfig`. */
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
