import { Platform } from 'react-native';
import { settings } from './settings';

/** One call that went to an outside service or to the device. */
export interface Call {
  door: string;
  call: string;
  args: unknown[];
}

type Receiver = (value: never) => void;

/** A day of scrolling sends thousands of events, some with whole records. */
const MOST_CALLS = 20_000;
/** Only where the app is built and tested: what goes out names people, and would outlive their sign-out. */
const watched = process.env.NODE_ENV === 'test' || (Platform.OS === 'web' && !!settings.BUILDERS);
const receivers = new Map<string, Set<Receiver>>();

/**
 * How tests look through the doors of this folder, as `globalThis.__platform`: `log` holds what went out, in order,
 * `answers` what a device would answer (contacts, permissions …), and `inject` delivers what comes from outside
 * ('push', 'link', 'appState', 'keyboard', 'shake').
 */
export const probe = {
  log: [] as Call[],
  answers: {} as Record<string, unknown>,
  inject(kind: string, value?: unknown) {
    for (const receive of Array.from(receivers.get(kind) ?? [])) receive(value as never);
  },
};

if (watched) Object.assign(globalThis, { __platform: probe });

/** Notes a call for tests to read. For users nothing is kept. */
export function record(door: string, call: string, ...args: unknown[]) {
  if (!watched) return;
  probe.log.push({ door, call, args });
  if (probe.log.length > MOST_CALLS * 1.1) probe.log.splice(0, probe.log.length - MOST_CALLS);
}

/** Receives what a test injects under this name. */
export function onInjected<T>(kind: string, receive: (value: T) => void) {
  const all = receivers.get(kind) ?? new Set<Receiver>();
  receivers.set(kind, all.add(receive as Receiver));
  return () => void all.delete(receive as Receiver);
}
