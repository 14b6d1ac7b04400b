import { Platform } from 'react-native';
import { track } from '@/core/analytics';
import { Device } from '@/core/Device';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { NotificationManager } from '../push/NotificationManager';

/** The names of the statuses in reports. */
const STATUS_NAMES: Partial<Record<PermissionStatus, string>> = {
  granted: 'authorized',
  denied: 'not-determined',
  blocked: 'denied',
};
const nameOfStatus = (status: PermissionStatus) => STATUS_NAMES[status] ?? status;
const allows = (status: PermissionStatus) => status === 'granted' || status === 'unavailable';

const mustAsk = () =>
  Platform.OS === 'ios' && Device.getOSVersion() >= 14.5 && !NotificationManager.openedFromNotification;

export const trackingPermission = {
  /** Whether the permission has been determined since the app started. */
  settled: false,

  /**
   * Returns whether tracking is allowed. Asks the user once where the system requires it. Returns true without asking
   * if a notification opened the app.
   */
  async settle(): Promise<boolean> {
    if (!mustAsk()) {
      trackingPermission.settled = true;
      return true;
    }
    const status = await permissions.trackingStatus();
    const events: Record<string, unknown> = { request_status: true, trackingStatus: nameOfStatus(status) };
    let allowed = allows(status);
    if (status === 'denied') {
      const answer = await permissions.requestTracking();
      Object.assign(events, { request_permission: true, trackingPermissions: nameOfStatus(answer) });
      allowed = allows(answer);
    }
    trackingPermission.settled = true;
    track('AdvertisingID Tracking Events', { events: { ...events, allowed } });
    return allowed;
  },
};
