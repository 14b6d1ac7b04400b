import { loader } from './loader';
import type { Picture } from './Picture';

/** The pictures of each folder of the app's animations. */
export const pictures: Record<string, Picture[]> = { 'lottie/onboardingLoader': loader };
