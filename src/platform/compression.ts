/** Fetched beside the first screen, which does without it. */
const pako = () => import('pako');

/** `String.fromCharCode` takes no more arguments than this on every engine. */
const CHUNK = 0x8000;

/** Bytes as base64 text. */
export function toBase64(bytes: Uint8Array): string {
  const parts: string[] = [];
  for (let at = 0; at < bytes.length; at += CHUNK) {
    parts.push(String.fromCharCode(...bytes.subarray(at, at + CHUNK)));
  }
  return btoa(parts.join(''));
}

/** The bytes of a base64 text. Throws when it is none. */
export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let at = 0; at < binary.length; at++) bytes[at] = binary.charCodeAt(at);
  return bytes;
}

/** Packs text into base64 text and back. Both reject what they can't read. */
export const compression = {
  deflate: async (text: string) => toBase64((await pako()).deflate(text)),
  inflate: async (base64: string) => (await compression.loadInflate())(base64),

  /** Resolves to an `inflate` that returns its text at once, and throws when it can't read it. */
  async loadInflate() {
    const { inflate } = await pako();
    return (base64: string): string => inflate(fromBase64(base64), { toText: true });
  },
};
