import * as Calendar from 'expo-calendar/legacy';
import * as Contacts from 'expo-contacts/legacy';
import * as ImagePicker from 'expo-image-picker';
import * as Notifications from 'expo-notifications';
import * as Tracking from 'expo-tracking-transparency';
import { PermissionsAndroid, Platform } from 'react-native';
import { permissions as calls } from 'react-native-webrtc';
import { settle } from './settle';

export type Permission = 'notifications' | 'microphone' | 'contacts' | 'camera' | 'photos' | 'calendar';

/** "denied" can be requested again. "blocked" can only be changed in the system's settings. */
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

export interface Permissions {
  check(permission: Permission): Promise<PermissionStatus>;
  request(permission: Permission): Promise<PermissionStatus>;
  requestPostNotifications(): Promise<void>;
  trackingStatus(): Promise<PermissionStatus>;
  requestTracking(): Promise<PermissionStatus>;
}

interface Answer {
  granted: boolean;
  canAskAgain: boolean;
  accessPrivileges?: string;
}

/** Timeout for the system's dialogs, which users may leave open. */
const DIALOG_TIMEOUT_MS = 10 * 60_000;

const statusOf = ({ granted, canAskAgain, accessPrivileges }: Answer): PermissionStatus => {
  if (granted) return accessPrivileges === 'limited' ? 'limited' : 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

/** Treats access to only some contacts as "granted", because the app doesn't need all of them. */
const acceptLimited = (ask: () => Promise<Answer>) => async () => {
  const { granted, canAskAgain } = await ask();
  return { granted, canAskAgain };
};

const MICROPHONE = PermissionsAndroid.PERMISSIONS.RECORD_AUDIO;

const microphone = {
  check: async (): Promise<Answer> => ({
    granted: (await calls.query({ name: 'microphone' })) === calls.RESULT.GRANTED,
    canAskAgain: true,
  }),
  async request(): Promise<Answer> {
    if (Platform.OS !== 'android') {
      const granted = await calls.request({ name: 'microphone' });
      return { granted, canAskAgain: granted }; // iOS asks only once.
    }
    const answer = await PermissionsAndroid.request(MICROPHONE);
    return { granted: answer === 'granted', canAskAgain: answer !== 'never_ask_again' };
  },
};

/** The calls are wrapped in functions, so that using one permission doesn't load the packages for all the others. */
const requests: Record<Permission, { check(): Promise<Answer>; request(): Promise<Answer> }> = {
  notifications: {
    check: () => Notifications.getPermissionsAsync(),
    request: () => Notifications.requestPermissionsAsync(),
  },
  contacts: {
    check: acceptLimited(() => Contacts.getPermissionsAsync()),
    request: acceptLimited(() => Contacts.requestPermissionsAsync()),
  },
  calendar: {
    check: () => Calendar.getCalendarPermissionsAsync(),
    request: () => Calendar.requestCalendarPermissionsAsync(),
  },
  camera: {
    check: () => ImagePicker.getCameraPermissionsAsync(),
    request: () => ImagePicker.requestCameraPermissionsAsync(),
  },
  photos: {
    check: () => ImagePicker.getMediaLibraryPermissionsAsync(),
    request: () => ImagePicker.requestMediaLibraryPermissionsAsync(),
  },
  microphone,
};

const answer = (ask: () => Promise<Answer>, ms?: number, fallback: PermissionStatus = 'unavailable') =>
  settle(async () => statusOf(await ask()), fallback, ms);

export const permissions: Permissions = {
  check: (permission) => answer(requests[permission].check),
  request: (permission) => answer(requests[permission].request, DIALOG_TIMEOUT_MS),
  requestPostNotifications: async () => void (await answer(requests.notifications.request, DIALOG_TIMEOUT_MS)),
  // If the system doesn't respond, return "blocked". The default, "unavailable", would allow tracking without asking
  // the user.
  trackingStatus: () => answer(Tracking.getTrackingPermissionsAsync, undefined, 'blocked'),
  requestTracking: () => answer(Tracking.requestTrackingPermissionsAsync, DIALOG_TIMEOUT_MS, 'blocked'),
};
