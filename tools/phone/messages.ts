export type Platform = 'ios' | 'android';
export type Props = Record<string, unknown>;

/** A native view as the app's renderer describes it. */
export interface ViewNode {
  tag: number;
  name: string;
  props: Props;
  children: ViewNode[];
}

/** Position and size of a view. `x` and `y` are relative to its parent, `pageX` and `pageY` to the screen. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

export interface Device {
  width: number;
  height: number;
  scale: number;
  insets: { top: number; bottom: number; left: number; right: number };
  contacts: object[];
}

/** Data that remains on the device when the app ends. */
export interface Stored {
  values: [string, string][];
  secrets: [string, string][];
  files: [string, string][];
}

/** The link or tapped notification that started the app. */
export interface Launch {
  url?: string;
  push?: object;
}

/** Members that an Expo module defines in its Swift or Kotlin sources. */
export interface ExpoModule {
  functions: string[];
  asyncFunctions: string[];
  constants: string[];
  properties: string[];
  views: Record<string, { props: string[]; events: string[]; asyncFunctions: string[] }>;
  classes: Record<string, { functions: string[]; asyncFunctions: string[]; properties: string[] }>;
}

export interface Natives {
  expo: Record<string, ExpoModule>;
  /** Modules and views of React Native and its libraries, with their exported methods. */
  react: Record<string, string[]>;
  /**
   * Types of the parameters of each method in a library's module, such as "number". An exclamation mark means that the
   * parameter is required, as in "string!".
   */
  parameters: Record<string, Record<string, string[]>>;
  /** Methods that React Native's JavaScript calls, by module. */
  specs: Record<string, string[]>;
  featureFlags: Record<string, unknown>;
}

export interface PhoneConfig {
  platform: Platform;
  device: Device;
  natives: Natives;
  /** The `expo` part of app.json. */
  manifest: object;
  /** The system's setting for reduced motion. With it, the welcome screen has no opening animation. */
  isMotionReduced: boolean;
  stored?: Stored;
  launch?: Launch;
}

export interface Dialog {
  title?: string;
  message?: string;
  buttons: string[];
}

export interface HttpAnswer {
  status: number;
  statusText: string;
  url: string;
  headers: [string, string][];
  base64: string;
  text: string;
}

/** Messages from the app to the simulated phone. */
export type FromApp =
  | { type: 'fault'; text: string }
  | { type: 'log'; level: number; text: string }
  | { type: 'call'; module: string; method: string; args: string }
  | { type: 'tree'; nodes: ViewNode[] }
  | { type: 'command'; tag: number; name: string; args: unknown[] }
  | { type: 'focus'; tag: number }
  | { type: 'dialog'; dialog: Dialog }
  /** The app has closed the latest dialog. */
  | { type: 'dialogClosed' }
  | { type: 'open'; url: string }
  /** Opens a page in the browser. */
  | { type: 'browse'; url: string }
  | { type: 'share'; content: object }
  | { type: 'statusBar'; isLight: boolean }
  | { type: 'leave' }
  | { type: 'stored'; stored: Stored }
  | { type: 'http'; id: number; url: string; method: string; headers: [string, string][]; base64?: string }
  | { type: 'openSocket'; id: number; url: string; protocols: string[]; headers?: Record<string, string> }
  | { type: 'sendToSocket'; id: number; text?: string; base64?: string }
  | { type: 'closeSocket'; id: number }
  /**
   * Calls a module that runs outside the app's thread, such as one for sockets. Functions among the arguments are sent
   * as `{ callback: number }`.
   */
  | { type: 'ask'; id: number; module: string; method: string; args: unknown[] }
  | { type: 'turn'; isLandscape: boolean };

/** Messages from the simulated phone to the app. */
export type ToApp =
  | { type: 'start' }
  | { type: 'layout'; frames: [number, Frame][] }
  | { type: 'press'; tag: number; x: number; y: number }
  | { type: 'focus'; tag: number }
  | { type: 'typeText'; tag: number; text: string }
  | { type: 'submit'; tag: number; text: string }
  | { type: 'viewEvent'; tag: number; name: string; payload: object }
  | { type: 'deviceEvent'; name: string; payload?: object }
  | { type: 'moduleEvent'; module: string; name: string; payload: object }
  | { type: 'pressDialog'; button: number }
  | { type: 'httpAnswer'; id: number; answer?: HttpAnswer; error?: string }
  | { type: 'askAnswer'; id: number; value?: unknown; error?: string }
  | { type: 'callModule'; module: string; method: string; args: unknown[] }
  | { type: 'callback'; id: number; args: unknown[] }
  | { type: 'turned'; size: Pick<Device, 'width' | 'height' | 'insets'> }
  | { type: 'store' };
