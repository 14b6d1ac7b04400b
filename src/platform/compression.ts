import { within } from './settle';

/**
 * Loaded separately, because the first screen doesn't need it. The rest of the startup does, to read the stored items,
 * so loading has a time limit.
 */
const pako = () => within(import('pako'));

/** Number of arguments that `String.fromCharCode` accepts in all engines. */
const CHUNK = 0x8000;

export function toBase64(bytes: Uint8Array): string {
  const parts: string[] = [];
  for (let at = 0; at < bytes.length; at += CHUNK) {
    parts.push(String.fromCharCode(...bytes.subarray(at, at + CHUNK)));
  }
  return btoa(parts.join(''));
}

export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let at = 0; at < binary.length; at++) bytes[at] = binary.charCodeAt(at);
  return bytes;
}

/** Compresses text to base64, and decompresses it. `inflate` rejects if the input is invalid. */
export const compression = {
  deflate: async (text: string) => toBase64((await pako()).deflate(text)),
  inflate: async (base64: string) => (await compression.loadInflate())(base64),

  /** Resolves to a synchronous `inflate`, which throws on invalid input. */
  async loadInflate() {
    const { inflate } = await pako();
    return (base64: string): string => inflate(fromBase64(base64), { toText: true });
  },
};
