import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { accountEvents } from '@/analytics/events/accounts';
import { telemetry } from '@/analytics/telemetry';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { phase } from '@/session/phase';
import { OnboardingManager } from './OnboardingManager';
import { permissionPrompts } from './permissionPrompts';

type Navigation = NavigationProp<ParamListBase>;

const MINUTE_MS = 60_000;

/**
 * Whether a provider's sign-in has just created this account. The server doesn't say, so the account's age decides. An
 * account with an interest profile is never new, even if the device's clock is wrong.
 */
export function isNewAccount({ interestProfile, createDate }: User) {
  if (interestProfile) return false;
  const minutes = Math.round((Date.now() - Date.parse(createDate ?? '')) / MINUTE_MS);
  return !(minutes > 2); // also true if the date is missing
}

export function finishLogin(user: User, mechanism: string, navigation: Navigation) {
  accountEvents.loggedIn({ user, mechanism });
  try {
    telemetry.setAppSessionFromServerInCache(user.appSessionNumber);
  } catch (error) {
    KVLogger.logError(error); // an analytics error must not prevent the login
  }
  void permissionPrompts.tokenAndPermissionCheck(navigation);
}

export function beginSetUp(user: User, mechanism: string, navigation: Navigation) {
  accountEvents.registered({ user, mechanism });
  OnboardingManager.initiateNewUserSetup();
  phase.enter('setUp');
  navigation.reset({ index: 0, routes: [{ name: OnboardingManager.getInitialOnboardingRoute() }] });
}
