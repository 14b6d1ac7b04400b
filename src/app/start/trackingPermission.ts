import { Platform } from 'react-native';
import { track } from '@/core/analytics';
import { Device } from '@/core/Device';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { openedBy } from '../push/arrivals';

/**
 * Names of the permission statuses in analytics events. The status "denied" means that the system may still ask the
 * user, and "blocked" that it may not.
 */
const STATUS_NAMES: Partial<Record<PermissionStatus, string>> = {
  granted: 'authorized',
  denied: 'not-determined',
  blocked: 'denied',
};
const nameOfStatus = (status: PermissionStatus) => STATUS_NAMES[status] ?? status;
const allows = (status: PermissionStatus) => status === 'granted' || status === 'unavailable';

const isRequired = () => Platform.OS === 'ios' && Device.getOSVersion() >= 14.5;

export const trackingPermission = {
  /** Whether the permission has been determined since the app started. */
  settled: false,

  /**
   * Returns whether tracking is allowed. Where the system requires it, asks the user once, but not if a notification
   * opened the app.
   */
  async settle(): Promise<boolean> {
    if (!isRequired()) {
      trackingPermission.settled = true;
      return true;
    }
    const status = await permissions.trackingStatus();
    let allowed = allows(status);
    if (openedBy.notification) {
      trackingPermission.settled = true;
      return allowed;
    }
    const events: Record<string, unknown> = { request_status: true, trackingStatus: nameOfStatus(status) };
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
