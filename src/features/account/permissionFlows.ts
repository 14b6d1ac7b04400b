import { telemetry } from '@/analytics/telemetry';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { push } from '@/platform/push';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { deviceToken } from './permission/deviceToken';

type Granted = (granted: boolean) => void;

interface Flow {
  location: string;
  /** After a refusal the user is shown the way to the system's settings. */
  withBackup: boolean;
  callback?: Granted;
}

/** Outside a flow the system is asked once a run at most. */
let asked = false;
/** Flows that wait for the answer; each gets one, also when another began meanwhile. */
let flows: Flow[] = [];

const isGranted = async () => (await permissions.check('notifications')) === 'granted';

async function answered(result: { token: string } | null, error?: unknown) {
  const waiting = flows;
  flows = [];
  const granted = await isGranted();
  if (result) void deviceToken.onRegister(result);
  else {
    if (waiting.length) asked = false;
    if (granted) deviceToken.onRegistrationError(error); // a refusal is no fault
  }
  for (const { location, withBackup, callback } of waiting) {
    track('Notification Permission - Authorization', { authorized: granted, location });
    if (granted && result) telemetry.trackFBEvent('Subscribe');
    if (!granted && withBackup) permissionFlows.openBackupRequestPermissionModal(callback);
    else callback?.(granted && !!result);
  }
}

function start({ callback, ...flow }: Flow) {
  // A browser's prompt stays open over a sign-out.
  flows.push({ ...flow, ...(callback && { callback: session.unlessEnded(callback) }) });
  asked = false;
  void permissionFlows.requestPermissions();
}

/** May the app send notifications? Every question gets its answer, at the latest when the platform's time is up. */
export const permissionFlows = {
  listen: () =>
    push.setHandlers(
      (result) => void answered(result),
      (error) => void answered(null, error),
    ),

  isAuthorized: (callback: Granted) => void isGranted().then(callback),

  async requestPermissions() {
    if (asked) return;
    asked = true;
    CacheManager.removeItem(Constants.NOTIFICATION_PERMISSION_DISMISSED);
    await push.requestPermissions().catch((error) => answered(null, error));
  },

  initiateRequestPermissionFlow: (location: string, callback?: Granted) =>
    start({ location, withBackup: false, callback }),
  initiateRequestPermissionFlowWithBackup: (location: string, callback?: Granted) =>
    start({ location, withBackup: true, callback }),

  /** Once refused, only the system's settings help. Whoever goes there is not answered: they come back and ask again. */
  openBackupRequestPermissionModal(callback?: Granted) {
    dialogs.alert(
      'Oops. There was a problem with your Notification Permissions',
      'Open your phone settings and allow Korvanta to send Notifications.\n\nThen come back!',
      [
        { text: 'Maybe Later', onPress: () => callback?.(false) },
        { text: 'Open Settings', style: 'cancel', onPress: () => void links.openSettings() },
      ],
      { cancelable: false },
    );
  },
};
