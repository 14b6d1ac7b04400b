import { animated } from './animated';
import { dialogModules } from './dialogs';
import { config, host, isIOS, nothing, reportFault, send } from './host';
import { networkModules } from './network';
import { ask, SYNCHRONOUS_RESULTS, OUTSIDE_MODULES } from './outside';
import { permissionModules } from './permissions';
import { pictureModules } from './pictures';
import { storageModules } from './storage';
import { systemModules } from './system';

type Module = Record<string, unknown>;

const { natives, device, launch } = config;

const ANDROID_ONLY = [
  'AccessibilityInfo',
  'DialogManagerAndroid',
  'HeadlessJsTaskSupport',
  'IntentAndroid',
  'PermissionsAndroid',
  'ToastAndroid',
  'DeviceEventManager',
  'NativeAnimatedModule',
];
const IOS_ONLY = [
  'AccessibilityManager',
  'ActionSheetManager',
  'AlertManager',
  'KeyboardObserver',
  'LinkingManager',
  'SettingsManager',
  'NativeAnimatedTurboModule',
];
/** Modules that are missing on both platforms: developer tools, and optional modules that this app doesn't include. */
const MISSING_ON_BOTH = [
  'ReactDevToolsRuntimeSettingsModule',
  'ReactDevToolsSettingsManager',
  'RedBox',
  'LogBox',
  'DevSettings',
  'JSCHeapCapture',
  'SampleTurboModule',
  'FrameRateLogger',
  'SegmentFetcher',
  'Timing',
  'NativeIntersectionObserverCxx',
  'NativeMutationObserverCxx',
  'NativeViewTransitionCxx',
  'NativePerformanceCxx',
  'ImageEditingManager',
  'ImageStoreManager',
  'SoundManager',
  'PushNotificationManager',
];
const missing = new Set([...(isIOS ? ANDROID_ONLY : IOS_ONLY), ...MISSING_ON_BOTH]);

const own: Record<string, Module> = {
  ...systemModules.react,
  ...dialogModules.react,
  ...networkModules.react,
  ...storageModules.react,
  ...permissionModules(device.contacts).react,
  NativeAnimatedModule: animated,
  NativeAnimatedTurboModule: animated,
};
Object.assign(own[isIOS ? 'LinkingManager' : 'IntentAndroid']!, {
  getInitialURL: async () => launch?.url ?? null,
  addListener: nothing,
  removeListeners: nothing,
});

/** Describes the arguments of a call. Never throws, even if they are functions, bytes or circular records. */
function describe(args: unknown[]) {
  const simple = (_name: string, value: unknown) =>
    typeof value === 'function' ? 'ƒ' : value instanceof Uint8Array ? `${value.length} bytes` : value;
  try {
    return JSON.stringify(args, simple).slice(0, 300);
  } catch {
    return '…';
  }
}

export const reportCall = (module: string, method: string, args: unknown[]) =>
  host.simulate(() => send({ type: 'call', module, method, args: describe(args) }));

const kindOf = (value: unknown) => (Array.isArray(value) ? 'array' : typeof value);

/** Reports a call with missing or wrong arguments. On a phone, it would do nothing or crash the app. */
function checkArguments(module: string, method: string, args: unknown[]) {
  const parameters = natives.parameters[module]?.[method];
  if (!parameters) return;
  const fits = args.every((arg, at) => {
    const [kind, isNeeded] = (parameters[at] ?? '').split('!');
    return arg === null || arg === undefined ? isNeeded === undefined : kind === 'any' || kindOf(arg) === kind;
  });
  if (args.length !== parameters.length || !fits)
    reportFault(`${module}.${method} gets ${describe(args)}, not (${parameters.join(', ')})`);
}

const made = new Map<string, Module | null>();

/** Returns a native module by name, or null if this platform doesn't have it. */
export function reactModule(name: string) {
  const known = made.get(name);
  if (known !== undefined) return known;
  const module = missing.has(name) ? null : build(name);
  made.set(name, module);
  return module;
}

const returnsNull = async () => null;

const askFrom =
  (module: string, method: string) =>
  (...args: unknown[]) => {
    const answer = ask(module, method, args);
    return SYNCHRONOUS_RESULTS[method] ?? answer;
  };

/** Creates a native module that records each call. If the module isn't simulated, its methods return nothing. */
function build(name: string): Module | null {
  const does = own[name];
  if (!does && !natives.specs[name] && !natives.react[name]) return null;
  const methods = [...(natives.specs[name] ?? []), ...(natives.react[name] ?? [])];
  // Don't record calls to React Native's C++ modules, such as `queueMicrotask`, because there are too many.
  if (does && name.endsWith('Cxx')) return does;
  const record =
    (method: string, run: unknown) =>
    (...args: unknown[]) => {
      reportCall(name, method, args);
      checkArguments(name, method, args);
      return (run as (...args: unknown[]) => unknown)(...args);
    };
  const answers = does ?? {
    ...Object.fromEntries(
      methods.map((method) => [method, OUTSIDE_MODULES.includes(name) ? askFrom(name, method) : returnsNull]),
    ),
    getConstants: () => ({}),
    addListener: nothing,
    removeListeners: nothing,
  };
  return Object.fromEntries(Object.entries(answers).map(([method, run]) => [method, record(method, run)]));
}

export const expoOwn: Record<string, Module> = {
  ...systemModules.expo,
  ...dialogModules.expo,
  ...networkModules.expo,
  ...storageModules.expo,
  ...pictureModules.expo,
  ...permissionModules(device.contacts).expo,
};
