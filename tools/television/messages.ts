/** What a phone sends. Only the payload's kind is sure to be there, and not even that. */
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

const LARGEST = 1_000_000;
const [QUOTE, BACKSLASH, OPEN, CLOSE] = [...Buffer.from('"\\{}')];

/**
 * Messages come one after the other without anything between them, in pieces of any size: one ends where as many braces
 * have closed as opened. Gives false for what can't be a message; nothing that follows it could be told apart.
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
    return kept.length < LARGEST && (depth > 0 || kept.length === 0);
  };
}
