// Information about the device, the system and its settings.
import { dimensionsOf } from '../devices';
import { callModule } from './callables';
import { config, isIOS, nothing, reportFault, send } from './host';
import { after, clearTimer, runSoon } from './timers';
import { domModule } from './views';

const { device, manifest, natives, launch, isMotionReduced } = config;
const { width, height, insets } = device;
const listeners = { addListener: nothing, removeListeners: nothing };

/** Values of `expo-screen-orientation` for landscape. */
const LANDSCAPE = [5, 6, 7];

type Tell<T> = (value: T) => void;
const reportDisabled = (tell: Tell<boolean>) => tell(false);
const tellMotion = (tell: Tell<boolean>) => tell(isMotionReduced);
const allDisabled = (...names: string[]) => Object.fromEntries(names.map((name) => [name, reportDisabled]));

interface ReportedError {
  message: string;
  stack?: { methodName: string; lineNumber: number | null }[];
}

const stackOf = ({ message, stack = [] }: ReportedError) =>
  [message, ...stack.slice(0, 12).map((call) => `    at ${call.methodName}:${call.lineNumber}`)].join('\n');

const picture = { width: 600, height: 900 };

/**
 * Time until a foreground service on Android displays its notification. The system ends an app that stops the service
 * before then.
 */
const SERVICE_START_MS = 50;
let isServiceStarting = false;

