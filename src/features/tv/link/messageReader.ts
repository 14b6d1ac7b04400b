/**
 * A message between phone and television. A payload without a type means that the television accepts the phone's
 * invitation.
 */
export interface Message {
  payload: { type?: unknown; [field: string]: unknown };
  peer?: unknown;
}

const MAX_MESSAGE_BYTES = 1_000_000;
const [QUOTE, BACKSLASH, OPEN, CLOSE, SPACE] = [34, 92, 123, 125, 32];

const isRecord = (value: unknown): value is object => !!value && typeof value === 'object';

function read(bytes: Uint8Array): Message | null {
  try {
    const message = JSON.parse(new TextDecoder().decode(bytes)) as Partial<Message> | null;
    return isRecord(message?.payload) ? (message as Message) : null;
  } catch {
    return null;
  }
}

/**
 * Returns a function that extracts messages from the received bytes. Messages have no separator and may be split
 * anywhere, even within a character, so the function counts braces byte by byte. Skips anything that can't be a
 * message.
 */
export function messageReader(take: (message: Message) => void) {
  let kept: number[] = [];
  let depth = 0;
  let isText = false;
  let isEscaped = false;

  const startAnew = () => {
    kept = [];
    depth = 0;
    isText = false;
    isEscaped = false;
  };

  return (data: Uint8Array) => {
    for (const byte of data) {
      if (depth === 0 && byte !== OPEN) continue;
      kept.push(byte);
      if (isEscaped) isEscaped = false;
      else if (isText && byte === BACKSLASH) isEscaped = true;
      else if (byte === QUOTE) isText = !isText;
      else if (!isText && byte === OPEN) depth++;
      else if (!isText && byte === CLOSE) depth--;
      else if (!isText && byte < SPACE && ![9, 10, 13].includes(byte)) startAnew(); // invalid in JSON
      if (kept.length > MAX_MESSAGE_BYTES) startAnew();
      if (depth > 0 || !kept.length) continue;
      const message = read(Uint8Array.from(kept));
      startAnew();
      if (message) take(message);
    }
  };
}
