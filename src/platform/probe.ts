import { Platform } from 'react-native';
import { settings } from './settings';

/** A recorded call to an external service or the device. */
export interface Call {
  door: string;
  call: string;
  args: unknown[];
}

type Receiver = (value: never) => void;

/** Limits memory, because a day of use creates thousands of calls. */
const MAX_CALLS = 20_000;
/** Record only in tests and development, because calls contain personal data and would remain after sign-out. */
const isRecording = process.env.NODE_ENV === 'test' || (Platform.OS === 'web' && !!settings.BUILDERS);
const receivers = new Map<string, Set<Receiver>>();

/**
 * Lets tests observe and control the platform through `globalThis.__platform`: `log` contains the calls in order,
 * `answers` defines the results of device APIs, and `inject` simulates events, such as 'push' or 'link'.
 */
export const probe = {
  log: [] as Call[],
  answers: {} as Record<string, unknown>,
  inject(kind: string, value?: unknown) {
    for (const receive of Array.from(receivers.get(kind) ?? [])) receive(value as never);
  },
};

if (isRecording) Object.assign(globalThis, { __platform: probe });

export function record(door: string, call: string, ...args: unknown[]) {
  if (!isRecording) return;
  probe.log.push({ door, call, args });
  if (probe.log.length > MAX_CALLS * 1.1) probe.log.splice(0, probe.log.length - MAX_CALLS);
}

export function onInjected<T>(kind: string, receive: (value: T) => void) {
  const all = receivers.get(kind) ?? new Set<Receiver>();
  receivers.set(kind, all.add(receive as Receiver));
  return () => void all.delete(receive as Receiver);
}
