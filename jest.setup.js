require('react-native-gesture-handler/jestSetup');

// Simulates native modules. Tests import them to check calls and change results.

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

jest.mock('expo-secure-store', () => {
  const kept = new Map();
  const place = (key, { accessGroup = '' } = {}) => `${accessGroup}/${key}`;
  return {
    AFTER_FIRST_UNLOCK: 0,
    getItemAsync: jest.fn(async (key, options) => kept.get(place(key, options)) ?? null),
    setItemAsync: jest.fn(async (key, value, options) => void kept.set(place(key, options), value)),
    deleteItemAsync: jest.fn(async (key, options) => void kept.delete(place(key, options))),
  };
});

jest.mock('expo-file-system/legacy', () => {
  const kept = new Map(); // content by path; the paths of folders end with a slash
  const folder = (path) => `${path.replace(/\/$/, '')}/`;
  return {
    documentDirectory: 'file:///documents/',
    cacheDirectory: 'file:///caches/',
    makeDirectoryAsync: async (path) => void kept.set(folder(path), Buffer.alloc(0)),
    getInfoAsync: async (path) => {
      const bytes = kept.get(path) ?? kept.get(folder(path));
      return bytes ? { exists: true, size: bytes.length } : { exists: false };
    },
    readAsStringAsync: jest.fn(async (path, { encoding = 'utf8' } = {}) => {
      if (!kept.has(path)) throw new Error(`No such file: ${path}`);
      return kept.get(path).toString(encoding);
    }),
    writeAsStringAsync: jest.fn(async (path, text, { encoding = 'utf8' } = {}) => {
      kept.set(path, Buffer.from(text, encoding));
    }),
    readDirectoryAsync: async (path) => {
      const below = [...kept.keys()].filter((key) => key.startsWith(folder(path)) && key !== folder(path));
      return [...new Set(below.map((key) => key.slice(folder(path).length).split('/')[0]))];
    },
    deleteAsync: async (path) => {
      for (const key of kept.keys()) if (key === path || key.startsWith(folder(path))) kept.delete(key);
    },
    downloadAsync: jest.fn(async (url, path) => {
      kept.set(path, Buffer.from(url));
      return { status: 200, uri: path };
    }),
  };
});

jest.mock('expo-file-system', () => ({
  File: class {
    constructor(path) {
      this.bytes = async () => {
        const { readAsStringAsync } = require('expo-file-system/legacy');
        return new Uint8Array(Buffer.from(await readAsStringAsync(path, { encoding: 'base64' }), 'base64'));
      };
    }
  },
}));

jest.mock('expo-notifications', () => {
  const granted = { granted: true, canAskAgain: true, status: 'granted' };
  const scheduled = new Map();
  let badge = 0;
  return {
    SchedulableTriggerInputTypes: { DATE: 'date', WEEKLY: 'weekly' },
    BackgroundNotificationTaskResult: { NewData: 0 },
    registerTaskAsync: jest.fn(async () => null),
    setNotificationHandler: jest.fn(),
    addNotificationReceivedListener: jest.fn(() => ({ remove() {} })),
    addNotificationResponseReceivedListener: jest.fn(() => ({ remove() {} })),
    getPermissionsAsync: jest.fn(async () => granted),
    requestPermissionsAsync: jest.fn(async () => granted),
    getDevicePushTokenAsync: jest.fn(async () => ({ type: 'ios', data: 'device-token' })),
    getLastNotificationResponse: jest.fn(() => null),
    clearLastNotificationResponse: jest.fn(),
    getAllScheduledNotificationsAsync: async () => [...scheduled.values()],
    scheduleNotificationAsync: jest.fn(async ({ content, trigger }) => {
      const identifier = String(scheduled.size + 1);
      scheduled.set(identifier, { identifier, content, trigger });
      return identifier;
    }),
    cancelScheduledNotificationAsync: jest.fn(async (identifier) => void scheduled.delete(identifier)),
    getBadgeCountAsync: async () => badge,
    setBadgeCountAsync: jest.fn(async (count) => {
      badge = count;
      return true;
    }),
  };
});

jest.mock('expo-contacts/legacy', () => {
  const answer = { granted: true, canAskAgain: true, status: 'granted' };
  return {
    Fields: { Emails: 'emails', PhoneNumbers: 'phoneNumbers', FirstName: 'firstName', LastName: 'lastName' },
    SortTypes: { FirstName: 'firstName' },
    getPermissionsAsync: jest.fn(async () => answer),
    requestPermissionsAsync: jest.fn(async () => answer),
    getContactsAsync: jest.fn(async () => ({ data: [] })),
  };
});

jest.mock('expo-calendar/legacy', () => {
  const answer = { granted: true, canAskAgain: true, status: 'granted' };
  return {
    getCalendarPermissionsAsync: jest.fn(async () => answer),
    requestCalendarPermissionsAsync: jest.fn(async () => answer),
    createEventInCalendarAsync: jest.fn(async () => ({ action: 'saved' })),
  };
});

jest.mock('expo-video', () => {
  const player = () => ({ play() {}, pause() {}, addListener: () => ({ remove() {} }) });
  return { useVideoPlayer: player, VideoView: 'VideoView' };
});

jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn(async () => ({})) }));
jest.mock('react-native-background-actions', () => ({
  __esModule: true,
  default: { isRunning: () => false, start: jest.fn(), stop: jest.fn() },
}));
jest.mock('react-native-incall-manager', () => ({ start() {}, stop() {}, setForceSpeakerphoneOn() {} }));
jest.mock('react-native-webrtc', () => ({
  RTCPeerConnection: class {},
  mediaDevices: {},
  permissions: { RESULT: { GRANTED: 'granted' }, query: async () => 'granted', request: async () => true },
}));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn(async () => 'AAAA') }));
jest.mock('lottie-react-native', () => ({ __esModule: true, default: 'LottieView' }));
