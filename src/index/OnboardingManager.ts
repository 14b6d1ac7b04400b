import { OnboardingManager as atStart } from '@/features/account/OnboardingManager';
import { setUpFlow } from '@/features/onboarding/setUpFlow';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { STAGES } from '@/session/stages/stages';

/** What leads a new user through the set-up and the first weeks, whole. The app’s first script needs a part of it only. */
export const OnboardingManager = Object.assign(atStart, setUpFlow, walkthroughs, STAGES);