const react = {
  PlatformConstants: {
    getConstants: () => ({
      isTesting: false,
      isDisableAnimations: false,
      reactNativeVersion: { major: 0, minor: 86, patch: 3, prerelease: null },
      ...(isIOS
        ? {
            osVersion: '18.4',
            systemName: 'iOS',
            interfaceIdiom: 'phone',
            forceTouchAvailable: false,
            isMacCatalyst: false,
          }
        : {
            Version: 36,
            Release: '16',
            Serial: '1',
            Fingerprint: '1',
            Model: 'Pixel 9',
            Brand: 'google',
            Manufacturer: 'Google',
            uiMode: 'normal',
          }),
    }),
    getAndroidID: () => 'a1b2',
  },
  DeviceInfo: {
    getConstants: () => ({
      Dimensions: dimensionsOf(config.platform, device),
      isEdgeToEdge: true,
      isIPhoneX_deprecated: true,
    }),
  },
  SourceCode: {
    getConstants: () => ({
      scriptURL: isIOS
        ? 'file:///var/containers/Bundle/Application/1/Korvanta.app/main.jsbundle'
        : 'assets://index.android.bundle',
    }),
  },
  AppState: {
    getConstants() {
      // Android reports the state again as soon as the app has asked for it.
      const reported = ['appStateDidChange', { app_state: 'active' }];
      if (!isIOS) after(0, () => callModule('RCTDeviceEventEmitter', 'emit', reported));
      return { initialAppState: 'active' };
    },
    getCurrentAppState: (tell: Tell<object>) => tell({ app_state: 'active' }),
    ...listeners,
  },
  Appearance: { getColorScheme: () => 'light', setColorScheme: nothing, ...listeners },
  I18nManager: {
    getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' }),
    allowRTL: nothing,
    forceRTL: nothing,
    swapLeftAndRightInRTL: nothing,
  },
  StatusBarManager: {
    getConstants: () => ({ HEIGHT: insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
    getHeight: (tell: Tell<object>) => tell({ height: insets.top }),
    setColor: nothing,
    setTranslucent: nothing,
    setStyle: (style: string) =>
      send({ type: 'statusBar', isLight: style === 'light-content' || (!isIOS && style === 'default') }),
    setHidden: nothing,
    setNetworkActivityIndicatorVisible: nothing,
    ...listeners,
  },
  SettingsManager: {
    getConstants: () => ({ settings: { AppleLocale: 'en_US', AppleLanguages: ['en'] } }),
    setValues: nothing,
    deleteValues: nothing,
  },
  AccessibilityInfo: {
    isReduceMotionEnabled: tellMotion,
    ...allDisabled('isTouchExplorationEnabled', 'isAccessibilityServiceEnabled'),
    ...allDisabled('isGrayscaleEnabled', 'isInvertColorsEnabled', 'isHighTextContrastEnabled'),
    setAccessibilityFocus: nothing,
    announceForAccessibility: nothing,
    getRecommendedTimeoutMillis: (ms: number, tell: Tell<number>) => tell(ms),
  },
  AccessibilityManager: {
    ...allDisabled('getCurrentBoldTextState', 'getCurrentGrayscaleState', 'getCurrentInvertColorsState'),
    getCurrentReduceMotionState: tellMotion,
    ...allDisabled('getCurrentReduceTransparencyState', 'getCurrentVoiceOverState'),
    ...allDisabled('getCurrentDarkerSystemColorsState', 'getCurrentPrefersCrossFadeTransitionsState'),
    setAccessibilityContentSizeMultipliers: nothing,
    setAccessibilityFocus: nothing,
    announceForAccessibility: nothing,
    ...listeners,
  },
  ExceptionsManager: {
    reportException: (error: ReportedError) => reportFault(stackOf(error)),
    reportFatalException: reportFault,
    reportSoftException: reportFault,
    dismissRedbox: nothing,
  },
  NativeMicrotasksCxx: { queueMicrotask: runSoon },
  NativeIdleCallbacksCxx: {
    requestIdleCallback: (run: (deadline: object) => void) =>
      after(1, () => run({ didTimeout: false, timeRemaining: () => 10 })),
    cancelIdleCallback: clearTimer,
  },
  NativeReactNativeFeatureFlagsCxx: Object.fromEntries(
    Object.entries(natives.featureFlags).map(([name, value]) => [name, () => value]),
  ),
  NativeDOMCxx: domModule,
  NativeUnimoduleProxy: { exportedMethods: {}, modulesConstants: {} },
  UIManager: { getConstants: () => ({}), hasViewManagerConfig: () => true },
  KeyboardObserver: listeners,
  HeadlessJsTaskSupport: { notifyTaskFinished: nothing, notifyTaskRetry: async () => false },
  DeviceEventManager: { invokeDefaultBackPressHandler: () => send({ type: 'leave' }) },
  ImageLoader: {
    getSize: async () => (isIOS ? [picture.width, picture.height] : picture),
    getSizeWithHeaders: async () => picture,
    prefetchImage: async () => true,
    prefetchImageWithMetadata: async () => true,
    queryCache: async () => ({}),
    abortRequest: nothing,
  },
  RNCSafeAreaContext: {
    getConstants: () => ({ initialWindowMetrics: { insets, frame: { x: 0, y: 0, width, height } } }),
  },
  RNGestureHandlerModule: {
    handleSetJSResponder: nothing,
    handleClearJSResponder: nothing,
    createGestureHandler: () => true,
    attachGestureHandler: () => true,
    updateGestureHandler: nothing,
    setGestureHandlerConfig: nothing,
    dropGestureHandler: nothing,
    flushOperations: nothing,
    configureRelations: nothing,
    setReanimatedAvailable: nothing,
    install() {
      Object.assign(globalThis, { _setGestureHandlerState: nothing });
      return true;
    },
  },
  RNBackgroundActions: {
    async start({ taskName }: { taskName: string }) {
      isServiceStarting = true;
      after(SERVICE_START_MS, () => {
        isServiceStarting = false;
        callModule('AppRegistry', 'startHeadlessTask', [1, taskName, {}]);
      });
    },
    async stop() {
      if (isServiceStarting) reportFault('The service was stopped before its notification was visible: the app ends.');
    },
    updateNotification: async () => {},
    ...listeners,
  },
  RNViewShot: {
    // iOS returns a path, Android a URL.
    captureRef: async () => (isIOS ? '/cache/shot.png' : 'file:///cache/shot.png'),
    releaseCapture: nothing,
  },
};

const expo = {
  NativeModulesProxy: { exportedMethods: {}, modulesConstants: {} },
  ExponentConstants: {
    manifest,
    executionEnvironment: 'bare',
    appOwnership: null,
    isHeadless: false,
    statusBarHeight: insets.top,
    sessionId: '1',
    getWebViewUserAgentAsync: async () => 'Mozilla/5.0',
    systemFonts: [],
    platform: isIOS
      ? {
          ios: {
            buildNumber: '1',
            platform: 'iPhone17,1',
            model: 'iPhone',
            userInterfaceIdiom: 'handset',
            systemVersion: '18.4',
          },
        }
      : { android: { versionCode: 1 } },
    debugMode: false,
    deviceName: 'Phone',
  },
  ExpoLocalization: {
    getLocales: () => [
      {
        languageTag: 'en-US',
        languageCode: 'en',
        regionCode: 'US',
        textDirection: 'ltr',
        decimalSeparator: '.',
        digitGroupingSeparator: ',',
        measurementSystem: 'us',
        currencyCode: 'USD',
      },
    ],
    getCalendars: () => [{ calendar: 'gregory', timeZone: 'Europe/Berlin', uses24hourClock: false, firstWeekday: 1 }],
  },
  ExpoDevice: {
    isDevice: true,
    brand: isIOS ? 'Apple' : 'google',
    manufacturer: isIOS ? 'Apple' : 'Google',
    modelName: isIOS ? 'iPhone 16' : 'Pixel 9',
    modelId: 'iPhone17,1',
    osName: isIOS ? 'iOS' : 'Android',
    osVersion: isIOS ? '18.4' : '16',
    deviceName: 'Phone',
    deviceType: 1,
    totalMemory: 8e9,
    supportedCpuArchitectures: ['arm64'],
    designName: '1',
    productName: '1',
    deviceYearClass: 2024,
    platformApiLevel: isIOS ? undefined : 36,
    osBuildId: '1',
    osInternalBuildId: '1',
  },
  ExpoApplication: {
    applicationName: 'Korvanta',
    applicationId: 'com.apps.korvanta',
    nativeApplicationVersion: '1.0.0',
    nativeBuildVersion: '1',
    getInstallationTimeAsync: async () => Date.now() - 1e6,
    getInstallReferrerAsync: async () => '',
    getIosIdForVendorAsync: async () => 'A',
    androidId: 'a1',
    getAndroidId: () => 'a1',
  },
  ExpoCrypto: {
    getRandomValues<T extends Uint8Array>(bytes: T) {
      for (let at = 0; at < bytes.length; at++) bytes[at] = Math.random() * 256;
      return bytes;
    },
    randomUUID: uuid,
    digestStringAsync: async () => 'ab'.repeat(32),
  },
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'token' },
  ExpoNotificationsEmitter: {
    getLastNotificationResponse: () => launch?.push ?? null,
    clearLastNotificationResponse: () => void (launch && (launch.push = undefined)),
  },
  ExpoNotificationPresenter: { getPresentedNotificationsAsync: async () => [] },
  ExpoNotificationScheduler: { getAllScheduledNotificationsAsync: async () => [] },
  ExpoUpdates: {
    isEnabled: false,
    isEmbeddedLaunch: true,
    isUsingEmbeddedAssets: true,
    localAssets: {},
    checkForUpdateAsync: async () => ({ isAvailable: false }),
    updateId: null,
    channel: '',
    runtimeVersion: '',
    emergencyLaunchReason: null,
    isEmergencyLaunch: false,
    initialContext: {
      isStartupProcedureRunning: false,
      isUpdateAvailable: false,
      isUpdatePending: false,
      isChecking: false,
      isDownloading: false,
      isRestarting: false,
      restartCount: 0,
      sequenceNumber: 0,
      downloadProgress: 0,
    },
  },
  ExpoLinking: { getLinkingURL: () => launch?.url ?? null, clearLinkingURL: nothing },
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: async () => {}, unloadAllAsync: async () => {} },
  ExpoSplashScreen: {
    preventAutoHideAsync: async () => true,
    hide: nothing,
    hideAsync: async () => {},
    setOptions: nothing,
    internalMaybeHideAsync: async () => {},
    internalPreventAutoHideAsync: async () => {},
  },
  ExpoScreenOrientation: {
    getOrientationAsync: async () => 1,
    getOrientationLockAsync: async () => 1,
    lockAsync: async (lock: number) => send({ type: 'turn', isLandscape: LANDSCAPE.includes(lock) }),
    supportsOrientationLockAsync: async () => true,
  },
  ExpoClipboard: {
    hasStringAsync: async () => false,
    getStringAsync: async () => '',
    setStringAsync: async () => true,
    hasImageAsync: async () => false,
    hasUrlAsync: async () => false,
  },
  ExpoVideo: { isPictureInPictureSupported: () => false, getCurrentVideoCacheSize: () => 0 },
};

export function uuid() {
  const digits = (count: number) =>
    Array.from({ length: count }, () => Math.floor(Math.random() * 16).toString(16)).join('');
  return `${digits(8)}-${digits(4)}-4${digits(3)}-a${digits(3)}-${digits(12)}`;
}

export const systemModules = { react, expo };
