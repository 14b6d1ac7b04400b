import type { Drawing } from '../../art/draw/svg';
import { loader } from './loader';
import { oneLine, twoLines } from './logo';
import { posters } from './posters';

/** Picture files for each folder of the app's animations, at one pixel per point. */
export const pictures: Record<string, Record<string, Drawing>> = {
  'lottie/onboardingLoader': loader,
  'lottie/onboardingSplash/logo': { 'lottieOnboardingSplashLogo.png': oneLine(800, 120) },
  'lottie/onboardingSplash/poster': posters,
  'lottie/onboardingSplashNew': { 'lottieSplashLogo.png': twoLines(1020, 654) },
};
