import type { FromApp, PhoneConfig } from '../messages';

/** What the engine's thread lends to the native side. */
export interface Host {
  config: string;
  post(text: string): void;
  setTimer(run: () => void, ms: number, repeats: boolean): unknown;
  clearTimer(timer: unknown): void;
  atob(base64: string): string;
  btoa(latin1: string): string;
  /** Runs what a phone does natively or not at all. A meter of the app's work leaves it out. */
  simulate<Result>(work: () => Result): Result;
  /** The native side sets it: it takes messages of the phone. */
  receive?(text: string): void;
}

export const { phoneHost: host } = globalThis as unknown as { phoneHost: Host };

/** Parsed here, so that its objects have the prototypes of the app's engine. */
export const config = JSON.parse(host.config) as PhoneConfig;
export const isIOS = config.platform === 'ios';

export const send = (message: FromApp) => host.post(JSON.stringify(message));

export const reportFault = (error: unknown) =>
  send({ type: 'fault', text: String((error as Error | undefined)?.stack ?? error) });

/** Runs a function of the app. On a phone, what it throws ends the app or is lost. */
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
