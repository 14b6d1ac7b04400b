import { ColorfulLike } from './ColorfulLike';
import { ColorfulSave } from './ColorfulSave';
import { NewLoader } from './NewLoader';
import { NewOnboardingSplash } from './NewOnboardingSplash';
import { OnboardingLoader } from './OnboardingLoader';
import { OnboardingSplashLogo } from './OnboardingSplashLogo';
import { OnboardingSplashPoster } from './OnboardingSplashPoster';

/** The documents by the name under which the app knows them. */
export const documents = {
  OnboardingSplashLogo,
  OnboardingSplashPoster,
  NewOnboardingSplash,
  OnboardingLoader,
  ColorfulLike,
  ColorfulSave,
  NewLoader,
};
