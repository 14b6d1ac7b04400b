import { Device } from '@/core/Device';
import type { PushNote } from '@/platform/pushNote';

/** The payload of a push that isn't displayed. */
export interface SilentPayload {
  action?: string;
  /** Name of the sending service. */
  type?: string;
  /** A notification that a third-party push service has already displayed. The app only reports it to analytics. */
  userInfo?: PushNote & { uri?: string; _lpx?: { URL?: string } };
  bgPayload?: unknown;
}

/** Parses a payload that was serialized several times. Returns the unescaped text if it isn't valid JSON. */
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

/** Returns the payload of a silent push, or null. On Android it may be nested, and `remote` may be missing. */
export function silentPayloadOf({ data }: PushNote): SilentPayload | null {
  const raw = data?.bgPayload || data?.extra;
  const remote = data?.remote ?? Device.isAndroid();
  if (!raw || !remote) return null;
  const outer = record(parseInput(raw)) ?? {};
  return Device.isAndroid() ? (record(parseInput(outer.bgPayload)) ?? outer) : outer;
}
