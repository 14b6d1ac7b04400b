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
 * Whether a provider's sign-in has just made this account. The service does not say, so its age tells; but whoever has
 * chosen interests is not new, whatever the device's clock says.
 */
export function isNewAccount({ interestProfile, createDate }: User) {
  if (interestProfile) return false;
  const minutes = Math.round((Date.now() - Date.parse(createDate ?? '')) / MINUTE_MS);
  return !(minutes > 2); // without a date too
}

/** After a log-in: on into the app, by way of the question about notifications where that is still open. */
export function finishLogin(user: User, mechanism: string, navigation: Navigation) {
  accountEvents.loggedIn({ user, mechanism });
  try {
    telemetry.setAppSessionFromServerInCache(user.appSessionNumber);
  } catch (error) {
    KVLogger.logError(error); // a failed report must not keep the user out
  }
  void permissionPrompts.tokenAndPermissionCheck(navigation);
}

/** After a sign-up: on to the set-up, with no way back. */
export function beginSetUp(user: User, mechanism: string, navigation: Navigation) {
  accountEvents.registered({ user, mechanism });
  OnboardingManager.initiateNewUserSetup();
  phase.enter('setUp');
  navigation.reset({ index: 0, routes: [{ name: OnboardingManager.getInitialOnboardingRoute() }] });
}
