import { ColorfulLike } from './ColorfulLike';
import { ColorfulSave } from './ColorfulSave';
import { NewLoader } from './NewLoader';
import { OnboardingLoader } from './OnboardingLoader';

/** The documents by the name under which the app knows them. */
export const documents = { OnboardingLoader, ColorfulLike, ColorfulSave, NewLoader };
