import { KINDS } from '@/core/constants/kinds';

const { HASHTAGS, MENTIONS } = KINDS.TEXT_RESULT_TYPES;
export type ResultType = typeof HASHTAGS | typeof MENTIONS;

const TYPES = new Map<string, ResultType>([
  ['#', HASHTAGS],
  ['@', MENTIONS],
]);

/** The hashtag or mention being typed, without "#" or "@", and its position. */
export interface Fragment {
  type: ResultType;
  value: string;
  start: number;
  end: number;
}

/** Punctuation that ends a mention. Periods aren't included, because they may belong to the handle. */
const AFTER_MENTION = /[,;:!?()"'’]/;

/**
 * Returns the hashtag or mention that ends at the caret, or null. It starts at the last "#" or "@" and can't contain
 * whitespace.
 */
export function fragmentAt(text: string, caret: number, skipped: readonly ResultType[] = []): Fragment | null {
  for (let at = caret - 1; at >= 0 && !/\s/.test(text[at]!); at--) {
    const type = TYPES.get(text[at]!);
    if (!type || skipped.includes(type)) continue;
    const value = text.slice(at + 1, caret);
    if (type === MENTIONS && AFTER_MENTION.test(value)) return null;
    return { type, value, start: at + 1, end: caret };
  }
  return null;
}

/** Returns a space if "@" would directly follow a word. "hi@ann" looks like an email address and mentions nobody. */
const spaceBefore = (text: string, at: number, sign: string) =>
  sign === '@' && /[\w.-]/.test(text.charAt(at - 1)) ? ' ' : '';

/** Does nothing if the sign is already there, for example after a double tap on "@people". */
export function insertSign(text: string, caret: number, sign: string) {
  if (text.charAt(caret - 1) === sign) return { text, caret };
  const inserted = spaceBefore(text, caret, sign) + sign;
  return { text: text.slice(0, caret) + inserted + text.slice(caret), caret: caret + inserted.length };
}

/**
 * Replaces the typed part with the selected username or hashtag. Adds a space if a word follows, so that the word
 * doesn't become part of it.
 */
export function completeFragment(text: string, { start, end }: Fragment, name: string) {
  const at = start - 1;
  const sign = text.charAt(at);
  const before = text.slice(0, at) + spaceBefore(text, at, sign) + sign + name;
  const after = text.slice(end);
  return { text: before + (/^[\w-]/.test(after) ? ' ' : '') + after, caret: before.length };
}
