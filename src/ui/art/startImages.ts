import { registry } from './imagesHandles';

/**
 * Pictures on the first screen, under the same names as in `ZephrinImages`. Don't import `ZephrinImages` in code that
 * starts the app: it lists hundreds of pictures, and browsers load it only after the code for the first screen.
 */
export const startImages = registry({
  NavigationBackIcon: () => require('@/images/icons/navigation-back/back-icon.png'),
  SplashScreenLogoBlack: () => require('@/images/branding/logos/splash-logo-black/splash-screen-logo-black.png'),
  FacebookLoginIcon: () => require('@/images/onboarding/login-icons/facebook/login-facebook-icon.png'),
  GoogleLoginIcon: () => require('@/images/onboarding/login-icons/google/login-google-icon.png'),
  AppleLogo: () => require('@/images/attribution/apple/apple-logo.png'),
  EmailLoginIcon: () => require('@/images/onboarding/login-icons/email/login-email-icon.png'),
  OnboardingBooksSplash: () => require('@/images/onboarding/welcome-splash/books/books-splash.png'),
  OnboardingRestaurantsSplash: () => require('@/images/onboarding/welcome-splash/restaurants/restaurants-splash.png'),
  OnboardingScreenplaySplash: () => require('@/images/onboarding/welcome-splash/screenplay/screenplay-splash.png'),
  OnboardingPodcastsSplash: () => require('@/images/onboarding/welcome-splash/podcasts/podcasts-splash.png'),
  OnboardingGreatReadText: () => require('@/images/onboarding/welcome-text/great-read/welcome-great-read.png'),
  OnboardingStreamingText: () => require('@/images/onboarding/welcome-text/streaming/welcome-streaming.png'),
  OnboardingFavoriteThingText: () =>
    require('@/images/onboarding/welcome-text/favorite-thing/welcome-favorite-thing.png'),
  OnboardingInterestsText: () => require('@/images/onboarding/welcome-text/interests/welcome-interests.png'),
});
