import { Platform } from 'react-native';
import { track } from '@/core/analytics';
import { Device } from '@/core/Device';
import { permissions, type PermissionStatus } from '@/platform/permissions';
import { NotificationManager } from '../push/NotificationManager';

/** The system's own words for its answers, which the reports use. */
const WORDS: Partial<Record<PermissionStatus, string>> = {
  granted: 'authorized',
  denied: 'not-determined',
  blocked: 'denied',
};
const inWords = (status: PermissionStatus) => WORDS[status] ?? status;
const allows = (status: PermissionStatus) => status === 'granted' || status === 'unavailable';

const mustAsk = () =>
  Platform.OS === 'ios' && Device.getOSVersion() >= 14.5 && !NotificationManager.openedFromNotification;

export const trackingPermission = {
  /** The question is settled for this run. */
  settled: false,

  /** Whether the user may be followed across apps. Asks them once, where the system wants that. */
  async settle(): Promise<boolean> {
    if (!mustAsk()) {
      trackingPermission.settled = true;
      return true;
    }
    const status = await permissions.trackingStatus();
    const events: Record<string, unknown> = { request_status: true, trackingStatus: inWords(status) };
    let allowed = allows(status);
    if (status === 'denied') {
      const answer = await permissions.requestTracking();
      Object.assign(events, { request_permission: true, trackingPermissions: inWords(answer) });
      allowed = allows(answer);
    }
    trackingPermission.settled = true;
    track('AdvertisingID Tracking Events', { events: { ...events, allowed } });
    return allowed;
  },
};
