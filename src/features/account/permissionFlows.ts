import { telemetry } from '@/analytics/telemetry';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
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
  /** If the user denies permission, shows a dialog with a button that opens the system's settings. */
  withBackup: boolean;
  callback?: Granted;
}

/** Whether `requestPermissions` has already run. Each new flow resets this, so that it can request permission again. */
let asked = false;
let flows: Flow[] = [];

const isGranted = async () => (await permissions.check('notifications')) === 'granted';

async function answered(result: { token: string } | null, error?: unknown) {
  const waiting = flows;
  flows = [];
  const granted = await isGranted();
  if (result) void deviceToken.onRegister(result);
  else {
    if (waiting.length) asked = false;
    if (granted) deviceToken.onRegistrationError(error); // a denied permission isn't an error
  }
  for (const { location, withBackup, callback } of waiting) {
    track('Notification Permission - Authorization', { authorized: granted, location });
    if (granted && result) telemetry.trackFBEvent('Subscribe');
    if (!granted && withBackup) permissionFlows.openBackupRequestPermissionModal(callback);
    else callback?.(granted && !!result);
  }
}

function start({ callback, ...flow }: Flow) {
  // Don't call back if the user signs out while the browser's prompt is open.
  flows.push({ ...flow, ...(callback && { callback: session.unlessEnded(callback) }) });
  asked = false;
  void permissionFlows.requestPermissions();
}

/** Registers the device for notifications once the user has allowed them in the system's settings. */
const registerIfAllowed = () =>
  deviceToken.getSavedToken(async (token) => {
    if (!token && (await isGranted())) push.register();
  });

export const permissionFlows = {
  listen() {
    push.setHandlers(
      (result) => void answered(result),
      (error) => void answered(null, error),
    );
    EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, registerIfAllowed);
  },

  /** Also passes true where notifications aren't supported, as in Safari on iPhones. */
  isAuthorized: (callback: Granted) =>
    void permissions
      .check('notifications')
      .then((status) => callback(status === 'granted' || status === 'unavailable')),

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

  /**
   * Call after the user has denied permission, when only the system's settings can allow notifications. "Open Settings"
   * doesn't call back, because the user has to start over after returning to the app.
   */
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
