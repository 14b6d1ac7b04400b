import { Device } from '@/core/Device';
import type { PushNote } from '@/platform/pushNote';

/** What a push asks of the app without showing anything. */
export interface SilentPayload {
  action?: string;
  /** The service that sent it. */
  type?: string;
  /** The notification that it tells of. */
  userInfo?: PushNote & { uri?: string; _lpx?: { URL?: string } };
  bgPayload?: unknown;
}

/** Reads a payload that was put into texts several times over. What is no JSON then comes back as a text. */
export function parseInput(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  let text = value;
  for (let pass = 0; pass < 4; pass++) text = text.replaceAll('\\"', '"');
  for (let pass = 0; pass < 2; pass++) text = text.replaceAll('"{', '{').replaceAll('}"', '}');
  try {
    return JSON.parse(text) as unknown;
  } catch {
    return text;
  }
}

const record = (value: unknown) => (typeof value === 'object' && value !== null ? (value as SilentPayload) : undefined);

/** The payload of a silent push, or null for any other. On Android it may lie one level deeper and need not say that it was sent. */
export function silentPayloadOf({ data }: PushNote): SilentPayload | null {
  const raw = data?.bgPayload || data?.extra;
  const remote = data?.remote ?? Device.isAndroid();
  if (!raw || !remote) return null;
  const outer = record(parseInput(raw)) ?? {};
  return Device.isAndroid() ? (record(parseInput(outer.bgPayload)) ?? outer) : outer;
}
