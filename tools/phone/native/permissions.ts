// Native methods that request a permission or need one.
import type { Answer, Permission } from '../outside/Permissions';
import { ask } from './outside';

const get = (permission: Permission) => ask('Permissions', 'get', [permission]) as Promise<Answer>;
const request = (permission: Permission) => ask('Permissions', 'request', [permission]) as Promise<Answer>;

/** Returns the two methods of an Expo module that read and request a permission. */
const permissionMethods = (permission: Permission, getName: string, requestName: string) => ({
  [getName]: () => get(permission),
  [requestName]: () => request(permission),
});

const ANDROID: Record<string, Permission> = {
  'android.permission.RECORD_AUDIO': 'microphone',
  'android.permission.POST_NOTIFICATIONS': 'notifications',
};

async function requestAndroid(name: string) {
  const { granted, canAskAgain } = await request(ANDROID[name]!);
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'never_ask_again';
}

const picked = {
  canceled: false,
  assets: [
    {
      uri: 'file:///cache/picked.jpg',
      width: 600,
      height: 900,
      type: 'image',
      mimeType: 'image/jpeg',
      fileName: 'picked.jpg',
      fileSize: 9000,
    },
  ],
};

export const permissionModules = (deviceContacts: object[]) => ({
  react: {
    PermissionsAndroid: {
      checkPermission: async (name: string) => (await get(ANDROID[name]!)).granted,
      requestPermission: requestAndroid,
      shouldShowRequestPermissionRationale: async () => false,
    },
  },
  expo: {
    ExpoNotificationPermissionsModule: permissionMethods(
      'notifications',
      'getPermissionsAsync',
      'requestPermissionsAsync',
    ),
    ExpoContacts: {
      ...permissionMethods('contacts', 'getPermissionsAsync', 'requestPermissionsAsync'),
      async getContactsAsync() {
        if (!(await get('contacts')).granted) throw new Error('Missing CONTACTS permissions.');
        return { data: deviceContacts, hasNextPage: false, hasPreviousPage: false };
      },
    },
    ExpoCalendar: permissionMethods('calendar', 'getCalendarPermissionsAsync', 'requestCalendarPermissionsAsync'),
    ExponentImagePicker: {
      ...permissionMethods('photos', 'getMediaLibraryPermissionsAsync', 'requestMediaLibraryPermissionsAsync'),
      ...permissionMethods('camera', 'getCameraPermissionsAsync', 'requestCameraPermissionsAsync'),
      launchImageLibraryAsync: async () => picked,
      launchCameraAsync: async () => picked,
    },
    ExpoTrackingTransparency: {
      ...permissionMethods('tracking', 'getPermissionsAsync', 'requestPermissionsAsync'),
      getAdvertisingId: () => null,
    },
  },
});
