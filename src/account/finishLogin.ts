import { telemetry } from '@/app/global/telemetry';
import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { OnboardingManager } from './onboarding/OnboardingManager';

/** What every log-in ends with: a report, then the way into the app. */
export function finishLogin(user: User, mechanism: string) {
  try {
    track('Logged In', { Mechanism: mechanism, Interface: 'app' });
    telemetry.setAppSessionFromServerInCache(user.appSessionNumber);
  } catch (error) {
    KVLogger.logError(error); // a failed report must not keep the user out
  }
  OnboardingManager.finishOnboarding();
}
