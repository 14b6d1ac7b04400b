const granted = { status: 'granted', granted: true, canAskAgain: true, expires: 'never' };
const undecided = { status: 'undetermined', granted: false, canAskAgain: true, expires: 'never' };

/** The system asks once, and the user allows it. */
function permission() {
  let answer = undecided;
  return { get: async () => answer, request: async () => (answer = granted) };
}

const notifications = permission();
const contacts = permission();
const calendar = permission();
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

/** What only answers after the user has allowed it. */
export const permissionModules = (deviceContacts: object[]) => ({
  react: {
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      requestMultiplePermissions: async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted'])),
      shouldShowRequestPermissionRationale: async () => false,
    },
  },
  expo: {
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: notifications.get,
      requestPermissionsAsync: notifications.request,
    },
    ExpoContacts: {
      getPermissionsAsync: contacts.get,
      requestPermissionsAsync: contacts.request,
      getContactsAsync: async () => ({ data: deviceContacts, hasNextPage: false, hasPreviousPage: false }),
    },
    ExpoCalendar: {
      getCalendarPermissionsAsync: calendar.get,
      requestCalendarPermissionsAsync: calendar.request,
    },
    ExponentImagePicker: {
      getMediaLibraryPermissionsAsync: async () => granted,
      getCameraPermissionsAsync: async () => granted,
      requestMediaLibraryPermissionsAsync: async () => granted,
      requestCameraPermissionsAsync: async () => granted,
      launchImageLibraryAsync: async () => picked,
      launchCameraAsync: async () => picked,
    },
    ExpoTrackingTransparency: {
      getPermissionsAsync: async () => granted,
      requestPermissionsAsync: async () => granted,
      getAdvertisingId: () => null,
    },
  },
});
