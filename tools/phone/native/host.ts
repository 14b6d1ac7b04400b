import type { FromApp, PhoneConfig } from '../messages';

/** Functions and data that the engine's thread provides to the native side. */
export interface Host {
  config: string;
  post(text: string): void;
  setTimer(run: () => void, ms: number, repeats: boolean): unknown;
  clearTimer(timer: unknown): void;
  atob(base64: string): string;
  btoa(latin1: string): string;
  /** Runs native code, or code that doesn't exist on phones. Measurements of the app's work exclude it. */
  simulate<Result>(work: () => Result): Result;
  /** Set by the native side. Receives messages from the phone. */
  receive?(text: string): void;
}

export const { phoneHost: host } = globalThis as unknown as { phoneHost: Host };

/** Parsed here, so that its objects have the prototypes of the app's engine. */
export const config = JSON.parse(host.config) as PhoneConfig;
export const isIOS = config.platform === 'ios';

export const send = (message: FromApp) => host.post(JSON.stringify(message));

export const reportFault = (error: unknown) =>
  send({ type: 'fault', text: String((error as Error | undefined)?.stack ?? error) });

/** Runs a function of the app and reports exceptions. On a phone, they would crash the app or go unnoticed. */
export function runGuarded(run: () => void) {
  try {
    run();
  } catch (error) {
    reportFault(error);
  }
}

export const nothing = () => {};

export const bytesOf = (base64: string) => Uint8Array.from(host.atob(base64), (letter) => letter.charCodeAt(0));

export const base64Of = (bytes: Uint8Array) =>
  host.btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
