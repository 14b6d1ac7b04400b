import type { Permission, Permissions, PermissionStatus } from './permissions';
import { probe } from './probe';
import { settle } from './settle';

const DIALOG_TIMEOUT_MS = 10 * 60_000;

/** Returns the status that a test has set in `__platform.answers.permissions`, if any. */
const set = (permission: Permission) =>
  (probe.answers.permissions as Partial<Record<Permission, PermissionStatus>> | undefined)?.[permission];

const fromBrowser = (state: string): PermissionStatus =>
  state === 'granted' ? 'granted' : state === 'denied' ? 'blocked' : 'denied';

async function requestMicrophone(): Promise<PermissionStatus> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of stream.getTracks()) track.stop();
    return 'granted';
  } catch (error) {
    // Other errors mean that there is no microphone, or that another app is using it.
    return (error as Error).name === 'NotAllowedError' ? 'blocked' : 'unavailable';
  }
}

const doors: Record<Permission, { check(): Promise<PermissionStatus>; request(): Promise<PermissionStatus> }> = {
  notifications: {
    check: async () => ('Notification' in window ? fromBrowser(Notification.permission) : 'unavailable'),
    request: async () =>
      'Notification' in window ? fromBrowser(await Notification.requestPermission()) : 'unavailable',
  },
  microphone: {
    check: async () => fromBrowser((await navigator.permissions.query({ name: 'microphone' })).state),
    request: requestMicrophone,
  },
  // Browsers need no permission for these: the user picks each photo, and calendar events are downloaded as files.
  camera: { check: async () => 'granted', request: async () => 'granted' },
  photos: { check: async () => 'granted', request: async () => 'granted' },
  calendar: { check: async () => 'granted', request: async () => 'granted' },
  contacts: {
    check: async () => (probe.answers.contacts ? 'granted' : 'unavailable'),
    request: async () => (probe.answers.contacts ? 'granted' : 'unavailable'),
  },
};

const request = async (permission: Permission) =>
  set(permission) ?? settle(doors[permission].request, 'unavailable', DIALOG_TIMEOUT_MS);

export const permissions: Permissions = {
  check: async (permission) => set(permission) ?? settle(doors[permission].check, 'unavailable'),
  request,
  requestPostNotifications: async () => void (await request('notifications')),
  trackingStatus: async () => 'unavailable',
  requestTracking: async () => 'unavailable',
};
