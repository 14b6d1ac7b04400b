/** A message from a phone. All fields are unchecked network data, even the type of the payload. */
export interface Message {
  payload?: { type?: string; fromUser?: string; item?: Title; listId?: string; availability?: Offer } | null;
  peer?: { id?: string; device?: string } | null;
}

export interface Title {
  _id?: string;
  title?: string;
  image?: string;
  thirdPartyId?: string | number;
  categories?: string[];
}

export interface Offer {
  provider_name?: string;
  provider_format_name?: string;
  watch_now_url?: string;
}

const MAX_MESSAGE_BYTES = 1_000_000;
const [QUOTE, BACKSLASH, OPEN, CLOSE] = [...Buffer.from('"\\{}')];

/**
 * Returns a parser for a stream of JSON messages that have no separators and may arrive in chunks of any size. The
 * parser returns false for invalid data, after which the rest of the stream can't be parsed either.
 */
export function messageReader(take: (message: Message) => void) {
  let kept: Buffer = Buffer.alloc(0);
  let at = 0;
  let depth = 0;
  let isText = false;
  return (data: Buffer) => {
    kept = Buffer.concat([kept, data]);
    for (; at < kept.length; at++) {
      const byte = kept[at];
      if (isText && byte === BACKSLASH) at++;
      else if (byte === QUOTE) isText = !isText;
      else if (!isText && byte === OPEN) depth++;
      else if (!isText && byte === CLOSE) depth--;
      else continue;
      if (depth > 0) continue;
      try {
        const message: unknown = JSON.parse(kept.subarray(0, at + 1).toString('utf8'));
        if (message && typeof message === 'object') take(message);
      } catch {
        return false;
      }
      kept = kept.subarray(at + 1);
      at = -1;
    }
    return kept.length < MAX_MESSAGE_BYTES && (depth > 0 || kept.length === 0);
  };
}
