import { telemetry } from '@/app/global/telemetry';
import { navigationRef } from '@/app/nav/navigationRef';
import { NotificationManager } from '@/app/push/NotificationManager';
import { track } from '@/core/analytics';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';

/** What every log-in ends with: a report, then the way into the app. */
export function finishLogin(user: User, mechanism: string) {
  try {
    track('Logged In', { Mechanism: mechanism, Interface: 'app' });
    telemetry.setAppSessionFromServerInCache(user.appSessionNumber);
  } catch (error) {
    KVLogger.logError(error); // a failed report must not keep the user out
  }
  void NotificationManager.tokenAndPermissionCheck(navigationRef);
}
