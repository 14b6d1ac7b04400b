import { OnboardingManager as atStart } from '@/features/account/OnboardingManager';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { STAGES } from '@/session/stages/stages';

/** Guides a new user through the setup and the first weeks. The app's first script contains only a part of it. */
export const OnboardingManager = Object.assign(atStart, setUpFlow, walkthroughs, STAGES);
