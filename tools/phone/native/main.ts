// Simulates the native side of a phone, as far as JavaScript can tell. Runs in the app's engine before the app.
import type { ToApp } from '../messages';
import { callModule, registerCallable } from './callables';
import { pressDialog } from './dialogs';
import { emitFromModule, expoGlobal } from './expoModules';
import { config, host, runGuarded, send } from './host';
import { focusField, press, typeText } from './input';
import { applyLayout } from './layout';
import { takeAnswer } from './network';
import { callBack, takeAskAnswer } from './outside';
import { reactModule } from './reactModules';
import { scheduler } from './scheduler';
import { stored } from './storage';
import { now, timerGlobals } from './timers';
import { fabric, sendEvent } from './views';

/** Functions that React Native's JavaScript provides to native code. */
interface AppGlobals {
  RN$AppRegistry: { runApplication(name: string, options: object, mode: number): void };
}

/** Library views that still use the old format to describe their properties. */
const LEGACY_PROPS: Record<string, string[]> = {
  RTCVideoView: ['streamURL', 'mirror', 'objectFit', 'zOrder', 'onDimensionsChange', 'iosPIP'],
};

function legacyViewConfig(name: string) {
  const { react } = config.natives;
  const isKnown = name in LEGACY_PROPS || name in react || `${name}Manager` in react || name.startsWith('RNS');
  if (!isKnown) return null;
  const props = (LEGACY_PROPS[name] ?? []).map((prop) => [prop, 'String']);
  return { NativeProps: Object.fromEntries(props), Commands: {} };
}

const turboModules = new Proxy(
  {},
  { get: (_, name) => (typeof name === 'string' ? (reactModule(name) ?? undefined) : undefined), has: () => true },
);

Object.assign(globalThis, timerGlobals, {
  expo: expoGlobal,
  nativeFabricUIManager: fabric,
  nativeRuntimeScheduler: scheduler,
  nativeModuleProxy: turboModules,
  __turboModuleProxy: reactModule,
  __nativeComponentRegistry__hasComponent: () => true,
  nativePerformanceNow: now,
  nativeLoggingHook: (text: string, level: number) => send({ type: 'log', level, text }),
  HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}), getInstrumentedStats: () => ({}) },
  RN$Bridgeless: true,
  RN$isRuntimeReady: () => true,
  RN$registerCallableModule: registerCallable,
  RN$LegacyInterop_UIManager_getConstants: () => ({ RNSScreen: {} }),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({ bubblingEventTypes: {}, directEventTypes: {} }),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: legacyViewConfig,
});

type Handlers = { [Type in ToApp['type']]: (message: Extract<ToApp, { type: Type }>) => void };

const handlers: Handlers = {
  start() {
    const { RN$AppRegistry } = globalThis as unknown as AppGlobals;
    RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: { concurrentRoot: true }, fabric: true }, 0);
  },
  layout: ({ frames }) => applyLayout(frames),
  press: ({ tag, x, y }) => press(tag, x, y),
  focus: ({ tag }) => focusField(tag),
  typeText: ({ tag, text }) => typeText(tag, text),
  submit: ({ tag, text }) => sendEvent(tag, 'topSubmitEditing', { target: tag, text }),
  viewEvent: ({ tag, name, payload }) => sendEvent(tag, name, payload),
  deviceEvent: ({ name, payload }) => callModule('RCTDeviceEventEmitter', 'emit', [name, payload]),
  callModule: ({ module, method, args }) => callModule(module, method, args),
  moduleEvent: ({ module, name, payload }) => emitFromModule(module, name, payload),
  pressDialog: ({ button }) => pressDialog(button),
  httpAnswer: takeAnswer,
  askAnswer: takeAskAnswer,
  callback: callBack,
  turned: ({ size }) => void Object.assign(config.device, size),
  store: () => send({ type: 'stored', stored: stored() }),
};

host.receive = (text) => {
  const message = host.simulate(() => JSON.parse(text) as ToApp);
  runGuarded(() => (handlers[message.type] as (message: ToApp) => void)(message));
};
