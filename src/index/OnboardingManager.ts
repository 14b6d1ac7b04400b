import { OnboardingManager as atStart } from '@/features/account/OnboardingManager';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { STAGES } from '@/session/stages/stages';

/** Everything that guides a new user through setup and the first weeks, for tests and tools. */
export const OnboardingManager = Object.assign(atStart, setUpFlow, walkthroughs, STAGES);
