import { OnboardingManager as atStart } from '@/features/account/OnboardingManager';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { STAGES } from '@/session/stages/stages';

/** Functions that guide new users through the setup and their first weeks, collected for tests and tools. */
export const OnboardingManager = Object.assign(atStart, setUpFlow, walkthroughs, STAGES);
